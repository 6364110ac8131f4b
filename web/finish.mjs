// Completes the page that the build has begun: node web/finish.mjs PAGE. It adds what is written by hand, the game's data
// in one file, the sounds, a list of it all, and a compressed copy of what is loaded first.
import {createHash} from 'node:crypto';
import {cpSync, existsSync, readFileSync, readdirSync, statSync, writeFileSync} from 'node:fs';
import {join, relative} from 'node:path';
import {brotliCompressSync} from 'node:zlib';

const page = process.argv[2], assets = 'assets', tracks = 'assets/sound/BGM', effects = 'assets/sound/SE';
const read = file => readFileSync(join(page, file));
const sumOf = bytes => createHash('md5').update(bytes).digest('hex').slice(0, 8);
const sealOf = name => {
  if (name.endsWith('.html')) return '';  // a web space may add to it
  return `sha256-${createHash('sha256').update(read(name)).digest('base64')}`;
};
const byName = file => statSync(file).isDirectory() ? readdirSync(file).sort().flatMap(name => byName(join(file, name))) : [file];

const own = readdirSync('web').filter(name => /\.(html|json|png|svg)$|^[a-z]+\.js$/.test(name));
for (const name of own) cpSync(join('web', name), join(page, name));
cpSync(tracks, join(page, 'music'), {recursive: true});

const all = byName(assets).filter(file => !file.startsWith(tracks) && !/\/sources\/|\.(md|py|pyc)$/.test(file));
const pack = (name, files) => {
  const list = files.map(file => [file, readFileSync(file)]);
  writeFileSync(join(page, name), Buffer.concat(list.map(([, bytes]) => bytes)));
  return list;
};
const data = pack('data.bin', all.filter(file => !file.startsWith(effects)));
const sounds = pack('effects.bin', all.filter(file => file.startsWith(effects)));
const samplesOf = ogg => Number(ogg.readBigInt64LE(ogg.lastIndexOf('OggS') + 6));  // so far, says the last page of the file

// A new game plays these first.
const first = ['25_OPENING', '01_FIELD_RABBIT_A', '02_FIELD_RABBIT_B', '03_FIELD_ASH', '27_ASH_NEST'].map(name => `BGM_${name}.ogg`);
const music = [...new Set([...first, ...readdirSync(tracks).sort()])].map(name => {
  const bytes = readFileSync(join(tracks, name));
  return [name, {url: `music/${name}?${sumOf(bytes)}`, samples: samplesOf(bytes)}];
});

const files = [...own.filter(name => name !== 'worker.js'), 'ashdrift.js', 'ashdrift.wasm', 'data.bin', 'effects.bin'];
const lists = {
  VERSION: sumOf(files.map(name => sumOf(read(name))).join() + JSON.stringify(music)),
  FILES: {'./': '', 'files.js': '', ...Object.fromEntries(files.map(name => [name, sealOf(name)]))},
  DATA: data.map(([file, bytes]) => [file, bytes.length]),
  EFFECTS: sounds.map(([file, bytes]) => [file, bytes.length, samplesOf(bytes)]),
  MUSIC: Object.fromEntries(music),
};
writeFileSync(join(page, 'files.js'), Object.entries(lists).map(([name, list]) => `const ${name} = ${JSON.stringify(list)};\n`).join(''));

for (const name of [...files, 'files.js', 'worker.js'].filter(name => !name.endsWith('.png'))) {
  const copy = join(page, name + '.br');
  if (!existsSync(copy) || statSync(copy).mtimeMs < statSync(join(page, name)).mtimeMs) {
    writeFileSync(copy, brotliCompressSync(read(name)));
  }
}
