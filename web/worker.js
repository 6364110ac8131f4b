// Keeps the game on the phone: from the second start on it needs no network. An update comes beside the version that is
// being played, and the next start takes it; one that is still being put onto the web space counts when all of it is there.
// The page keeps the music itself.

importScripts('files.js');  // VERSION, FILES

const own = ` ${registration.scope}`;  // other pages of the same host have caches, too

addEventListener('install', event => {
  skipWaiting();
  const fresh = Object.entries(FILES).map(([file, integrity]) => new Request(file, {cache: 'no-cache', integrity}));
  event.waitUntil(caches.open(VERSION + own).then(cache => cache.addAll(fresh)));
});

addEventListener('activate', event => event.waitUntil((async () => {
  for (const name of await caches.keys()) {
    if (name.endsWith(own) && name !== VERSION + own && name !== 'music' + own) await caches.delete(name);
  }
})()));

addEventListener('fetch', event => event.respondWith((async () => {
  return await caches.match(event.request) || fetch(event.request);
})()));
