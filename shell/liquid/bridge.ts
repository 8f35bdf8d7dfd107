import { callHost } from '../hostRuntime';

/** The game's own copy of the host's functions. */
export const bridge = {
  showSpot: () => callHost('showSpot'),
  showPauseSpot: () => callHost('showPauseSpot'),
  showResultSpot: () => callHost('showResultSpot'),
  showBanner: () => callHost('showBanner'),
  showReward: () => callHost('showReward'),
  showH5spot: () => callHost('showH5spot'),
  h5back: () => callHost('goBack'),
};
