// The host's functions for a page that is opened without the host's own bridge script. Needs the plugin runtime.
Object.assign(window, {
  showSpot: () => callHost('showSpot'),
  showPauseSpot: () => callHost('showPauseSpot'),
  showResultSpot: () => callHost('showResultSpot'),
  showBanner: () => callHost('showBanner'),
  hideBanner: () => callHost('hideBanner'),
  showReward: () => callHost('showReward'),
  showH5spot: () => callHost('showH5spot'),
  getValue2: (key) => askHost('getValue2', key),
  getHeader: () => askHost('getHeader'),
  getLoginData: () => askHost('getLoginData'),
  loadH5Url: (url) => callHost('loadH5Url', url),
  loadLocationAdr: (location) => callHost('loadLocationAdr', location),
  h5back: () => callHost('goBack'),
  vibrate: (milliseconds) => callHost('vibrate', milliseconds),
  setOrientation: (isbl) => callHost('setOrientation', isbl),
});

/** Answers are only logged. */
function callHost(action, ...args) {
  const success = (answer) => console.log(`Success: ${typeof answer === 'string' ? answer : JSON.stringify(answer)}`);
  const error = (reason) => console.error(`Error: ${reason}`);
  hostRuntime.exec(success, error, 'Device', action, args);
}

/** The answer comes too late to be returned: callers get the empty text. */
function askHost(action, ...args) {
  callHost(action, ...args);
  return '';
}
