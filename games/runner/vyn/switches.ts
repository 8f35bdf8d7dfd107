import { storage } from '#engine';

/** The player's switches, which are on at first. */
export const switches = {
  sound: stored('Setting/sound'),
  bgMusic: stored('Setting/bgMusic'),
  shake: stored('Setting/shake'),
};

function stored(key: string) {
  return {
    get isOn(): boolean {
      return storage.get(key) !== '0';
    },
    set isOn(isOn: boolean) {
      storage.set(key, isOn ? '1' : '0');
    },
  };
}
