/*
 * Runs the start sequence of a race as a chain of timed steps. The screen registers itself on
 * `uiRoot` and hides; becoming visible puts up the race's name and the first picture. `StartReady`
 * then switches the camera and the sound over and schedules all later steps at once. Each step
 * swaps the picture and pulses the circle; GO also starts the game, and the step after it hides
 * the screen.
 */
import { type Box, clock, pop, tweens } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import type { UI_ReadyLayout } from '../layouts';

/** The countdown: shows the race's name and 3, 2, 1, GO, and starts the race. */
export class UI_Ready extends WKUI<UI_ReadyLayout> {
  /** The length of a step in ms. */
  private readonly _perCount = 800;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_ready = this;
    this.visible = false;
  }

  override onVisible(): void {
    const { text_occasion } = this.owner;
    text_occasion.set({ text: GlobalUnit.roadManager.raceName, visible: true });
    pop(text_occasion, 0.3, WORDS_POP_MS);
    this.show(this.owner.img_3);
  }

  /**
   * Neither makes the screen visible nor shows the 3: both must have happened through `onVisible`.
   */
  StartReady(): void {
    const { img_2, img_1, img_go } = this.owner;
    const { audioManager, followCamera, gameManager } = GlobalUnit;
    // Drops steps still pending from an earlier countdown, which would otherwise start the game a
    // second time.
    clock.stopAll(this);
    GlobalUnit.uiRoot.ui_fight.ClearRace();
    followCamera.StartFollow();
    audioManager.PlaySound(Resdefine.audio_countdown);
    audioManager.StopMusic();
    this.pulse();
    this.after(1, () => this.count(img_2));
    this.after(2, () => this.count(img_1));
    this.after(3, () => {
      this.owner.text_occasion.visible = false; // the HUD needs the room
      this.count(img_go);
      gameManager.StartGame();
    });
    this.after(4, () => this.finish());
  }

  /**
   * Counts from the call of `StartReady`, not from the previous step: 2 comes at 800 ms, 1 at
   * 1600, GO at 2400 and the end at 3200.
   */
  private after(steps: number, callback: () => void): void {
    clock.once(steps * this._perCount, this, callback);
  }

  private count(image: Box): void {
    this.show(image);
    this.pulse();
  }

  private finish(): void {
    const { audioManager } = GlobalUnit;
    audioManager.PlayMusic(Resdefine.audio_gameBGM);
    const water = audioManager.PlaySound(Resdefine.audio_water, 0);
    if (water) water.volume = 0.5;
    this.visible = false;
  }

  /** Shows only one of the four pictures, which pops in. */
  private show(image: Box): void {
    const { img_3, img_2, img_1, img_go } = this.owner;
    for (const one of [img_3, img_2, img_1, img_go]) one.visible = one === image;
    pop(image, 1.8, COUNT_POP_MS);
  }

  /**
   * Growing and shrinking take 200 ms each, so a pulse is over well before the next step.
   */
  private pulse(): void {
    const { start_cir } = this.owner;
    const shrink = () => tweens.to(start_cir, { scaleX: 1, scaleY: 1 }, PULSE_MS);
    tweens.to(start_cir, { scaleX: 1.2, scaleY: 1.2 }, PULSE_MS, { replace: true, done: shrink });
  }
}

const WORDS_POP_MS = 350;
const COUNT_POP_MS = 260;
const PULSE_MS = 200;
