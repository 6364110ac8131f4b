// The music comes after the first picture, and each track into the game's memory when it is first wanted.

Module.preRun.push(() => FS.mkdirTree('/assets/sound/BGM'));

Module.music = {
  coming: new Set(),

  // How many samples the track has; none when there is no such track. Until it is there, the game plays silence.
  want(path) {
    const track = MUSIC[path.split('/').pop()];
    if (track && !this.coming.has(path)) {
      this.coming.add(path);
      this.bring(track.url).then(bytes => FS.writeFile(path, bytes)).catch(() => this.coming.delete(path));
    }
    return track ? track.samples : 0;
  },

  async bring(url) {
    const answer = await caches.match(url) || await fetch(url);
    if (!answer.ok) throw new Error(url);
    return new Uint8Array(await answer.arrayBuffer());
  },

  // In the order in which a new game plays it. An update brings only what has changed.
  async keepAll() {
    if (PACKAGED || navigator.connection?.saveData) return;
    const kept = await caches.open('music'), urls = Object.values(MUSIC).map(({url}) => url);
    for (const url of urls) {
      if (!await kept.match(url)) await kept.add(url);
    }
    for (const {url} of await kept.keys()) {
      if (!urls.some(one => url.endsWith(one))) await kept.delete(url);
    }
  },
};
