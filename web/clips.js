// The sounds come after the first picture: all effects together, and each track of the music when it is first wanted.

Module.preRun.push(() => FS.mkdirTree('/assets/sound/BGM'));

Module.clips = {
  coming: new Set(),
  cache: `music ${new URL('.', location)}`,  // as `worker.js` names its own

  // How many samples a sound has; none when there is no such sound. Until it is there, the game plays silence.
  want(path) {
    const effect = EFFECTS.find(([file]) => path.endsWith(file));
    if (effect) return effect[2];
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

  async bringEffects() {
    const all = await this.bring('effects.bin').catch(() => {});
    all ? unpack(all, EFFECTS) : setTimeout(() => this.bringEffects(), 5000);
  },

  // In the order in which a new game plays it. An update brings only what has changed.
  async keepAll() {
    if (PACKAGED || navigator.connection?.saveData) return;
    const kept = await caches.open(this.cache), urls = Object.values(MUSIC).map(({url}) => url);
    for (const url of urls) {
      if (!await kept.match(url)) await kept.add(url);
    }
    for (const {url} of await kept.keys()) {
      if (!urls.some(one => url.endsWith(one))) await kept.delete(url);
    }
  },
};
