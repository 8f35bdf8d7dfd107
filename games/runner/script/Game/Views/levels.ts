import { clock, type Point, tweens } from '#engine';
import type { LevelsLayout } from '../../../layouts';
import { VynAni2D, VynControl, VynPath, VynScene, VynSound } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { LevelMode, type ResurgenceType } from '../enums';
import { GameEvent } from '../events';
import { GameSceneName as Name } from '../sceneNames';
import { EnergyGauge } from './energyGauge';
import { playGainNote } from './gainNotes';

/** The in-run HUD. It starts the run when it opens, and opens the screen that follows its end. */
export class Levels extends VynScene.SceneBase<LevelsLayout> {
  /** The sum of all energy gains; in endless mode also the diamonds. */
  private bubblesNum = 0;
  private mileage = 0;
  private diamondNum = 0;
  /** False until the first energy event, which reports the starting energy and shows no counter. */
  private startShowNum = false;
  private lastPlusOrMinus = 0;
  /** The running total of the floating counter. */
  private lastNum = 0;

  private readonly isEndless = GameData.Level.mode === LevelMode.endless;
  private gauge!: EnergyGauge;

  override vynEvent(): void {
    this.gauge = new EnergyGauge(this.owner);
    this.evRegister(GameEvent.updateRoleDataDisplay, this.followHead);
    this.evRegister(GameEvent.bubblesNum, this.takeEnergy);
    this.evRegister(GameEvent.updateLvSchedule, this.showWay);
    this.evRegister(GameEvent.reduceStorage, this.drainStorage);
    this.evRegister(GameEvent.hideStorage, () => (this.owner.boxStorage.visible = false));
    this.evRegister(GameEvent.updateDiamond, this.countStep);
    this.evRegister(GameEvent.closeShave, () => this.owner.aniPhew.play());
    this.evRegister(GameEvent.pickedKey, () => {
      GameData.Lottery.KeyNum += 1;
      this.showKeys();
      if (this.isEndless) this.owner.aniKey.play(); // the key slots are hidden there
    });
    this.evRegister(GameEvent.Resurgence, (type?: ResurgenceType) => {
      for (const lesson of [this.owner.boxLesson, this.owner.boxSwipe]) lesson.active = false;
      this.openOverlayScene(Name.Resurgence, { type });
    });
    this.evRegister(GameEvent.revived, () => this.owner.aniGrace.play());
    this.evRegister(GameEvent.defeated, this.endDefeated);
    this.evRegister(GameEvent.victory, () => {
      this.owner.boxRoleData.visible = false;
      this.openScene(Name.Victory, { score: this.diamondNum });
    });
  }

  override vynOnStart(): void {
    const { boxLv, boxKey, boxEndless, imgDiamond, lbCurLevel } = this.owner;
    Control3D.start(this.openData.sprint);
    VynSound.playMusic(`${VynPath.GameSound}audio_bgm_run.mp3`);
    lbCurLevel.text = VynControl.Game.levelDisplay;
    this.showKeys();
    for (const box of [boxLv, boxKey]) box.visible = !this.isEndless;
    for (const box of [boxEndless, imgDiamond]) box.visible = this.isEndless;
    imgDiamond.set(this.isEndless ? { x: 60, y: 149 } : { x: 67, y: 70 });
    if (!this.isEndless) this.teach(VynControl.Game.level);
  }

  override vynOnDisable(): void {
    VynSound.playMusic();
  }

  /** Shows the hint of the level. The first level also shows how to steer. */
  private teach(level: number): void {
    const { lbLesson, lbLessonMore, aniLesson, aniSwipe } = this.owner;
    const lesson = LESSONS[level];
    if (!lesson) return;
    [lbLesson.text, lbLessonMore.text] = lesson;
    aniLesson.play();
    if (level === 1) aniSwipe.play();
  }

  /** Clears the view of the road as soon as the player has understood. */
  private endLesson(): void {
    const { aniLesson } = this.owner;
    if (aniLesson.isPlaying && aniLesson.frame < LESSON_FADES) aniLesson.play(LESSON_FADES);
  }

  /** Leaving abandons the run without a result screen or a report. */
  override vynButton(): void {
    this.btnOnceUp(this.owner.btnReturn, () => this.openScene(Name.Start, null, true));
  }

