// What a phone's system does for a program, the browser does for this one.

let notes;  // none where the browser keeps nothing
try { notes = localStorage; } catch {}

Object.assign(Module, {
  canvas: document.querySelector('canvas'),
  onAbort: rest,
  preRun: [() => unpack(Module.data), () => FS.mkdirTree('/assets/sound/BGM')],

  instantiateWasm(imports, done) {
    WebAssembly.instantiate(Module.program, imports).then(done, abort);
    return {};
  },

  // An edge of what notches and round corners leave free, as its share of the window.
  safe(edge) {
    const size = edge === 'top' || edge === 'bottom' ? innerHeight : innerWidth;
    return document.querySelector('#safe').getBoundingClientRect()[edge] / size;
  },

  opened() {
    wait.hidden = seen = true;
    wait.className = '';
    bring('effects.bin').then(unpack);
    if (!isSecureContext) return miss('PLAIN');
    if (!notes || !navigator.serviceWorker) return miss('BOUND');
    navigator.storage?.persist();
    if (PACKAGED) return;
    navigator.serviceWorker.register('worker.js').catch(({name}) => name === 'SecurityError' && miss('BOUND'));
    Module.recordings.keepAll().catch(() => {});  // the next start tries it again
  },

  // Only what is installed may close itself, and the package when it is asked for this address; elsewhere the next back key
  // leads away.
  async closed() {
    rest();
    while (Module.saves.busy) await new Promise(done => setTimeout(done, 20));  // the last save, or that all is erased
    if (PACKAGED) return location = 'closed';
    close();
    if (history.state) history.back();
  },
});

// Some addresses give no sound, or no start without a network. He hears it once, and a touch goes on.
function miss(name) {
  if (notes?.missed === name) return;
  if (notes) notes.missed = name;
  tell(name, 'on', () => wait.hidden = true);
}

// The package has all files in itself, at an address that does not exist.
const PACKAGED = location.hostname.endsWith('.invalid');

// Many files come in one piece, after a list of their names and sizes.
function unpack(all) {
  let at = all.indexOf(10) + 1;
  for (const [file, size] of JSON.parse(new TextDecoder().decode(all.subarray(0, at)))) {
    FS.mkdirTree(file.replace(/\/[^/]*$/, ''));
    FS.writeFile(file, all.subarray(at, at += size), {canOwn: true});
  }
}

// A touch makes a second place in the history. The back key leads from there to the first, and the page returns at once.
addEventListener('touchend', () => history.state || history.pushState('game', ''));
addEventListener('popstate', () => {
  if (history.state || wait.className === 'again') return;
  history.forward();
  for (const type of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(type, {code: 'Escape', keyCode: 27}));
});

// What the system takes away is no tap: the window loses all fingers, as when it loses the keys.
addEventListener('touchcancel', () => ['focus', 'blur', 'focus'].forEach(type => dispatchEvent(new Event(type))), true);

// The window measures itself when its size changes. Notches come and go without that.
new ResizeObserver(() => ['99%', ''].forEach(height => {
  Module.canvas.style.height = height;
  dispatchEvent(new Event('resize'));
})).observe(document.querySelector('#safe'));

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
