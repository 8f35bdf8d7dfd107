// The host's functions for a page that is opened without the host's own bridge script. Needs the plugin runtime.
Object.assign(window, {
  showSpot: () => callHost('showSpot'),
  showPauseSpot: () => callHost('showPauseSpot'),
  showResultSpot: () => callHost('showResultSpot'),
  showBanner: () => callHost('showBanner'),
  hideBanner: () => callHost('hideBanner'),
  showReward: () => callHost('showReward'),
  showH5spot: () => callHost('showH5spot'),
  getValue2: (key) => callHost('getValue2', key),
  getHeader: () => callHost('getHeader'),
  getLoginData: () => callHost('getLoginData'),
  loadH5Url: (url) => callHost('loadH5Url', url),
  loadLocationAdr: (location) => callHost('loadLocationAdr', location),
  h5back: () => callHost('goBack'),
  vibrate: (milliseconds) => callHost('vibrate', milliseconds),
  setOrientation: (isbl) => callHost('setOrientation', isbl),
});

/** Answers come too late to be returned: they are only logged, and the getters give the empty text. */
function callHost(action, ...args) {
  const success = (answer) => console.log(`Success: ${typeof answer === 'string' ? answer : JSON.stringify(answer)}`);
  const error = (reason) => console.error(`Error: ${reason}`);
  hostRuntime.exec(success, error, 'Device', action, args);
  return '';
}
