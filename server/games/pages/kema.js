// Connects a mini-app's page with the app that shows it: requests with answers, and events in both directions.
(() => {
  const open = new Map();
  const listeners = new Map();
  let last = 0;
  /** The app may be on another host than the games. */
  const appOrigin = document.referrer ? new URL(document.referrer).origin : location.origin;

  function post(message, channel = 'kema') {
    const text = JSON.stringify([channel, message]);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, appOrigin);
  }

  window.kema = {
    ntBridge: {
      receive({ type, event, uk, data, err }) {
        if (type === 'notify') return listeners.get(event)?.(data);
        const answer = open.get(uk);
        open.delete(uk);
        answer?.(err, data);
      },
    },
    request: (event, data) =>
      new Promise((resolve, reject) => {
        const uk = `page-${++last}`;
        open.set(uk, (err, result) => (err === undefined || err === null ? resolve(result) : reject(err)));
        post({ type: 'request', event, data, uk });
      }),
    on: (event, listener) => listeners.set(event, listener),
    // Testers can show these lines over the page.
    log: (text, logLvl = 'LOG') => post({ text, logLvl }, 'kema.LOG'),
  };
  // Browsers don't let an app on another host call functions of this page.
  addEventListener('message', ({ source, origin, data }) => {
    if (parent !== window && source === parent && origin === appOrigin) window.kema.ntBridge.receive(data);
  });
})();
