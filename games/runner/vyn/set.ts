import { playMusic, stopMusic } from './sound';
import { switches } from './switches';

/* The player's switches for sounds, music and vibration. */

export const Sound = {
  get switch(): boolean {
    return switches.sound.isOn;
  },
  set switch(isOn: boolean) {
    switches.sound.isOn = isOn;
  },
};

/** The music starts or stops with its switch. */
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
