// Lets the game begin without a network. The page keeps its parts itself, and beside them the newest page that has all of its own.

addEventListener('install', () => skipWaiting());

addEventListener('fetch', event => {
  const {mode, url, cache} = event.request;
  const isGame = mode === 'navigate' && /^(index\.html)?([?#]|$)/.test(url.slice(registration.scope.length));
  if (cache === 'no-cache' && !isGame) return;
  const kept = what => caches.match(what).catch(() => {});
  event.respondWith((async () => {
    return await kept(isGame ? 'newest' : event.request) || fetch(event.request).catch(() => kept(event.request));
  })());
});
