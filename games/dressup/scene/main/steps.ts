import { clock, tweens } from '#engine';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { Helper } from '../../core/helper';
import type { MainScene } from '../MainScene';
import { Slide } from './choosers';

/** Leads through a level: garment, colour, spraying, pattern, rolling, accessory. Each step ends with the next button. */
export class Steps {
  constructor(private readonly main: MainScene) {}

  /** Begins with the garments; a custom level has its own, and begins with the colours. */
  begin(): void {
    const { main } = this;
    const { levelInfo, specialLevel } = GameManager.getIns();
    if (specialLevel) {
      main.changeGameState(gState.SPRAY_CHOOSE);
      main.choosers.changeBtnSkin(levelInfo.colorId, 'z');
      main.choosers.dressCloth(specialLevel);
      main.owner.btn_next.visible = false;
      main.choosers.selectTween(Slide.PATTERNS_OR_COLORS);
    } else {
      main.changeGameState(gState.CLOTH_CHOOSE);
      main.choosers.changeBtnSkin(levelInfo.modelId, 'y');
      main.choosers.selectTween(Slide.GARMENTS);
    }
  }

  /** Ends the current step, and begins the next one. */
  next(): void {
    const { main } = this;
    const { gameState } = main;
    if (gameState === gState.START || gameState >= gState.RESULT) return;
    main.owner.btn_next.visible = false;
    main.choosers.hint.hide();
    main.mirror.hide();
    Helper.getIns().lockScreen();
    if (gameState === gState.CLOTH_CHOOSE) this.chooseColor();
    else if (gameState === gState.SPRAY_CHOOSE) this.spray();
    else if (gameState === gState.SPRAY) this.endSpray();
    else if (gameState === gState.BRUSH_CHOOSE) this.roll();
    else if (gameState === gState.BRUSH) this.endRoll();
    else this.dress();
  }

  private chooseColor(): void {
    const { main } = this;
    const { modelId, colorId } = GameManager.getIns().levelInfo;
    main.changeGameState(gState.SPRAY_CHOOSE);
    clock.once(DEAL_DELAY_MS, main, () => main.choosers.changeBtnSkin(colorId, 'z'));
    main.choosers.selectTween(Slide.COLORS_AFTER_GARMENTS);
    if (main.modelId === modelId) this.addScore();
  }

  private spray(): void {
    const { main } = this;
    main.choosers.selectTween(Slide.OUT);
    main.changeGameState(gState.SPRAY);
    clock.everyFrames(1, main, () => main.painting.updateGame());
    main.guide.begin();
    this.scoreChoice('colorId');
  }

  private endSpray(): void {
    const { room, painting } = this.main;
    this.main.guide.end();
    painting.completeSpray();
    this.turnBack(() => {
      room.spray.active = false;
      this.choosePattern();
    });
  }

  /** Goes on with the patterns, or with the accessories in a level that wants no pattern. */
  private choosePattern(): void {
    const { main } = this;
    const { specialLevel, levelInfo, score } = GameManager.getIns();
    if (specialLevel || levelInfo.patternId) {
      main.changeGameState(gState.BRUSH_CHOOSE);
      main.choosers.changeBtnSkin(levelInfo.patternId, 'h');
      main.choosers.selectTween(Slide.PATTERNS_OR_COLORS);
    } else {
      if (score) this.addScore();
      this.chooseJewelry();
    }
  }

  private roll(): void {
    const { main } = this;
    main.choosers.selectTween(Slide.OUT);
    main.changeGameState(gState.BRUSH);
    this.scoreChoice('patternId');
    main.painting.startBrush();
    main.guide.begin();
  }

  private endRoll(): void {
    const { room, painting } = this.main;
    this.main.guide.end();
    painting.completeBrush();
    this.unwindHanger();
    this.turnBack(() => {
      room.brush.active = false;
      this.chooseJewelry();
    });
  }

  private chooseJewelry(): void {
    const { main } = this;
    main.changeGameState(gState.JEWELRY_CHOOSE);
    main.choosers.changeBtnSkin(1, 'c');
    main.choosers.selectTween(Slide.ACCESSORIES);
  }

  /** Puts the finished garment on the girl, and ends the level. */
  private dress(): void {
    const { main } = this;
    main.choosers.selectTween(Slide.OUT);
    this.scoreChoice('jewelryId');
    main.changeGameState(gState.RESULT);
    main.room.dress(main.modelId, main.painting.endPixs);
    main.owner.btnRestart.visible = false;
    clock.once(RESULT_DELAY_MS, main, () => main.goBackToModel());
  }

  /** Brings the hanger's angle into ±180 degrees, so that it turns back the short way. */
  private unwindHanger(): void {
    const { angles } = this.main.room.hanger;
    if (angles.y > 180) angles.y -= 360;
    if (angles.y < -180) angles.y += 360;
  }

  private turnBack(done: () => void): void {
    tweens.to(this.main.room.hanger.angles, { y: 0 }, TURN_BACK_MS, { done, replace: true });
  }

  /** Gives a point for a choice that she wants. In a custom level, every choice is right. */
  private scoreChoice(choice: 'colorId' | 'patternId' | 'jewelryId'): void {
    const { levelInfo, specialLevel } = GameManager.getIns();
    if (specialLevel || this.main[choice] === levelInfo[choice]) this.addScore();
  }

  private addScore(): void {
    GameManager.getIns().score += 1;
  }
}

/** The time in which the garments slide away, before the colours are dealt. */
const DEAL_DELAY_MS = 250;
const TURN_BACK_MS = 200;
const RESULT_DELAY_MS = 1600;
