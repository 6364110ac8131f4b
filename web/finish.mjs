// Makes the page out of what the build has made: node web/finish.mjs BUILD
import {createHash} from 'node:crypto';
import {cpSync, existsSync, readFileSync, readdirSync, rmSync, writeFileSync} from 'node:fs';
import {basename, join} from 'node:path';
import {brotliCompressSync} from 'node:zlib';

const build = process.argv[2], page = join(build, 'page'), tracks = 'assets/sound/BGM';
const markOf = bytes => createHash('md5').update(bytes).digest('hex').slice(0, 8);
const all = readdirSync('assets', {recursive: true}).sort().map(name => join('assets', name));
const ogg = all.filter(file => file.endsWith('.ogg')), [music, effects] = [true, false].map(is => ogg.filter(file => file.startsWith(tracks) === is));
const data = all.filter(file => /\.\w+$/.test(file) && !/\/sources\/|\.(ogg|md|py|pyc)$/.test(file));
cpSync(tracks, join(page, 'music'), {recursive: true});

// With a compressed copy, for web spaces that give it.
const written = ['music'];
function write(name, bytes) {
  const file = join(page, name), copy = file + '.br';
  written.push(name, name + '.br');
  if (existsSync(copy) && bytes.equals(readFileSync(file))) return;
  writeFileSync(file, bytes);
  writeFileSync(copy, brotliCompressSync(bytes));
}

// The address of each part bears a mark of its content: no browser and no web space can mix two versions.
const parts = {};
function add(name, ...pieces) {
  const bytes = Buffer.concat(pieces), address = name.replace('.', `.${markOf(bytes)}.`);
  parts[name] = [address, bytes.length];
  write(address, bytes);
}

// Many files in one piece, after a list of them.
function pack(name, files) {
  const all = files.map(file => readFileSync(file)), list = files.map((file, i) => [file, all[i].length]);
  add(name, Buffer.from(JSON.stringify(list) + '\n'), ...all);
}

const samplesOf = ogg => Number(ogg.readBigInt64LE(ogg.lastIndexOf('OggS') + 6));  // so far, says the last page of the file
const SAMPLES = Object.fromEntries(ogg.map(file => [basename(file), samplesOf(readFileSync(file))]));
const lists = `const SAMPLES = ${JSON.stringify(SAMPLES)}, SPEAKER = ${JSON.stringify(readFileSync('web/speaker.js', 'utf8'))};\n`;
const scripts = ['web/page.js', 'web/saves.js', 'web/clips.js', 'web/sound.js', join(build, 'ashdrift.js')].map(file => readFileSync(file));
add('game.js', Buffer.from(lists), ...scripts);
add('ashdrift.wasm', readFileSync(join(build, 'ashdrift.wasm')));
pack('data.bin', data);
pack('effects.bin', effects);

// A new game plays these first.
const first = ['25_OPENING', '01_FIELD_RABBIT_A', '02_FIELD_RABBIT_B', '03_FIELD_ASH', '27_ASH_NEST'].map(name => `BGM_${name}.ogg`);
for (const name of new Set([...first, ...music.map(file => basename(file))])) {
  const bytes = readFileSync(join(tracks, name));
  parts[name] = [`music/${name}?${markOf(bytes)}`, bytes.length];
}

for (const name of ['worker.js', 'manifest.json', 'icon.svg', 'icon-192.png', 'icon-512.png']) write(name, readFileSync(join('web', name)));
const icon = `src="data:image/svg+xml;base64,${readFileSync('web/icon.svg', 'base64')}"`;
write('index.html', Buffer.from(readFileSync('web/index.html', 'utf8').replace('src="icon.svg"', icon)
  .replace('TEXTS = {}', `TEXTS = ${readFileSync('web/texts.json')}`).replace('FILES = {}', `FILES = ${JSON.stringify(parts)}`)));

for (const name of readdirSync(page)) {
  if (!written.includes(name)) rmSync(join(page, name));
}
