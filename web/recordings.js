// The sounds come after the first picture: all effects together, and each track of the music when it is first wanted.

Module.recordings = {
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
    const {page, files} = await renew(), needed = ['newest', ...Object.values(files).map(([address]) => address)];
    const keep = async (shelf, isTrack) => {
      for (const name of Object.keys(files).filter(name => name.endsWith('.ogg') === isTrack)) {
        const [address] = files[name];
        if (!await shelf.match(address)) await shelf.put(address, new Response(await bring(name, files)));
      }
    };
    const game = await caches.open(SHELF);
    await keep(game, false).catch(() => caches.delete(this.cache).then(() => keep(game, false)));  // a full phone
    await game.put('newest', new Response(page, {headers: {'Content-Type': 'text/html'}}));
    for (const name of (await caches.keys()).filter(name => name.endsWith(new URL('.', location)))) {
      const shelf = await caches.open(name);
      for (const {url} of await shelf.keys()) needed.some(it => url.endsWith(it)) || await shelf.delete(url);
    }
    if (!navigator.connection?.saveData) await keep(await caches.open(this.cache), true);
  },
};
