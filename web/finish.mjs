// Makes the page out of what the build has made: node web/finish.mjs BUILD
import {createHash} from 'node:crypto';
import {existsSync, mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync} from 'node:fs';
import {basename, join} from 'node:path';
import {brotliCompressSync} from 'node:zlib';

const build = process.argv[2], page = join(build, 'page'), parts = {}, written = [];
const assets = readdirSync('assets', {recursive: true}).sort().map(name => join('assets', name));
const sounds = assets.filter(file => file.endsWith('.ogg')), isTrack = file => file.startsWith('assets/sound/BGM');
// A new game plays these first.
const first = ['25_OPENING', '01_FIELD_RABBIT_A', '02_FIELD_RABBIT_B', '03_FIELD_ASH', '27_ASH_NEST']
  .map(name => `assets/sound/BGM/BGM_${name}.ogg`);
mkdirSync(page, {recursive: true});

// With a compressed copy where that is smaller, for web spaces that give it.
function write(name, bytes) {
  const names = /\.(ogg|png)$/.test(name) ? [name] : [name + '.br', name];
  written.push(...names);
  if (existsSync(join(page, name)) && bytes.equals(readFileSync(join(page, name)))) return;
  for (const it of names) writeFileSync(join(page, it), it === name ? bytes : brotliCompressSync(bytes));
}

// The address of each part bears a mark of its content: no browser and no web space can mix two versions.
function add(name, ...pieces) {
  const bytes = Buffer.concat(pieces), mark = createHash('md5').update(bytes).digest('hex').slice(0, 8);
  parts[name] = [name.replace('.', `.${mark}.`), bytes.length];
  write(parts[name][0], bytes);
}

// Many files in one piece, after a list of them.
function pack(name, files) {
  const all = files.map(file => readFileSync(file)), list = files.map((file, i) => [file, all[i].length]);
  add(name, Buffer.from(JSON.stringify(list) + '\n'), ...all);
}

const samplesOf = ogg => Number(ogg.readBigInt64LE(ogg.lastIndexOf('OggS') + 6));  // so far, says the last page of the file
const SAMPLES = Object.fromEntries(sounds.map(file => [basename(file), samplesOf(readFileSync(file))]));
const head = `const SAMPLES = ${JSON.stringify(SAMPLES)}, SPEAKER = ${JSON.stringify(readFileSync('web/speaker.js', 'utf8'))};\n`;
const scripts = ['web/page.js', 'web/saves.js', 'web/recordings.js', 'web/sound.js', join(build, 'ashdrift.js')];
add('game.js', Buffer.from(head), ...scripts.map(file => readFileSync(file)));
add('ashdrift.wasm', readFileSync(join(build, 'ashdrift.wasm')));
pack('data.bin', assets.filter(file => /\.\w+$/.test(file) && !/\/sources\/|\.(ogg|md|py|pyc)$/.test(file)));
pack('effects.bin', sounds.filter(file => !isTrack(file)));
for (const file of new Set([...first, ...sounds.filter(isTrack)])) add(basename(file), readFileSync(file));

for (const name of readdirSync('web')) if (/^(icon|manifest|worker)/.test(name)) write(name, readFileSync(join('web', name)));
const icon = `src="data:image/svg+xml;base64,${readFileSync('web/icon.svg', 'base64')}"`;
write('index.html', Buffer.from(readFileSync('web/index.html', 'utf8').replace('src="icon.svg"', icon)
  .replace('TEXTS = {}', `TEXTS = ${readFileSync('web/texts.json')}`).replace('FILES = {}', `FILES = ${JSON.stringify(parts)}`)));

for (const name of readdirSync(page)) written.includes(name) || rmSync(join(page, name), {recursive: true});
