// Keeps the game on the phone: from the second start on it needs no network. An update comes beside the version that is
// being played, and the next start takes it. The page keeps the music itself.

importScripts('files.js');  // VERSION, FILES

addEventListener('install', event => {
  skipWaiting();
  const fresh = FILES.map(file => new Request(file, {cache: 'no-cache'}));
  event.waitUntil(caches.open(VERSION).then(cache => cache.addAll(fresh)));
});

addEventListener('activate', event => event.waitUntil((async () => {
  for (const name of await caches.keys()) {
    if (name !== VERSION && name !== 'music') await caches.delete(name);
  }
})()));

addEventListener('fetch', event => event.respondWith((async () => {
  return await caches.match(event.request) || fetch(event.request);
})()));
