// The page as a player has it, in a real browser and by touches: node --test tests/phone/phone_test.mjs, after ./phone has built it.
import assert from 'node:assert/strict';
import {cpSync, mkdtempSync, readFileSync, readdirSync, renameSync, rmSync, writeFileSync} from 'node:fs';
import {createServer} from 'node:http';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {after, before, test} from 'node:test';

import {give} from '../../web/serve.mjs';
import {Phone} from './phone.mjs';

const LEFT = [95, 640], RIGHT = [300, 640], MIDDLE = [195, 510], OPTIONS = [372, 22];
const page = 'build/phone/page', older = mkdtempSync(join(tmpdir(), 'older-'));
const newest = readdirSync(page).find(name => /^game.*js$/.test(name));
const phone = new Phone();
let server, port = 0, shown;

const network = async on => {
  server?.closeAllConnections();
  await new Promise(done => server ? server.close(done) : done());
  server = undefined;
  if (!on) return;
  server = createServer((ask, answer) => give(shown)(ask, answer));
  await new Promise(done => server.listen(port, done));
  port = server.address().port;
};
const open = () => phone.open(`http://localhost:${port}/`);
const wants = track => `[...Module.recordings.coming].some(path => path.includes('${track}'))`;
// What is kept, without the mark of when it was written.
const SAVES = `FS.readdir(Module.saves.folder).filter(name => !/^\\.|^SavePoint/.test(name)).map(name => name + FS.readFile(Module.saves.folder + name).reduce((sum, byte) => 31 * sum + byte | 0, 7)).sort().join(' ')`;
const saves = async () => {
  await phone.until('!Module.saves.busy');
  return phone.look(SAVES);
};

before(async () => {
  // The version before: the same game at another address.
  cpSync(page, older, {recursive: true, filter: file => !file.endsWith('.br')});
  renameSync(join(older, newest), join(older, 'game.older.js'));
  writeFileSync(join(older, 'index.html'), readFileSync(join(page, 'index.html'), 'utf8').replace(newest, 'game.older.js'));
  shown = older;
  await network(true);
  await phone.start({scale: 0.5, steady: true});
});
after(async () => {
  await phone.throwAway();
  await network(false);
  rmSync(older, {recursive: true});
});

test('a newcomer comes from the title to his first fight', async () => {
  await open();
  await phone.until(`Module.sound.context?.state === 'suspended'`);  // silence until the first touch
  for (let i = 0; i < 20; ++i) {
    await phone.tap(MIDDLE);
    await phone.play(300);
  }
  assert.equal(await phone.look('Module.sound.context.state'), 'running');
  for (let i = 0; i < 10 && !await phone.look(wants('OPENING')); ++i) {
    await phone.play(2000);
    await phone.hold(MIDDLE, 6000);
  }
  await phone.until(wants('FIELD_RABBIT_A'), 60);

  // One finger on guard, the other strikes. Behind the first foe there is another music.
  for (let i = 0; i < 100 && !await phone.look(wants('FIELD_RABBIT_B')); ++i) {
    await phone.fingers('touchStart', LEFT);
    await phone.play(400);
    await phone.fingers('touchStart', LEFT, RIGHT);
    await phone.play(60);
    await phone.fingers('touchEnd');
    for (let tap = 0; tap < 5; ++tap) {
      await phone.play(300);
      await phone.tap(RIGHT);
    }
  }
  assert.ok(await phone.look(wants('FIELD_RABBIT_B')));
  await phone.until(`FS.readdir('/assets/sound/BGM').includes('BGM_02_FIELD_RABBIT_B.ogg')`);
});

test('an option that he changes is kept, and a touch that the system takes away opens no window', async () => {
  const options = async () => (await saves()).match(/PropertySaveData\S+/)[0];
  const was = await options();
  const touch = async end => {
    await phone.fingers('touchStart', OPTIONS);
    await phone.play(60);
    await phone.fingers(end);
    await phone.play(2000);
  };
  await phone.play(4000);  // until he stands still
  await touch('touchCancel');
  await touch('touchEnd');  // the window opens
  await phone.fingers('touchStart', [150, 201]);
  for (let x = 140; x > 80; x -= 10) {
    await phone.fingers('touchMove', [x, 201]);
    await phone.play(50);
  }
  await phone.fingers('touchEnd');
  await touch('touchEnd');  // and closes
  assert.notEqual(await options(), was);
});

test('in the background the game rests, and goes on afterwards', async () => {
  const {targetId} = await phone.ask('Target.createTarget', {url: 'about:blank'});
  await phone.until('document.hidden && Module.sound.context.state === "suspended"');
  await phone.ask('Target.closeTarget', {targetId});
  await phone.until('!document.hidden && Module.sound.context.state === "running"');
});

test('the back key asks whether it is enough, and a touch begins anew', async () => {
  const was = await saves();
  for (let i = 0; i < 3; ++i) {  // the question, its end, and the question
    await phone.look('history.back()');
    await phone.play(2500);
  }
  await phone.tap([100, 565]);
  await phone.until(`!document.getElementById('wait').hidden`);
  await phone.tap(MIDDLE);
  await phone.until(`document.getElementById('wait').hidden`, 60);
  assert.equal(await saves(), was);
});

