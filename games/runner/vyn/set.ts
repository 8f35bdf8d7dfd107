import { playMusic, stopMusic } from './sound';
import { switches } from './switches';

/* The player's switches for music, effects and vibration. */

export const Sound = {
  get switch(): boolean {
    return switches.sound.isOn;
  },
  set switch(isOn: boolean) {
    switches.sound.isOn = isOn;
  },
};

/** The switch of the music, which also starts or stops it. */
export const BgMusic = {
  get switch(): boolean {
    return switches.bgMusic.isOn;
  },
  set switch(isOn: boolean) {
    switches.bgMusic.isOn = isOn;
    if (isOn) playMusic();
    else stopMusic();
  },
};

export const Shake = {
  get switch(): boolean {
    return switches.shake.isOn;
  },
  set switch(isOn: boolean) {
    switches.shake.isOn = isOn;
  },
};
