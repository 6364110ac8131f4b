// The sounds come after the first picture: all effects together, and each track of the music when it is first wanted.

Module.preRun.push(() => FS.mkdirTree('/assets/sound/BGM'));

Module.clips = {
  coming: new Set(),
  cache: SHELF.replace('game', 'music'),

  // How many samples a sound has; none when there is no such sound. Until it is there, the game plays silence.
  want(path) {
    const effect = EFFECTS.find(([file]) => path.endsWith(file));
    if (effect) return effect[2];
    const track = MUSIC[path.split('/').pop()];
    if (track && !this.coming.has(path)) {
      this.coming.add(path);
      bring(track).then(bytes => FS.writeFile(path, bytes)).catch(() => this.coming.delete(path));
    }
    return track ? track[2] : 0;
  },

  // For a start without a network: the newest version, then the music in the order in which a new game plays it.
  async keepAll() {
    const page = await (await fetch('./', {cache: 'no-cache'})).text(), parts = JSON.parse(page.match(/FILES = (.*);/)[1]);
    await this.keep(SHELF, Object.values(parts), new Response(page, {headers: {'Content-Type': 'text/html'}}));
    if (!navigator.connection?.saveData) await this.keep(this.cache, Object.values(MUSIC));
    for (const name of await caches.keys()) {  // of an older day
      if (name.endsWith(SHELF.slice(4)) && name !== SHELF && name !== this.cache) await caches.delete(name);
    }
  },

  async keep(name, files, page) {
    const shelf = await caches.open(name), known = [...files, ...Object.values(FILES), ['newest']];
    for (const file of files) {
      if (!await shelf.match(file[0])) await shelf.put(file[0], new Response(await bring(file)));
    }
    if (page) await shelf.put('newest', page);
    for (const {url} of await shelf.keys()) {
      if (!known.some(([address]) => url.endsWith(address))) await shelf.delete(url);
    }
  },
};
