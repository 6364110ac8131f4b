// What "./phone" says and gives: node --test tests/phone/serve_test.mjs
import assert from 'node:assert/strict';
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {get} from 'node:http';
import {networkInterfaces, tmpdir} from 'node:os';
import {join} from 'node:path';
import {test} from 'node:test';

const PORT = '18130';
const serve = page => spawn('node', ['web/serve.mjs', page, PORT], {stdio: ['ignore', 'pipe', 'pipe']});
const ask = async (host, path) => (await once(get({host, port: PORT, path}), 'response'))[0].resume();

test('it serves on after a malformed address, leads phones to where they have sound, and names a port in use', async context => {
  const folder = mkdtempSync(join(tmpdir(), 'serve-')), page = join(folder, 'page');
  mkdirSync(page);
  writeFileSync(join(page, 'index.html'), 'the game');
  const server = serve(page);
  context.after(() => {
    server.kill();
    rmSync(folder, {recursive: true});
  });
  assert.match(String((await once(server.stdout, 'data'))[0]), /adb reverse/);

  for (const path of ['/%zz', '//', '/../key.pem', '/%2e%2e%2fkey.pem', '/%00']) {
    assert.ok((await ask('127.0.0.1', path)).statusCode >= 400, path);
  }
  assert.equal((await ask('127.0.0.1', '/')).statusCode, 200);

  const near = Object.values(networkInterfaces()).flat().find(({family, internal}) => family === 'IPv4' && !internal);
  if (near) assert.equal((await ask(near.address, '/')).headers.location, `https://${near.address}:${+PORT + 1}/`);

  const second = serve(page);
  assert.match(String((await once(second.stderr, 'data'))[0]), /^Port 18130 is in use.*\n$/);
  assert.notEqual((await once(second, 'exit'))[0], 0);
});
