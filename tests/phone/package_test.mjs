// The package that "./phone apk" has built.
import assert from 'node:assert/strict';
import {execFileSync} from 'node:child_process';
import {existsSync, mkdtempSync, readFileSync, rmSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {extname, join} from 'node:path';
import {test} from 'node:test';

import {Phone} from './phone.mjs';

const apk = 'build/ashdrift.apk';
const run = (program, ...words) => execFileSync(program, words, {encoding: 'utf8'});

test('it is signed, for phones of today, and asks for no permission', () => {
  run('apksigner', 'verify', apk);
  const told = run('aapt', 'dump', 'badging', apk);
  assert.match(told, /^package: name='game.ashdrift' versionCode='\d{8}'/);
  assert.match(told, /targetSdkVersion:'36'/);
  assert.match(told, /launchable-activity: name='game.ashdrift.Main'/);
  assert.doesNotMatch(told, /permission|debuggable/);
});

test('its page finds all files in it', async context => {
  const files = mkdtempSync(join(tmpdir(), 'package-')), phone = new Phone();
  context.after(async () => {
    await phone.throwAway();
    rmSync(files, {recursive: true});
  });
  run('python3', '-m', 'zipfile', '-e', apk, files);
  await phone.start({scale: 0.5});
  let left = false;
  phone.onEvent = (method, {requestId, request}) => {  // as web/package/smali/Files.smali answers
    if (method !== 'Fetch.requestPaused') return;
    const file = join(files, 'assets/page', new URL(request.url).pathname);
    left ||= request.url.endsWith('/closed');
    if (left) return phone.ask('Fetch.failRequest', {requestId, errorReason: 'Aborted'});
    if (!existsSync(file)) return phone.ask('Fetch.failRequest', {requestId, errorReason: 'AccessDenied'});
    const kind = {'.html': 'text/html', '.js': 'text/javascript', '.svg': 'image/svg+xml'}[extname(file)] ?? 'application/wasm';
    phone.ask('Fetch.fulfillRequest', {requestId, responseCode: 200, responseHeaders: [{name: 'Content-Type', value: kind}],
                                       body: readFileSync(file).toString('base64')});
  };
  await phone.ask('Fetch.enable');
  await phone.open('https://ashdrift.invalid/index.html');
  await phone.tap([195, 510]);
  await phone.until('Module.sound.port && Module.sound.context.state === "running"');
  assert.deepEqual(await phone.look('caches.keys()'), [], 'nothing lies twice on the phone');

  await phone.look('history.back()');
  await phone.play(2500);
  await phone.tap([100, 565]);  // it is enough for today
  await phone.until('!wait.hidden');
  for (let tries = 200; tries > 0 && !left; --tries) await phone.play(50);
  assert.ok(left, 'it asks the package to close');
  assert.deepEqual(phone.faults, []);
});
