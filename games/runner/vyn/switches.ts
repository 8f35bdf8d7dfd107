import { storage } from '#engine';

/** What the player has switched off; everything is on until then. */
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
