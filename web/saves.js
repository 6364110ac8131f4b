// The player's game: the files of one folder, which the browser's database keeps. All of them go there in one piece, so that
// whoever ends the browser at any moment has a whole save point.

Module.saves = {
  folder: '/libsdl/Ashdrift/',  // where SDL puts them in a browser
  busy: false,  // something is on its way
  lost: false,  // it did not arrive

  // In the background an iPhone ends the connection and gives the page no other one. A new frame gets it.
  async connect() {
    this.frame?.remove();
    this.frame = document.body.appendChild(document.createElement('iframe'));
    this.frame.hidden = true;
    this.database = await new Promise((done, fail) => {
      const ask = this.frame.contentWindow.indexedDB.open('Ashdrift');
      ask.onupgradeneeded = () => ask.result.createObjectStore('saves');
      ask.onsuccess = () => done(ask.result);
      ask.onerror = () => fail(ask.error);
      setTimeout(fail, 10000, new Error('no answer'));
    });
  },

  open() {
    return this.transact('readonly', store => {
      store.openCursor().onsuccess = ({target: {result: file}}) => {
        if (!file) return;
        FS.writeFile(this.folder + file.key, file.value);
        file.continue();
      };
    });
  },

  transact(mode, job) {
    return new Promise((done, fail) => {
      const all = this.database.transaction('saves', mode, {durability: 'strict'});
      all.oncomplete = done;
      all.onabort = () => fail(all.error);
      job(all.objectStore('saves'));
    });
  },

  // The step that asks for it may still write.
  async keep() {
    if (this.busy) return this.again = true;
    this.busy = true;
    do {
      this.again = false;
      await null;
      // A full phone keeps his game, not the songs. While one of them still comes, they may be slow to go.
      const room = () => Promise.race([caches.delete(Module.recordings.cache), new Promise(done => setTimeout(done, 3000))]);
      const after = help => () => help().then(() => this.write());
      this.lost = !await this.write().catch(after(() => this.connect())).catch(after(room))
        .then(() => true, fault => console.error('Cannot save:', fault));
    } while (this.again);
    this.busy = false;
  },

  async write() {
    const names = FS.readdir(this.folder).filter(name => !name.startsWith('.'));
    const files = names.map(name => [FS.readFile(this.folder + name), name]);
    await this.transact('readwrite', store => {
      store.clear();
      for (const file of files) store.put(...file);
    });
  },
};

// Two pages on one game would mix it up. Who looks at one takes the game there: the other one stops, and a touch begins anew.
const own = new Promise(async done => {
  while (document.hidden) await new Promise(seen => document.addEventListener('visibilitychange', seen, {once: true}));
  if (!navigator.locks) return done();
  navigator.locks.request('Ashdrift', {steal: true}, () => new Promise(() => done())).catch(({name}) => {
    if (name !== 'AbortError') return done();  // it was refused, as all that is kept
    addRunDependency('the other page');  // where the game has not yet begun
    Module.saves.transact = async () => {};
    self.MainLoop?.pause();
    seen = true;  // elsewhere
    rest();
  });
});

Module.preRun.push(() => {
  addRunDependency('saves');
  FS.mkdirTree(Module.saves.folder);
  own.then(() => Module.saves.connect()).then(() => Module.saves.open()).catch(fault => {
    if (!notes) return;
    console.error('No saves:', fault);
    FS.chmod(Module.saves.folder, 0);  // the game can't read it either, says so, and touches nothing
  }).finally(() => removeRunDependency('saves'));
});
