// The hall's bridge script: the functions through which games reach the host. It must not define `cpp_Calljs` and
// `Tamber_cpp_Calljs_setMusic`: those belong to the page, which defines them before this script arrives.
(() => {
  Object.assign(window, {
    showSpot: () => tell('showSpot'),
    showPauseSpot: () => tell('showPauseSpot'),
    showResultSpot: () => tell('showResultSpot'),
    showBanner: () => tell('showBanner'),
    hideBanner: () => tell('hideBanner'),
    showReward: () => tell('showReward'),
    showH5spot: () => tell('showH5spot'),
    loadH5Url: (url) => tell('loadH5Url', url),
    loadLocationAdr: (location) => tell('loadLocationAdr', location),
    h5back: () => tell('goBack'),
    vibrate: (milliseconds) => tell('vibrate', milliseconds),
    setOrientation: (isbl) => tell('setOrientation', isbl),
    updateStatusInfo: (text) => tell('updateStatusInfo', text),
  });

  window.getHeader = () => ask('getHeader');

  /** The caller counts on its callback having run when the returned promise settles. */
  window.getLoginData = async (callback) => {
    const text = await ask('getLoginData');
    callback(text);
    return text;
  };

  window.getStatusInfo = (callback) => {
    ask('getStatusInfo').then(callback);
  };

  /** Callers need a switch at once, so the host is asked ahead. */
  const switches = { isAudit: '', isOpenVideo: '' };
  window.getValue2 = (key) => switches[key] ?? '';

  async function readSwitches() {
    for (const key of Object.keys(switches)) switches[key] = await ask('getValue2', key);
  }
  if (window.hostRuntime) readSwitches();
  else document.addEventListener('deviceready', readSwitches, { once: true });

  function tell(action, ...args) {
    ask(action, ...args);
  }

  /** Gives the host's answer, or the empty text when there is none. */
  function ask(action, ...args) {
    return new Promise((resolve) => {
      const fail = (error) => {
        console.error(`Error: ${error}`);
        resolve('');
      };
      if (window.hostRuntime) window.hostRuntime.exec(resolve, fail, 'Device', action, args);
      else fail(`${action}: the plugin runtime is not there`);
    });
  }
})();
