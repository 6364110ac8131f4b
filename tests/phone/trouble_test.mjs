// What a bad network, an update and a second tab do to the page: node --test tests/phone/trouble_test.mjs, after ./phone has built it.
import assert from 'node:assert/strict';
import {readFileSync, readdirSync} from 'node:fs';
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
  phone.ask('Page.navigate', {url});
  await phone.until(`wait.querySelector('i').clientWidth > 50`);  // the line has grown while one part is still to come
  await phone.until('wait.hidden');
  await phone.tap([195, 510]);
  await phone.until(`Module.sound.port && FS.readdir('/assets/sound').includes('SE')`);
  await phone.until(`caches.open(Module.recordings.cache).then(async kept => (await kept.keys()).length > 3)`);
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

test('a version that cannot begin makes way for the next one', async () => {
  outdate('game');
  const old = trouble, broken = readFileSync(join(page, readdirSync(page).find(name => /^game.*js$/.test(name))), 'utf8')
    .replace('unpack(Module.data)', `abort('a new day!')`);  // as long as before
  trouble = (url, count, answer) => /older/.test(url) ? answer.end(broken) : old(url, count, answer);
  await phone.open(url);
  assert.match(phone.faults.join(), /a new day/);
});

test('from a host that gives no page for the folder, he has the game without a network; and only a whole one', async () => {
  trouble = (url, count, answer) => {
    if (url === '/') return answer.writeHead(403).end();
    return url === '/index.html' && count === 2 && answer.end(readFileSync(join(page, 'index.html')).subarray(0, -99));
  };
  await phone.open(`${url}index.html`);
  await phone.until(`navigator.serviceWorker.getRegistration().then(it => it.active?.state === 'activated')`);
  await phone.open(`${url}index.html`);
  await phone.until(`caches.match('newest').then(it => !!it)`);
  trouble = (url, count, answer) => answer.destroy();
  await phone.open(url);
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
