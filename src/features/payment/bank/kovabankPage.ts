/**
 * Runs inside a partner's page: what the page posts to its parent window reaches the app, and so does what
 * it hands to `download` (the QR image). Pages define their own `download` while loading, hence the delay.
 */
export const injectedJavascriptKovabank = `(function () {
  function postToApp(data) {
    window.ReactNativeWebView.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
  }
  // In a browser the page stands in a frame of the app, which hears its messages as they are.
  if (window.parent === window) window.parent.postMessage = postToApp;
  if (document.readyState === 'complete' || document.readyState === 'interactive') {
    setTimeout(function () { window.download = postToApp; }, 500);
  }
})();
true;`;
