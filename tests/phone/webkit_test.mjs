// The page in the other kind of browser: node --test tests/phone/webkit_test.mjs, after ./phone has built it.
import assert from 'node:assert/strict';
import {createServer} from 'node:http';
import {after, before, test} from 'node:test';

import {give} from '../../web/serve.mjs';
import {WebKit} from './webkit.mjs';

const browser = new WebKit(), server = createServer(give('build/phone/page'));
let port;
const open = async () => {
  await browser.open(`http://localhost:${port}/`);
  await browser.until(`wait.hidden`);
};

before(async () => {
  await new Promise(done => server.listen(0, done));
  port = server.address().port;
  await browser.start();
});
after(async () => {
  await browser.throwAway();
  server.close();
});

test('the game begins, and sounds after a touch', async () => {
  await open();
  for (let i = 0; i < 20 && !await browser.look(`Module.sound.context?.state === 'running'`); ++i) await browser.tap([300, 400]);
  const handed = await browser.look('Module.sound.handed');
  await browser.until(`Module.sound.handed > ${handed + 44100}`);
});

test('it saves on when the browser ends its storage, and finds all of it', async () => {
  await browser.look(`Module.saves.database.close()`);
  await browser.look(`FS.writeFile(Module.saves.folder + 'more', new Uint8Array(9))`);
  await browser.look(`void Module.saves.keep()`);
  await browser.until('!Module.saves.busy && !Module.saves.lost');
  const names = await browser.look('FS.readdir(Module.saves.folder).sort().join()');
  assert.match(names, /more/);
  await open();
  assert.equal(await browser.look('FS.readdir(Module.saves.folder).sort().join()'), names);
});

test('it begins without a network', async () => {
  await browser.until(`navigator.serviceWorker.getRegistration().then(it => it.active?.state === 'activated')`);
  await browser.until(`caches.match('newest').then(it => !!it)`);
  server.closeAllConnections();
  await new Promise(done => server.close(done));
  await open();
});
