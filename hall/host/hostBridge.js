// The hall's bridge script: the functions through which games reach the host. It must not define `cpp_Calljs` and
// `Tamber_cpp_Calljs_setMusic`: those belong to the page, which defines them before this script arrives.
(() => {
  const simpleActions = {
    showSpot: 'showSpot',
    showPauseSpot: 'showPauseSpot',
    showResultSpot: 'showResultSpot',
    showBanner: 'showBanner',
    hideBanner: 'hideBanner',
    showReward: 'showReward',
    showH5spot: 'showH5spot',
    loadH5Url: 'loadH5Url',
    loadLocationAdr: 'loadLocationAdr',
    h5back: 'goBack',
    vibrate: 'vibrate',
    setOrientation: 'setOrientation',
    updateStatusInfo: 'updateStatusInfo',
  };
  for (const [name, action] of Object.entries(simpleActions)) {
    window[name] = (...args) => {
      ask(action, ...args);
    };
  }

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
