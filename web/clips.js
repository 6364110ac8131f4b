// The sounds come after the first picture: all effects together, and each track of the music when it is first wanted.

Module.preRun.push(() => FS.mkdirTree('/assets/sound/BGM'));

Module.clips = {
  coming: new Set(),
  cache: SHELF.replace('game', 'music'),

  // How many samples a sound has; none when there is no such sound. Until it is there, the game plays silence.
  want(path) {
    const name = path.split('/').pop();
    if (FILES[name] && !this.coming.has(path)) {
      this.coming.add(path);
      bring(name).then(bytes => FS.writeFile(path, bytes));
    }
    return SAMPLES[name] ?? 0;
  },

  // For a start without a network: the newest version, then the music in the order in which a new game plays it.
  async keepAll() {
    const {page, files} = await newest();
    const only = isTrack => Object.fromEntries(Object.entries(files).filter(([name]) => name.endsWith('.ogg') === isTrack));
    await this.keep(SHELF, only(false), new Response(page, {headers: {'Content-Type': 'text/html'}}));
    Object.assign(FILES, files);  // for what is still to come here
    if (!navigator.connection?.saveData) await this.keep(this.cache, only(true));
    const older = (await caches.keys()).filter(name => name.endsWith(SHELF.slice(4)) && name !== SHELF && name !== this.cache);
    for (const name of older) await caches.delete(name);
  },

  async keep(name, files, page) {
    const shelf = await caches.open(name), addresses = Object.values(files).map(([address]) => address);
    for (const part in files) {
      if (!await shelf.match(files[part][0])) await shelf.put(files[part][0], new Response(await bring(part, undefined, files)));
    }
    if (page) await shelf.put('newest', page);
    for (const {url} of await shelf.keys()) {
      if (!['newest', ...addresses].some(address => url.endsWith(address))) await shelf.delete(url);
    }
  },
};
