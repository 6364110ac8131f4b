// Gives the page to browsers, compressed where there is a compressed copy: node web/serve.mjs PAGE [PORT]
import {execFileSync} from 'node:child_process';
import {createReadStream, existsSync, readFileSync, readdirSync, statSync} from 'node:fs';
import {createServer} from 'node:http';
import {createServer as createSafeServer} from 'node:https';
import {networkInterfaces} from 'node:os';
import {extname, join} from 'node:path';
import {pipeline} from 'node:stream';
import {fileURLToPath} from 'node:url';

const kinds = {html: 'text/html', js: 'text/javascript', json: 'application/manifest+json', wasm: 'application/wasm',
               svg: 'image/svg+xml', png: 'image/png', ogg: 'audio/ogg'};

export const give = page => (ask, answer) => {
  const name = ask.url.slice(1).split('?')[0] || 'index.html', names = readdirSync(page);
  if (!names.includes(name)) return answer.writeHead(404).end();
  const packed = /\bbr\b/.test(ask.headers['accept-encoding']) && names.includes(name + '.br');
  const sent = join(page, packed ? name + '.br' : name), kind = kinds[extname(name).slice(1)] ?? 'application/octet-stream';
  answer.writeHead(200, {'Cache-Control': 'no-cache', Vary: 'Accept-Encoding', 'Content-Type': kind,
                         'Content-Length': statSync(sent).size, ...(packed && {'Content-Encoding': 'br'})});
  pipeline(createReadStream(sent), answer, () => {});  // either may end too early
};

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [page, port = 8123] = process.argv.slice(2), safePort = +port + 1;
  const open = (server, port) => new Promise(done => server.listen(port, done).once('error', ({code, message}) => {
    console.error(code === 'EADDRINUSE' ? `Port ${port} is in use. Does ./phone run already?` : message);
    process.exit(1);
  }));

  // Browsers give sound and storage only to pages that come safely or from the same computer, which a phone on a cable is.
  const isHere = ({remoteAddress}) => /^(::1$|(::ffff:)?127\.)/.test(remoteAddress);
  const leadOn = ({headers: {host}}, answer) => {
    answer.writeHead(307, {Location: `https://${String(host).replace(/:\d+$/, '')}:${safePort}/`}).end();
  };
  await open(createServer((ask, answer) => (isHere(ask.socket) ? give(page) : leadOn)(ask, answer)), port);

  const key = join(page, '../key.pem'), certificate = join(page, '../certificate.pem');
  if (!existsSync(certificate)) {
    execFileSync('openssl', ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-days', '800', '-subj', '/CN=Ashdrift',
                             '-keyout', key, '-out', certificate], {stdio: 'ignore'});
  }
  await open(createSafeServer({key: readFileSync(key), cert: readFileSync(certificate)}, give(page)), safePort);

  const near = Object.values(networkInterfaces()).flat().find(({family, internal}) => family === 'IPv4' && !internal);
  console.log(`
On this computer  http://localhost:${port}
Phone on a cable  "adb reverse tcp:${port} tcp:${port}" here, then http://localhost:${port} there: the whole game, and its menu installs it
Phone near by     https://${near?.address ?? 'ADDRESS'}:${safePort}, past a warning: sound, but no start without this computer
Android package   ./phone apk
Every phone       put the folder ${page} onto a web space with https, at any place: the whole game, and its menu installs it`);
}
