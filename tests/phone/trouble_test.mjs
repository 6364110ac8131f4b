// What a bad network, an update and a second tab do to the page: node --test tests/phone/trouble_test.mjs, after ./phone has built it.
import assert from 'node:assert/strict';
import {readFileSync} from 'node:fs';
import {createServer} from 'node:http';
import {join} from 'node:path';
import {after, beforeEach, test} from 'node:test';

import {give} from '../../web/serve.mjs';
import {Phone} from './phone.mjs';

const page = 'build/phone/page';
let phone, asked, trouble;
const server = createServer((ask, answer) => {
  const count = asked[ask.url] = (asked[ask.url] ?? 0) + 1;
  trouble(ask.url, count, answer) || give(page)(ask, answer);
});
await new Promise(done => server.listen(0, done));
const url = `http://localhost:${server.address().port}/`;

beforeEach(async () => {
  await phone?.throwAway();
  phone = new Phone();
  asked = {};
  await phone.start({scale: 0.5});
});
after(async () => {
  await phone.throwAway();
  server.closeAllConnections();
  server.close();
});

test('each part fails once, or stands still: all of it comes', async () => {
  trouble = (url, count, answer) => {
    if (count > 1 || !/\.\w{8}\.|ogg/.test(url)) return false;
    return /data/.test(url) || answer.writeHead(503).end();  // the one that is not answered
  };
  await phone.open(url);
  await phone.tap([195, 510]);
  await phone.until(`Module.sound.port && FS.readdir('/assets/sound').includes('SE')`);
  await phone.until(`caches.open(Module.clips.cache).then(async kept => (await kept.keys()).length > 3)`);
  assert.deepEqual(phone.faults, []);
});

// An old copy of the page comes first: the newest one no longer has this part of it.
const outdate = part => {
  const old = readFileSync(join(page, 'index.html'), 'utf8').replace(new RegExp(`(${part}\\.)\\w{8}`), '$1older');
  trouble = (url, count, answer) => {
    return url === '/' && count === 1 && answer.writeHead(200, {'Content-Type': 'text/html', 'Cache-Control': 'max-age=9999'}).end(old);
  };
};

test('whoever has an old copy of the page gets the new version', async () => {
  outdate('data');
  await phone.open(url);
  assert.doesNotMatch(await phone.look(`FILES['data.bin'][0]`), /older/);
});

test('whoever begins as a new version comes plays on, with its sounds', async () => {
  outdate('effects');
  await phone.open(url);
  await phone.look('self.isSame = true');
  await phone.until(`FS.readdir('/assets/sound').includes('SE')`);
  assert.ok(await phone.look('isSame'));
});

test('of two tabs that open together, the one that he sees has the game', async () => {
  trouble = () => false;
  phone.ask('Page.navigate', {url});
  const first = phone.session;
  phone.session = undefined;
  const {targetId} = await phone.ask('Target.createTarget', {url});
  const {sessionId} = await phone.ask('Target.attachToTarget', {targetId, flatten: true});
  phone.session = sessionId;
  await phone.until('wait.hidden');
  await phone.play(1000);
  assert.ok(await phone.look('wait.hidden'));
  phone.session = undefined;
  await phone.ask('Target.closeTarget', {targetId});
  phone.session = first;
  await phone.until('wait.hidden');
});
