import { clock, drawLettersAhead, type Point } from '#engine';
import type { LevelsLayout } from '../../../layouts';
import { VynAni2D, VynDate, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { ROAD_NAMES } from '../data/roadNames';
import { GameEvent } from '../events';
import { LevelMode, type ResurgenceType, SoundId } from '../gameEnum';
import { Role } from '../role/role';
import { PRAISED_STREAK } from '../role/states/bubble';
import { GameSceneName as Name } from '../sceneNames';
import { LANDSCAPES, type Landscape } from '../world/landscapes';
import { isBeginner } from './beginner';
import { EnergyGauge } from './energyGauge';
import { showKeys } from './keys';

/** The HUD of a run: starts the run when it opens, and opens the screen that follows its end. */
export class Levels extends VynScene.SceneBase<LevelsLayout> {
  /** The sum of all energy gains; in endless mode also the diamonds. */
  private bubblesNum = 0;
  private mileage = 0;
  private diamondNum = 0;
  /** Whether changes of the energy show the counter. The first energy event only reports the starting energy. */
  private startShowNum = false;
  /** The last change of the energy. Its sign decides whether the counter goes on. */
  private lastPlusOrMinus = 0;
  /** The time of the last change of the energy, in ms since 1970. */
  private lastTime = 0;
  /** The number on the floating counter: the sum of changes in quick succession. */
  private lastNum = 0;

  private readonly level = Control3D.roadLevel();
  private readonly isEndless = GameData.Level.mode === LevelMode.endless;
  private gauge!: EnergyGauge;

  override vynEvent(): void {
    this.gauge = new EnergyGauge(this.owner);
    this.evRegister(GameEvent.updateRoleDataDisplay, this.followHead);
    this.evRegister(GameEvent.bubblesNum, this.takeEnergy);
    this.evRegister(GameEvent.updateLvSchedule, this.showDistance);
    this.evRegister(GameEvent.reduceStorage, this.drainStorage);
    this.evRegister(GameEvent.hideStorage, this.endClimb);
    this.evRegister(GameEvent.updateDiamond, this.countStep);
    this.evRegister(GameEvent.closeShave, () => this.exclaim('好险！'));
    this.evRegister(GameEvent.streak, (count) =>
      this.exclaim(PRAISES[Math.min(count / PRAISED_STREAK, PRAISES.length) - 1]),
    );
    this.evRegister(GameEvent.pickedKey, () => {
      GameData.Lottery.KeyNum += 1;
      showKeys(this.owner);
    });
    this.evRegister(GameEvent.Resurgence, (type?: ResurgenceType) => {
      for (const lesson of [this.owner.boxLesson, this.owner.boxSwipe]) lesson.active = false;
      this.openOverlayScene(Name.Resurgence, { type });
    });
    this.evRegister(GameEvent.revived, () => this.owner.aniGrace.play());
    this.evRegister(GameEvent.defeated, this.endDefeated);
    this.evRegister(GameEvent.arrived, this.arrive);
    this.evRegister(GameEvent.victory, () => {
      this.owner.boxRoleData.visible = false;
      this.openScene(Name.Victory, { score: this.diamondNum, level: this.level });
    });
  }

  override vynOnStart(): void {
    const { boxLv, boxKey, boxEndless, imgDiamond, lbContinuousNum, lbCurLevel, lbPhew } = this.owner;
    Control3D.start(this.openData.sprint);
    lbCurLevel.text = this.level;
    showKeys(this.owner);
    for (const box of [boxLv, boxKey]) box.visible = !this.isEndless;
    for (const box of [boxEndless, imgDiamond]) box.visible = this.isEndless;
    imgDiamond.set(this.isEndless ? { x: 60, y: 149 } : { x: 67, y: 70 });
    if (!this.isEndless && this.level <= ROAD_NAMES.length) this.teach(this.level);
    drawLettersAhead(lbContinuousNum, '+-0123456789');
    drawLettersAhead(lbPhew, PRAISES.join(''));
  }

  /** Shows what is new on this road. The first level also shows how to steer. */
  private teach(level: number): void {
    const { boxLesson, lbLesson, lbLessonMore, aniLesson, aniSwipe } = this.owner;
    const [name, idea] = ROAD_NAMES[level - 1];
    const warning = WARNINGS[level];
    lbLesson.text = warning ? idea : name;
    lbLessonMore.text = warning ?? idea;
    aniLesson.play();
    if (level === 1) aniSwipe.play(0, true);
    else boxLesson.bottom = LESSON_BOTTOM_UNITS; // where no message about a video covers it
    if (!isBeginner()) clock.once(GLANCE_MS, this, () => this.endLesson());
  }

  /** Lets the hint to swipe end after this round, once the player has steered her aside. */
  override vynOnStageMouseMove(): void {
    const { aniSwipe } = this.owner;
    const hasSwiped = Math.abs(Role.ins.role.worldPosition.x) > SWIPE_METRES;
    if (hasSwiped && aniSwipe.isPlaying) aniSwipe.play(aniSwipe.frame);
  }

  /** Announces the next landscape of an endless run, while light covers the sky. */
  private readonly arrive = (landscape: Landscape) => {
    const { aniArrival, aniPhew, lbArrival, lbPhew } = this.owner;
    aniPhew.stop();
    lbPhew.visible = false;
    lbArrival.text = LANDSCAPES[landscape].title;
    aniArrival.play();
  };

  /** Fades the hint out before its time, to clear the view of the road. */
  private endLesson(): void {
    const { aniLesson } = this.owner;
    if (aniLesson.isPlaying && aniLesson.frame < LESSON_FADE_FRAME) aniLesson.play(LESSON_FADE_FRAME);
  }

  /** Binds the button that abandons the run, without a result screen or a report. */
  override vynButton(): void {
    this.btnOnceUp(this.owner.btnReturn, () => this.openScene(Name.Start, null, true));
  }

  /** Moves the shield and the counter with the girl. */
  private readonly followHead = ({ x, y }: Point) => {
    const { boxRoleData, imgShield } = this.owner;
    if (imgShield.visible) {
      imgShield.x = x;
      imgShield.y = y + 36;
    }
    boxRoleData.x = x;
    boxRoleData.y = y - 120;
    this.placeCounter();
  };

  /** Puts the counter at the girl's right, and closer to her where the screen ends. */
  private placeCounter(): void {
    const { boxRoleData, lbContinuousNum } = this.owner;
    const room = COUNTER_LAST_X_UNITS - (lbContinuousNum.width / 2) * COUNTER_SWELL_FACTOR - boxRoleData.x;
    lbContinuousNum.x = boxRoleData.pivotX + Math.min(COUNTER_ASIDE_UNITS, room);
  }

  private readonly takeEnergy = (energy: number, change: number, fraction: number) => {
    if (this.startShowNum && change > 0) {
      this.bubblesNum += change;
      if (this.isEndless) this.showDiamonds(this.bubblesNum);
      if (this.bubblesNum >= LEARNT_BUBBLES) this.endLesson();
    }
    if (this.startShowNum) this.showChange(change);
    this.startShowNum = true;
    this.gauge.show(energy, fraction);
  };

  /** Shows the floating counter. Gains in quick succession add up, and so do losses. */
  private showChange(change: number): void {
    const { lbContinuousNum, lbPhew, aniBeAttacked, aniContinuousNum, aniPhew } = this.owner;
    const { time } = VynDate.Now;
    const isQuick = time - this.lastTime < COUNTER_MS;
    const goesOn = isQuick && Math.sign(change) === Math.sign(this.lastPlusOrMinus);
    this.lastNum = goesOn ? this.lastNum + change : change;
    this.lastPlusOrMinus = change;
    this.lastTime = time;
    if (change < 0) {
      aniBeAttacked.play();
      aniPhew.stop();
      lbPhew.visible = false;
    }
    if (this.lastNum > 0) GameData.Sound.playSoundByID(GAIN_SOUNDS[Math.min(this.lastNum, GAIN_SOUNDS.length) - 1]);
    lbContinuousNum.visible = this.lastNum !== 0;
    lbContinuousNum.text = this.lastNum > 0 ? `+${this.lastNum}` : this.lastNum;
    lbContinuousNum.outlineColor = this.lastNum > 0 ? GAIN_COLOR : LOSS_COLOR;
    this.placeCounter();
    aniContinuousNum.play();
    clock.stopAll(lbContinuousNum);
    clock.once(COUNTER_MS, lbContinuousNum, () => (lbContinuousNum.visible = false));
  }

  /** Shows a word of praise or relief, unless the name of a landscape shows in the same place. */
  private exclaim(text: string): void {
    const { aniArrival, aniPhew, lbPhew } = this.owner;
    if (aniArrival.isPlaying) return;
    lbPhew.text = text;
    aniPhew.play();
  }

  private readonly showDistance = (fraction: number, distance: number) => {
    const { levelProgress, lbMileage } = this.owner;
    this.mileage = Math.floor(distance);
    if (this.isEndless) lbMileage.text = `${this.mileage}m`;
    else if (levelProgress.mask) levelProgress.mask.width = fraction * levelProgress.width;
  };

  private readonly countStep = (count: number) => {
    this.showDiamonds(count);
    this.owner.aniDiamond.play();
  };

  private showDiamonds(count: number): void {
    this.diamondNum = count;
    this.owner.lbDiamondNum.text = `x${count}`;
  }

  private readonly drainStorage = (delay: number, time: number) => {
    const { imgDiamond, btnReturn, imgRainbowEnergy: mask, aniStairHint, boxSwipe } = this.owner;
    boxSwipe.active = false;
    if (isBeginner()) aniStairHint.play();
    this.gauge.signal();
    btnReturn.visible = false;
    imgDiamond.visible = true;
    clock.once(delay, this, () => VynAni2D.move(mask, mask.x, mask.height, time));
  };

  /** Shows the number of steps that are missing to the top. */
  private readonly endClimb = () => {
    const { boxStorage, lbArrival, aniClimbed } = this.owner;
    boxStorage.visible = false;
    const missing = Control3D.stepsToTop();
    lbArrival.text = missing ? `差 ${missing} 级登顶！` : '登顶成功！';
    aniClimbed.play();
  };

  private readonly endDefeated = () => {
    const result = { diamondNum: this.bubblesNum, mileage: this.mileage };
    if (this.isEndless) clock.once(RESULT_DELAY_MS, this, () => this.openScene(Name.EndLessSettle, result));
    else this.openScene(Name.Defeated);
  };
}

/** The rules that a player has to know before his first mistakes. */
const WARNINGS: Record<number, string | undefined> = { 1: '踩错、撞怪扣能量，不够就失败', 2: '能量不够扣，就会失败' };

/** The words of praise for ten right bubbles in a row, for twenty, and so on. */
const PRAISES = ['漂亮！', '太棒了！', '好厉害！', '完美！'];

/** The number of popped bubbles after which the hint fades. */
const LEARNT_BUBBLES = 6;
/** The time after which the hint fades for an experienced player. */
const GLANCE_MS = 2300;
/** The distance of the lesson from the bottom, which puts it above the host's banner. */
const LESSON_BOTTOM_UNITS = 104;
/** The least distance from the middle of the road that counts as a swipe. A finger that trembles moves her less far. */
const SWIPE_METRES = 1;
/** The frame of `aniLesson` at which the hint fades. */
const LESSON_FADE_FRAME = 162;

const RESULT_DELAY_MS = 1000;

/** The time for which the floating counter shows. A change within this time adds to it. */
const COUNTER_MS = 1000;
const COUNTER_ASIDE_UNITS = 179;
/** The greatest stage x of the counter's right edge. */
const COUNTER_LAST_X_UNITS = 570;
/** The counter's scale at the peak of `aniContinuousNum`. */
const COUNTER_SWELL_FACTOR = 1.2;

/** The sounds for gains that add up to 1, 2, 3, and more. */
const GAIN_SOUNDS = [SoundId.bubble1, SoundId.bubble2, SoundId.bubble3, SoundId.bubble4];
const GAIN_COLOR = 0x37db21;
const LOSS_COLOR = 0xdb2f21;
