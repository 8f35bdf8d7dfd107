import { stage } from '#engine';
import { type InnerAudio, page } from './page';

/* Further tools for games: times, large numbers, and the sound of phone makers' runtimes. */

export const TimerOp = {
  /** Today's date, such as 2026/1/31. */
  GetDateDir(): string {
    const now = new Date();
    return `${now.getFullYear()}/${now.getMonth() + 1}/${now.getDate()}`;
  },

  getDayZeroTime(): number {
    return new Date().setHours(0, 0, 0, 0);
  },

  TimeLog(): void {
    console.log(`log时间:${new Date().getSeconds()}S`);
  },

  /** The rest of a countdown of `countDownTime` seconds that began at `lastTime`, such as 01:05. */
  CountDownMinSecGetStr(countDownTime: number, lastTime: number): string {
    const rest = Math.max(0, countDownTime - Math.floor((Date.now() - lastTime) / 1000));
    return [rest / 60, rest % 60].map((part) => `${Math.floor(part)}`.padStart(2, '0')).join(':');
  },
};

export const TxtOp = {
  /** Shortens a number that has more than `minLength` digits: 1234567 is 1.23M. */
  setNumSize(number: number, minLength = 5): string {
    const text = String(number);
    if (text.length <= minLength) return text;
    const step = Math.ceil((text.length - 3) / 3);
    const unit = UNITS[step - 1];
    return unit ? (number / 1000 ** step).toFixed(step === 1 ? 1 : 2) + unit : '';
  },
};

const UNITS = ['k', 'M', 'G', 'T', 'P', 'E'];

/** Sound of phone makers' runtimes; elsewhere it does nothing. */
export const qgTools = {
  /** Music that plays or pauses. */
  channels: [] as InnerAudio[],

  PlayMusic(url: string): InnerAudio | undefined {
    qgTools.StopMusic();
    const music = page.qg?.createInnerAudioContext?.();
    if (!music) return undefined;
    qgTools.channels.push(music);
    Object.assign(music, { loop: true, src: url });
    music.play();
    return music;
  },

  StopMusic(): void {
    for (const music of qgTools.channels.splice(0).reverse()) music.stop();
  },

  PauseMusic(): void {
    for (const music of [...qgTools.channels].reverse()) music.pause();
  },

  ResumeMusic(): void {
    for (const music of [...qgTools.channels].reverse()) music.play();
  },

  PlaySound(url: string): void {
    const sound = page.qg?.createInnerAudioContext?.();
    if (!sound) return;
    sound.src = url;
    sound.play();
  },

  /** Fits the stage to a screen that the runtime has measured. */
  ScreenAdaptation({ width, height, scaleMode }: { width: number; height: number; scaleMode: string }): void {
    const fit = page.getAdapterInfo?.({ width, height, scaleMode });
    if (!fit) return;
    stage.designWidth = fit.w; // there is no design height: the stage is always fitted to the width
    stage.width = fit.rw;
    stage.height = fit.rh;
    stage.scaleX = fit.scaleX;
    stage.scaleY = fit.scaleY;
  },
};

/** Parts in which some hosts deliver a game. */
export const subpackages = [
  { name: 'Scene', root: 'res/Scene/' },
  { name: 'Sound', root: 'Sound/' },
];
