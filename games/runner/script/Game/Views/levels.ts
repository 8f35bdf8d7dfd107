import { clock, type Point, tweens } from '#engine';
import type { LevelsLayout } from '../../../layouts';
import { VynAni2D, VynControl, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { LevelMode, type ResurgenceType, SoundId } from '../enums';
import { GameEvent } from '../events';
import { GameSceneName as Name } from '../sceneNames';
import { EnergyGauge } from './energyGauge';

/** What is seen over a run. It begins the run when it opens, and knows what follows its end. */
export class Levels extends VynScene.SceneBase<LevelsLayout> {
  /** The bubbles taken in her colour. */
  private bubblesNum = 0;
  private mileage = 0;
  private diamondNum = 0;
  /** The first energy that is told is the one she starts with. */
  private startShowNum = false;
  private lastPlusOrMinus = 0;
  /** What the counter above her head shows. */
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
    this.evRegister(GameEvent.updateDiamond, (count: number) => this.showDiamonds(count));
    this.evRegister(GameEvent.pickedKey, () => {
      GameData.Lottery.KeyNum += 1;
      this.showKeys();
      if (this.isEndless) this.owner.aniKey.play(); // they have no place there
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
    lbCurLevel.text = VynControl.Game.levelDisplay;
    this.showKeys();
    for (const box of [boxLv, boxKey]) box.visible = !this.isEndless;
    for (const box of [boxEndless, imgDiamond]) box.visible = this.isEndless;
    imgDiamond.set(this.isEndless ? { x: 60, y: 149 } : { x: 67, y: 70 });
    if (!this.isEndless) this.teach(VynControl.Game.level);
  }

  /** The first level also shows how to steer. */
  private teach(level: number): void {
    const { lbLesson, lbLessonMore, aniLesson, aniSwipe } = this.owner;
    const lesson = LESSONS[level];
    if (!lesson) return;
    [lbLesson.text, lbLessonMore.text] = lesson;
    aniLesson.play();
    if (level === 1) aniSwipe.play();
  }

  /** Who leaves the run loses it without a word. */
  override vynButton(): void {
    this.btnOnceUp(this.owner.btnReturn, () => this.openScene(Name.Start, null, true));
  }

  /** The counter flies beside her head; where the screen ends, it moves up over it. A shield stays around her. */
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
    }
    if (this.startShowNum) this.showChange(change);
    this.startShowNum = true;
    this.gauge.show(energy, part);
  };

  /** What comes quickly one after the other adds up, as long as it is all gain or all loss. */
  private showChange(change: number): void {
    const { lbContinuousNum, aniBeAttacked, aniContinuousNum } = this.owner;
    const goesOn = lbContinuousNum.visible && Math.sign(change) === Math.sign(this.lastPlusOrMinus);
    this.lastNum = goesOn ? this.lastNum + change : change;
    this.lastPlusOrMinus = change;
    if (change < 0) aniBeAttacked.play();
    if (this.lastNum > 0) GameData.Sound.playSoundByID(STREAK_SOUNDS[Math.min(this.lastNum, STREAK_SOUNDS.length) - 1]);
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

  private showDiamonds(count: number): void {
    this.diamondNum = count;
    this.owner.lbDiamondNum.text = `x${count}`;
  }

  private showKeys(): void {
    for (const i of [1, 2, 3] as const) this.owner[`key${i}`].visible = i <= GameData.Lottery.KeyNum;
  }

  /** Her energy turns into steps of the stair. The level is done, though jumps count for less than their length. */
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

/** What each level has to tell at its start: the third is the first one with pits. */
const LESSONS: Record<number, [text: string, more: string] | undefined> = {
  1: ['踩同色泡泡，积攒能量', '踩错、撞墙都会扣能量'],
  3: ['小心陷阱，掉下去就失败', '能量空了再出错，也会失败'],
};

/** For so many ms, a gain or loss shows, and what follows adds to it. */
const STREAK = 1000;

/** The pitch rises with a streak of gains. */
const STREAK_SOUNDS = [SoundId.bubble1, SoundId.bubble2, SoundId.bubble3, SoundId.bubble4];

/** Up to where on the stage she leaves room for a counter of two digits on her right. */
const LAST_FREE_X = 310;

const GAIN = 0x37db21;
const LOSS = 0xdb2f21;
