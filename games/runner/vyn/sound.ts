import { sound, type Voice } from '#engine';
import { switches } from './switches';

export let bgmUrl = '';
export let btnUrl = '';
/** The sound of a currency that grows. */
export let getMoneyUrl = '';

/** Sets the music and the two effects that the framework plays by itself, and starts the music. */
export class Init {
  readonly VynSound = 'VynSound';

  constructor(bgm: string, btn: string, getMoney: string) {
    bgmUrl = bgm;
    btnUrl = btn;
    getMoneyUrl = getMoney;
    playMusic();
  }
}

/** Plays an effect `number` times, then calls `func`; without a path, the sound of buttons. */
export function playSound(url?: string, number?: number, func?: () => void): Voice | null {
  return switches.sound.isOn ? sound.play(url || btnUrl, number || 1, func) : null;
}

export function playBtnSound(number?: number, func?: () => void): void {
  playSound(btnUrl, number, func);
}

/**
 * Replaces the music. It plays `number` times or, without a number, for ever; the first pass starts `delay` seconds in.
 */
export function playMusic(url?: string, number?: number, delay = 0): void {
  if (switches.bgMusic.isOn) sound.playMusic(url || bgmUrl, number || 0, undefined, delay);
}

export function stopMusic(): void {
  sound.stopMusic();
}

export function stopSound(url: string): void {
  sound.stop(url);
}

/** Stops all effects. */
export function stopAllSound(): void {
  sound.stopEffects();
}

export function stopAll(): void {
  sound.stopMusic();
  sound.stopEffects();
}

export function vibrate(): void {
  if (switches.shake.isOn) VessikSdk.vibrateShort();
}
