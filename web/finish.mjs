// Makes the page out of what the build has made: node web/finish.mjs BUILD. The address of each part bears a mark of its content:
// no browser and no web space can mix two versions.
import {createHash} from 'node:crypto';
import {cpSync, existsSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {brotliCompressSync} from 'node:zlib';

const build = process.argv[2], page = join(build, 'page'), assets = 'assets', tracks = 'assets/sound/BGM', effects = 'assets/sound/SE';
const markOf = bytes => createHash('md5').update(bytes).digest('hex').slice(0, 8);
const byName = file => statSync(file).isDirectory() ? readdirSync(file).sort().flatMap(name => byName(join(file, name))) : [file];
const samplesOf = ogg => Number(ogg.readBigInt64LE(ogg.lastIndexOf('OggS') + 6));  // so far, says the last page of the file

// With a compressed copy, for web spaces that give it.
const written = ['music'];
function write(name, content) {
  const bytes = Buffer.from(content), file = join(page, name), copy = file + '.br';
  written.push(name, name + '.br');
  if (existsSync(copy) && bytes.equals(readFileSync(file))) return;
  writeFileSync(file, bytes);
  writeFileSync(copy, brotliCompressSync(bytes));
}

const parts = {};
function add(name, bytes) {
  const address = name.replace('.', `.${markOf(bytes)}.`);
  parts[name] = [address, bytes.length];
  write(address, bytes);
}

// A new game plays these first.
const first = ['25_OPENING', '01_FIELD_RABBIT_A', '02_FIELD_RABBIT_B', '03_FIELD_ASH', '27_ASH_NEST'].map(name => `BGM_${name}.ogg`);
cpSync(tracks, join(page, 'music'), {recursive: true});
const music = [...new Set([...first, ...readdirSync(tracks).sort()])].map(name => {
  const bytes = readFileSync(join(tracks, name));
  return [name, [`music/${name}?${markOf(bytes)}`, bytes.length, samplesOf(bytes)]];
});

const all = byName(assets).filter(file => !file.startsWith(tracks) && !/\/sources\/|\.(md|py|pyc)$/.test(file));
const [data, sounds] = [false, true].map(isSound => {
  return all.filter(file => file.startsWith(effects) === isSound).map(file => [file, readFileSync(file)]);
});
const lists = {
  DATA: data.map(([file, bytes]) => [file, bytes.length]),
  EFFECTS: sounds.map(([file, bytes]) => [file, bytes.length, samplesOf(bytes)]),
  MUSIC: Object.fromEntries(music),
};
const scripts = ['page.js', 'saves.js', 'clips.js', 'sound.js'].map(name => readFileSync(join('web', name)));
add('game.js', Buffer.from([...Object.entries(lists).map(([name, list]) => `const ${name} = ${JSON.stringify(list)};`),
                            ...scripts, readFileSync(join(build, 'ashdrift.js'))].join('\n')));
add('ashdrift.wasm', readFileSync(join(build, 'ashdrift.wasm')));
add('data.bin', Buffer.concat(data.map(([, bytes]) => bytes)));
add('effects.bin', Buffer.concat(sounds.map(([, bytes]) => bytes)));
add('speaker.js', readFileSync('web/speaker.js'));

for (const name of ['worker.js', 'manifest.json', 'icon.svg', 'icon-192.png', 'icon-512.png']) write(name, readFileSync(join('web', name)));
const index = readFileSync('web/index.html', 'utf8').replace('TEXTS = {}', `TEXTS = ${readFileSync('web/texts.json')}`);
const icon = `src="data:image/svg+xml;base64,${readFileSync('web/icon.svg', 'base64')}"`;
write('index.html', index.replace('FILES = {}', `FILES = ${JSON.stringify(parts)}`).replace('src="icon.svg"', icon));

for (const name of readdirSync(page)) {
  if (!written.includes(name)) rmSync(join(page, name));
}