  /** Moves the shield, and the counter beside the avatar's head; near the edge of the screen, above it. */
  private readonly followHead = ({ x, y }: Point) => {
    const { boxRoleData, imgShield } = this.owner;
    if (imgShield.visible) {
      imgShield.x = x;
      imgShield.y = y + 36;
    }
    const beyond = Math.max(x - LAST_FREE_X, 0);
    boxRoleData.x = x - beyond;
    boxRoleData.y = y - 120 - Math.min(beyond, 80);
  };

  private readonly takeEnergy = (energy: number, change: number, part: number) => {
    if (change > 0) {
      this.bubblesNum += change;
      if (this.isEndless) this.showDiamonds(this.bubblesNum);
      if (this.bubblesNum >= LEARNT) this.endLesson();
    }
    if (this.startShowNum) this.showChange(change);
    this.startShowNum = true;
    this.gauge.show(energy, part);
  };

  /** Gains in quick succession add up, and so do losses. */
  private showChange(change: number): void {
    const { lbContinuousNum, aniBeAttacked, aniContinuousNum } = this.owner;
    const goesOn = lbContinuousNum.visible && Math.sign(change) === Math.sign(this.lastPlusOrMinus);
    this.lastNum = goesOn ? this.lastNum + change : change;
    this.lastPlusOrMinus = change;
    if (change < 0) aniBeAttacked.play();
    if (this.lastNum > 0) playGainNote(this.lastNum - 1);
    lbContinuousNum.visible = this.lastNum !== 0;
    lbContinuousNum.text = this.lastNum > 0 ? `+${this.lastNum}` : this.lastNum;
    lbContinuousNum.outlineColor = this.lastNum > 0 ? GAIN : LOSS;
    aniContinuousNum.play();
    clock.stopAll(lbContinuousNum);
    clock.once(STREAK, lbContinuousNum, () => (lbContinuousNum.visible = false));
  }

  private readonly showWay = (part: number, way: number) => {
    const { levelProgress, lbMileage } = this.owner;
    this.mileage = Math.floor(way);
    if (this.isEndless) lbMileage.text = `${this.mileage}m`;
    else if (levelProgress.mask) levelProgress.mask.width = Math.round(part * levelProgress.width);
  };

  /** Each step of the stair pays a diamond, with a soft note that rises on the way up. */
  private readonly countStep = (count: number) => {
    this.showDiamonds(count);
    this.owner.aniDiamond.play();
    playGainNote(Math.floor((count - 1) / STEPS_PER_NOTE), 0.5);
  };

  private showDiamonds(count: number): void {
    this.diamondNum = count;
    this.owner.lbDiamondNum.text = `x${count}`;
  }

  private showKeys(): void {
    for (const i of [1, 2, 3] as const) this.owner[`key${i}`].visible = i <= GameData.Lottery.KeyNum;
  }

  /** Drains the gauge on the stair, and fills up the level bar, since jumps count for less than their length. */
  private readonly drainStorage = (delay: number, time: number) => {
    const { imgDiamond, btnReturn, levelProgress, imgRainbowEnergy: mask, aniStair } = this.owner;
    aniStair.play();
    this.gauge.pulse();
    if (levelProgress.mask) tweens.to(levelProgress.mask, { width: levelProgress.width }, delay);
    btnReturn.visible = false;
    imgDiamond.visible = true;
    clock.once(delay, this, () => VynAni2D.move(mask, mask.x, mask.height, time));
  };

  private readonly endDefeated = () => {
    const result = { diamondNum: this.bubblesNum, mileage: this.mileage };
    if (this.isEndless) clock.once(1000, this, () => this.openScene(Name.EndLessSettle, result));
    else this.openScene(Name.Defeated);
  };
}

/** The hints at the start of levels. Level 3 is the first one with pits. */
const LESSONS: Record<number, [text: string, more: string] | undefined> = {
  1: ['踩同色泡泡，积攒能量', '踩错、撞墙都会扣能量'],
  3: ['小心陷阱，掉下去就失败', '能量空了再踩错，就会失败'],
};

/** The number of popped bubbles after which the hint fades, and the frame of `aniLesson` at which it does so. */
const LEARNT = 6;
const LESSON_FADES = 162;

/** How long the floating counter shows, in ms. A change within this time adds to it. */
const STREAK = 1000;

const STEPS_PER_NOTE = 3;

/** Right of this x, a counter of two digits no longer fits beside the avatar. */
const LAST_FREE_X = 310;

const GAIN = 0x37db21;
const LOSS = 0xdb2f21;
