// What a player is told where the game can't begin, or not all of it is there: node --test tests/phone/told_test.mjs
import assert from 'node:assert/strict';
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {mkdirSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {after, before, test} from 'node:test';

import {Phone} from './phone.mjs';

const PORT = 18150, SAFE_PORT = PORT + 1, MIDDLE = [195, 510];
const server = spawn('node', ['web/serve.mjs', 'build/phone/page', PORT], {stdio: ['ignore', 'pipe', 'inherit']});
const phone = new Phone();
const told = () => phone.look('wait.lastChild.textContent');

before(async () => {
  await once(server.stdout, 'data');
  await phone.start({scale: 0.5, args: ['--host-resolver-rules=MAP far.test 127.0.0.1']});
  await phone.ask('Emulation.setUserAgentOverride', {userAgent: '', acceptLanguage: 'de-AT'});
});
after(async () => {
  await phone.throwAway();
  server.kill();
});

test('a part that does not come', async () => {
  for (const part of ['game', 'ashdrift', 'data']) {
    await phone.ask('Network.setBlockedURLs', {urls: [`*/${part}.*`]});
    await phone.ask('Page.navigate', {url: `http://localhost:${PORT}`});
    await phone.until(`document.getElementById('wait')?.className === 'again'`, 60);
    assert.match(await told(), /nicht vollständig/, part);
  }
  await phone.ask('Network.setBlockedURLs', {urls: []});
  await phone.tap(MIDDLE);
  await phone.until('wait.hidden');
});

test('a browser that is too old', async () => {
  const {identifier} = await phone.ask('Page.addScriptToEvaluateOnNewDocument', {source: 'WebAssembly.validate = () => false'});
  await phone.ask('Page.navigate', {url: `http://localhost:${PORT}`});
  await phone.until(`document.readyState === 'complete'`);
  assert.match(await told(), /zu alt.*WebView 95/);
  assert.equal(await phone.look('document.scripts.length'), 1, 'nothing else begins');
  await phone.ask('Page.removeScriptToEvaluateOnNewDocument', {identifier});
});

test('a browser that may keep nothing: he plays', async context => {
  const forgetful = new Phone();
  context.after(() => forgetful.throwAway());
  mkdirSync(join(forgetful.memory, 'Default'));
  writeFileSync(join(forgetful.memory, 'Default/Preferences'), '{"profile": {"default_content_setting_values": {"cookies": 2}}}');
  await forgetful.start({scale: 0.5});
  await forgetful.ask('Page.navigate', {url: `http://localhost:${PORT}`});
  await forgetful.until(`document.getElementById('wait')?.className === 'on'`);
  assert.match(await forgetful.look('wait.lastChild.textContent'), /allows cookies/);
  await forgetful.tap(MIDDLE);
  await forgetful.until('Module.sound.handed > 0');
});

test('an address that is not safe, and one that the browser warns of: he is told once, and plays', async () => {
  for (const [url, words] of [[`http://far.test:${PORT}`, /keinen Ton/], [`https://far.test:${SAFE_PORT}`, /nur mit Netz/]]) {
    await phone.ask('Page.navigate', {url});
    if (url.startsWith('https')) {
      await phone.until(`document.readyState === 'complete' && document.body.className === 'ssl'`);  // the warning: on past it
      for (const key of 'thisisunsafe') await phone.ask('Input.dispatchKeyEvent', {type: 'keyDown', key, text: key});
    }
    await phone.until(`document.getElementById('wait')?.className === 'on'`);
    assert.match(await told(), words);
    await phone.tap(MIDDLE);
    await phone.until('wait.hidden');
    await phone.open(url);
    await phone.play(1000);
    assert.ok(await phone.look('wait.hidden'));
  }
});
