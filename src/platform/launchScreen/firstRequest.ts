// Runs in browsers before the app's script is there: a first visit's first request needn't wait for it. Later ones
// carry headers that only the app knows.
function isFirstVisit(): boolean {
  try {
    return !localStorage.getItem('root');
  } catch {
    // A browser may forbid storage. Then nothing was kept.
    return true;
  }
}

// Phones have no document.
if (typeof document !== 'undefined' && isFirstVisit()) {
  const address = (process.env.EXPO_PUBLIC_BASE_SERVERLESS_URL ?? '').replace(/\/+$/, '');
  const link = document.createElement('link');
  Object.assign(link, { rel: 'preload', as: 'fetch', crossOrigin: '', href: `${address}/mobile/parameters` });
  document.head.append(link);
}
