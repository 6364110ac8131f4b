// What a phone's system does for a program, the browser does for this one.

const byId = id => document.getElementById(id);

var Module = {
  canvas: byId('canvas'),
  preRun: [],
  onAbort: () => rest(),

  // An edge of what notches and round corners leave free, as its share of the window.
  safe(edge) {
    return byId('safe').getBoundingClientRect()[edge] / (edge === 'top' || edge === 'bottom' ? innerHeight : innerWidth);
  },

  opened() {
    byId('wait').hidden = true;
    const later = () => {};  // what fails now is tried again at the next start
    if (!PACKAGED) navigator.serviceWorker?.register('worker.js').catch(later);
    navigator.storage?.persist();
    Module.clips.bringEffects().then(() => Module.clips.keepAll()).catch(later);
  },

  // Only what is installed may close itself; elsewhere the next back key leads away.
  closed() {
    close();
    if (history.state) history.back();
    rest();
  },
};

// The game has ended, or could not begin without a network: a touch begins anew.
function rest() {
  byId('wait').hidden = false;
  byId('wait').classList.add('again');
  addEventListener('click', () => location.reload());
}

// When a part of the page has not come, the others do not begin without it.
addEventListener('error', ({target}) => {
  if (!target.src) return;
  Module.preRun.push(() => addRunDependency('all'));
  rest();
}, true);

// The package has all files in itself, at an address that does not exist.
const PACKAGED = location.hostname.endsWith('.invalid');

// The game's data comes in one file, beside the program. A line grows with it.
async function load(file, size) {
  const all = new Uint8Array(size);
  const stream = (await fetch(file)).body.getReader();
  for (let come = 0; ;) {
    const {done, value} = await stream.read();
    if (done) return all;
    all.set(value, come);
    come += value.length;
    byId('wait').style.setProperty('--done', come / size);
  }
}

function unpack(all, list) {
  let at = 0;
  for (const [file, size] of list) {
    FS.mkdirTree('/' + file.replace(/\/[^/]*$/, ''));
    FS.writeFile('/' + file, all.subarray(at, at += size));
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