test('a game from an older day goes on where it was', async () => {
  const game = 'tests/games/FOREST_09';
  await phone.look(`MainLoop.pause(); FS.readdir(Module.saves.folder).filter(name => !name.startsWith('.')).forEach(name => FS.unlink(Module.saves.folder + name))`);
  for (const name of readdirSync(game).filter(name => !name.includes('.'))) {
    const bytes = readFileSync(join(game, name)).toString('base64');
    await phone.look(`FS.writeFile(Module.saves.folder + '${name}', Uint8Array.from(atob('${bytes}'), letter => letter.charCodeAt(0)))`);
  }
  await phone.look('Module.saves.keep()');
  await phone.until('!Module.saves.busy');
  await open();
  await phone.until(wants('FIELD_FOREST'));
});

test('what cannot be read now is left alone, and he is told', async () => {
  const was = await saves();
  const source = `IDBObjectStore.prototype.openCursor = () => { throw new Error('not now'); }`;
  const {identifier} = await phone.ask('Page.addScriptToEvaluateOnNewDocument', {source});
  await open();
  await phone.play(1000);
  await phone.tap([195, 422]);  // on the sentence
  await phone.until(`!document.getElementById('wait').hidden`);
  assert.match(phone.faults.splice(0).join(), /No saves/);
  await phone.ask('Page.removeScriptToEvaluateOnNewDocument', {identifier});
  await open();
  await phone.until(wants('FIELD_FOREST'));
  assert.equal(await saves(), was);
});

test('a full phone is told so, and he saves when there is room again', async () => {
  await phone.look(`{
    const {transact} = Module.saves;
    Module.saves.transact = () => Promise.reject(new DOMException('no room', 'QuotaExceededError'));
    self.makeRoom = () => { Module.saves.transact = transact; };
    FS.writeFile(Module.saves.folder + 'more', new Uint8Array(9));
    Module.saves.keep();
  }`);
  await phone.until('Module.saves.lost');
  await phone.look('makeRoom()');
  await phone.until('!Module.saves.lost && !Module.saves.busy');
  assert.match(phone.faults.splice(0).join(), /Cannot save/);
});

test('storage that is cleared while he plays holds all of his game again', async () => {
  await phone.look(`{
    const {database, frame} = Module.saves;
    database.close();
    indexedDB.open = () => { throw new Error('an iPhone gives no other one'); };
    new Promise(done => frame.contentWindow.indexedDB.deleteDatabase('Ashdrift').onsuccess = () => done());
  }`);
  await phone.look(`FS.writeFile(Module.saves.folder + 'more', new Uint8Array(8)); Module.saves.keep()`);
  const was = await saves();
  await open();
  assert.equal(await saves(), was);
});

test('whoever is killed while saving has one whole save point, and all that was told to be saved', async () => {
  for (let round = 0, last = 0; round < 4; ++round) {
    await phone.look(`{
      let number = self.told = ${last};
      const {write} = Module.saves;
      Module.saves.write = async function () {
        const now = number;
        await write.call(this);
        self.told = now;
      };
      setInterval(() => {
        ++number;
        for (const name of ['one', 'other']) FS.writeFile(Module.saves.folder + name, new Uint8Array(new Uint32Array(5000).fill(number).buffer));
        Module.saves.keep();
      }, 3);
    }`);
    await phone.until(`told > ${last + 20 * round}`);
    const least = await phone.look('told');
    await phone.kill();
    await phone.start({scale: 0.5, steady: true});
    await open();
    const [one, other] = await phone.look(`['one', 'other'].map(name => new Uint32Array(FS.readFile(Module.saves.folder + name).buffer)[0])`);
    assert.equal(one, other);
    assert.ok(one >= least, `${least} was saved, and ${one} is there`);
    last = one;
  }
});

test('without a network he plays on, with music', async () => {
  await phone.until(`caches.open(Module.recordings.cache).then(async kept => (await kept.keys()).length === Object.keys(FILES).filter(name => name.endsWith('.ogg')).length)`, 60);
  await phone.until(`navigator.serviceWorker.getRegistration().then(it => it.active?.state === 'activated')`);
  assert.deepEqual((await phone.ask('Page.getInstallabilityErrors')).installabilityErrors, []);
  const was = await saves();
  await phone.kill();
  await network(false);
  await phone.start({scale: 0.5, steady: true});
  await open();
  assert.equal(await saves(), was);
  await phone.until(`FS.readdir('/assets/sound/BGM').includes('BGM_04_FIELD_FOREST.ogg')`);
});

test('an update takes over his game, and fetches no music again', async () => {
  const was = await saves();
  assert.equal(await phone.look(`FILES['game.js'][0]`), 'game.older.js');
  await phone.look(`Promise.all(['of another page', SHELF.replace('game', 'of an older day')].map(async name => (await caches.open(name)).put(name, new Response())))`);
  shown = page;
  await network(true);
  await open();
  await phone.until(`caches.match(SHELF.replace('game', 'of an older day')).then(it => !it)`);
  assert.ok(await phone.look(`caches.match('of another page').then(it => !!it)`));
  let tracks = 0;
  phone.onEvent = (method, {request}) => tracks += method === 'Network.requestWillBeSent' && /\.ogg/.test(request.url);
  await open();
  assert.equal(await phone.look(`FILES['game.js'][0]`), newest);
  assert.equal(await saves(), was);
  await phone.until(`caches.match('game.older.js').then(it => !it)`);
  assert.equal(tracks, 0);
});

test('nothing went wrong unseen', () => assert.deepEqual(phone.faults, []));
