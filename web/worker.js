// Lets the game begin without a network: from the newest page that the phone keeps with all its parts. It takes them itself;
// a page that was kept by an older version asks for them here.

addEventListener('install', () => skipWaiting());

addEventListener('fetch', event => {
  const {mode, url, cache} = event.request, kept = what => caches.match(what).catch(() => {});
  const isGame = mode === 'navigate' && /^(index\.html)?([?#]|$)/.test(url.slice(registration.scope.length));
  const give = async () => await kept(isGame ? 'newest' : event.request) || fetch(event.request).catch(() => kept(event.request));
  if (isGame || cache === 'default') event.respondWith(give());  // `bring` asks in other ways
});
