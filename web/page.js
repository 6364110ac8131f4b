// What a phone's system does for a program, the browser does for this one.

const byId = id => document.getElementById(id);

Object.assign(Module, {
  canvas: byId('canvas'),
  onAbort: rest,

  // An edge of what notches and round corners leave free, as its share of the window.
  safe(edge) {
    return byId('safe').getBoundingClientRect()[edge] / (edge === 'top' || edge === 'bottom' ? innerHeight : innerWidth);
  },

  async opened() {
    clearTimeout(patience);
    wait.hidden = true;
    if (!isSecureContext) return miss('PLAIN');
    navigator.storage?.persist();
    const later = () => {};  // what fails now is tried again at the next start
    Module.clips.bringEffects().then(() => Module.clips.keepAll()).catch(later);
    if (PACKAGED) return;
    try {
      await navigator.serviceWorker.register('worker.js');
    } catch ({name}) {
      if (name === 'SecurityError' || !navigator.serviceWorker) miss('BOUND');
    }
  },

  // Only what is installed may close itself, and the package when it is asked for this address; elsewhere the next back key
  // leads away.
  closed() {
    if (PACKAGED) {
      location = 'closed';
    } else {
      close();
      if (history.state) history.back();
    }
    rest();
  },
});

// Some addresses give no sound, or no start without a network. He hears it once, and a touch goes on.
function miss(name) {
  if (localStorage.missed === name) return;
  localStorage.missed = name;
  say(name);
  wait.className = 'on';
  wait.onclick = () => wait.hidden = true;
}

// The package has all files in itself, at an address that does not exist.
const PACKAGED = location.hostname.endsWith('.invalid');

// The game's data comes in one file, beside the program. A line grows with it. When nothing more comes, a touch begins anew.
// Of the program one hears only that it is here: it is larger, and may need three times as long.
let patience;
async function load(file, size) {
  const all = new Uint8Array(size);
  for (let come = 0, stream; ;) {
    clearTimeout(patience);
    patience = setTimeout(rest, 30000 + (come === size ? 3 * performance.now() : 0));
    stream ??= (await fetch(file)).body.getReader();
    const {done, value} = await stream.read();
    if (done && come === size) return all;
    all.set(value, come);  // fails when it is too short or too long
    come += value.length;
    wait.style.setProperty('--done', come / size);
  }
}

function unpack(all, list) {
  let at = 0, folder;
  for (const [file, size] of list) {
    const own = '/' + file.replace(/\/[^/]*$/, '');
    if (own !== folder) FS.mkdirTree(folder = own);
    FS.writeFile('/' + file, all.subarray(at, at += size), {canOwn: true});
  }
}

const data = load('data.bin', DATA.reduce((sum, [, size]) => sum + size, 0));
data.catch(rest);
Module.preRun.push(async () => {
  addRunDependency('data');
  unpack(await data, DATA);
  removeRunDependency('data');
});

// The back key leaves this place in the history, and only after a touch a new one counts.
addEventListener('popstate', () => {
  for (const type of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(type, {code: 'Escape', keyCode: 27}));
});
addEventListener('touchend', () => history.state || history.pushState('game', ''));

// The screen stays on while somebody plays: until three minutes after the last touch. The browser takes the light back when
// the page is hidden.
let light = Promise.resolve(), dusk;
function stayOn() {
  clearTimeout(dusk);
  dusk = setTimeout(async () => (await light)?.release(), 180000);
  light = light.then(lock => lock?.released === false ? lock : navigator.wakeLock?.request('screen')).catch(() => {});
}
addEventListener('touchstart', stayOn);
document.addEventListener('visibilitychange', () => document.hidden || stayOn());

// The game knows one key, and the browser keeps the others.
for (const type of ['keydown', 'keyup']) {
  addEventListener(type, event => event.code === 'Escape' || event.stopImmediatePropagation(), true);
}

// A browser may take the GPU from a page in the background. The last save point is kept.
Module.canvas.addEventListener('webglcontextlost', () => location.reload());

addEventListener('contextmenu', event => event.preventDefault());
