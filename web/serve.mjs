// Gives the page to browsers, compressed where there is a compressed copy: node web/serve.mjs PAGE [PORT]
import {execFileSync} from 'node:child_process';
import {createReadStream, existsSync, readFileSync, statSync} from 'node:fs';
import {createServer} from 'node:http';
import {createServer as createSafeServer} from 'node:https';
import {networkInterfaces} from 'node:os';
import {extname, join, normalize} from 'node:path';
import {fileURLToPath} from 'node:url';

const kinds = {html: 'text/html', js: 'text/javascript', json: 'application/manifest+json', wasm: 'application/wasm',
               svg: 'image/svg+xml', png: 'image/png', ogg: 'audio/ogg'};

export const give = page => (ask, answer) => {
  const name = normalize(decodeURIComponent(new URL(ask.url, 'http://here').pathname));
  const file = join(page, name.endsWith('/') ? name + 'index.html' : name);
  if (!existsSync(file) || !statSync(file).isFile()) return answer.writeHead(404).end();
  const packed = /\bbr\b/.test(ask.headers['accept-encoding']) && existsSync(file + '.br');
  const sent = packed ? file + '.br' : file, {size, mtimeMs} = statSync(sent), tag = `"${size}-${mtimeMs}"`;
  const head = {'Cache-Control': 'no-cache', ETag: tag, Vary: 'Accept-Encoding'};
  if (ask.headers['if-none-match'] === tag) return answer.writeHead(304, head).end();
  answer.writeHead(200, {...head, 'Content-Type': kinds[extname(file).slice(1)] ?? 'application/octet-stream',
                         'Content-Length': size, ...(packed && {'Content-Encoding': 'br'})});
  createReadStream(sent).pipe(answer);
};

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [page, port = 8123] = process.argv.slice(2), safePort = +port + 1;
  createServer(give(page)).listen(port);
  console.log(`On this computer: http://localhost:${port}`);
  console.log(`A phone on a cable: the same address, after "adb reverse tcp:${port} tcp:${port}"; its menu installs the game`);

  // Browsers give storage and sound only to pages that come safely. The phone does not know this computer and says so.
  const near = Object.values(networkInterfaces()).flat().find(({family, internal}) => family === 'IPv4' && !internal);
  if (near) {
    const key = join(page, '../key.pem'), certificate = join(page, '../certificate.pem');
    if (!existsSync(certificate)) {
      execFileSync('openssl', ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-days', '800', '-subj', '/CN=Ashdrift',
                               '-keyout', key, '-out', certificate], {stdio: 'ignore'});
    }
    createSafeServer({key: readFileSync(key), cert: readFileSync(certificate)}, give(page)).listen(safePort);
    console.log(`A phone in the same network: https://${near.address}:${safePort}, where it first warns of an unknown computer`);
  }
}
