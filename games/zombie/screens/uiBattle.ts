/*
 * Turns touches into aiming and shooting, and shows the state of the battle. The touch handlers
 * only record where the aiming finger is; aimAndFire compares that with the frame before, turns
 * the gun by the difference and fires. Events on the stage bring news of hits, zombies, bullets
 * and the end of the battle back to the view. onFinished must build the helpers before onShow
 * resets them. onShow also starts the repeated handlers, which onHide stops on both clocks.
 */
import { Confetti, clock, onStageResize, type Point, type Touch } from '#engine';
import { battleClock } from '../battle/battleClock';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { BattleLayout } from '../layouts';
import { AimGuide } from './aimGuide';
import { CrosshairController } from './crosshairController';
import { DangerSign } from './dangerSign';
import { GiantBar } from './giantBar';
import { HeadShotRow } from './headShotRow';
import { HealthBars } from './healthBars';
import { showBodyHit, showHeadHit } from './hitNumbers';
import { ReloadRing } from './reloadRing';
import { uiBase } from './uiBase';
import { UpgradeNews } from './upgradeNews';

/** The battle screen: a finger on it turns the gun and keeps it firing. */
export class uiBattle extends uiBase<BattleLayout> {
  /**
   * True from the press of the aiming finger until its release. aimAndFire turns and fires only
   * while it is set.
   */
  _MouseDown = false;
  /** The finger's position in the last frame, in the phone's pixels. */
  _lastPont: Point = { x: 0, y: 0 };
  /** Whether bars, warnings, hints and the clock run. Bots need none of them, and play far quicker without. */
  hasHelpers = true;

  private crosshair!: CrosshairController;
  private reloadRing!: ReloadRing;
  private news!: UpgradeNews;
  private danger!: DangerSign;
  private guide!: AimGuide;
  private bars!: HealthBars;
  private giants!: GiantBar;
  private headShots!: HeadShotRow;
  private confetti!: Confetti;
  /** The finger that aims. */
  private finger: number | null = null;
  /** The position of the aiming finger on the stage. */
  private fingerPosition: Point = { x: 0, y: 0 };
  /** The position on the stage at which that finger was put down. */
  private pressPosition: Point = { x: 0, y: 0 };

  override onFinished(): void {
    const { _view: view } = this;
    this.onHide();
    this.crosshair = new CrosshairController(view.crosshair);
    this.reloadRing = new ReloadRing(view.crosshair.reload);
    this.news = new UpgradeNews(view.numbers);
    this.danger = new DangerSign(view);
    this.guide = new AimGuide(view);
    this.bars = new HealthBars(view.bars);
    this.giants = new GiantBar(view);
    this.headShots = new HeadShotRow(view);
    this.confetti = view.confetti.addScript(Confetti);
    view.glass.visible = false;
    view.touch.on('down', this, this.mouseDownFun);
    view.touch.on('move', this, this.follow);
    for (const end of ['up', 'out'] as const) view.touch.on(end, this, this.mouseUpFun);
    this.listen();
    onStageResize(view, () => plugins.game.moveCrossHairPos(view.crosshair));
    view.pause.on('click', this, () => {
      if (!plugins.game.state) return;
      PlimsyTools.playBtnSound();
      plugins.ui.uiOpenPause();
    });
    view.reloadBtn.on('click', this, () => plugins.game.reloadBullets());
  }

  override onShow(): void {
    const { _view: view } = this;
    super.onShow();
    view.glassBroke.stop();
    view.lifeBroke.stop();
    // The hidden glass doubles as the sign that the life is intact: breakGlass takes the life only
    // if it finds the glass hidden. If it stayed visible from the last battle, the life would
    // never be shown as lost in this one.
    view.glass.visible = view.lifeLost.visible = false;
    view.life.visible = true;
    view.lives.text = '1';
    view.clear.stop();
    view.clearCfg.show(0);
    // The end screen reads both counters after the battle, so they are cleared when the next
    // battle is shown and not when this one ends.
    GameData.SurviveTime = 0;
    GameData.killZombie = 0;
    this.showZombies();
    view.time.text = '00:00:00';
    view.level.text = String(PlayerData.Level);
    this.showBullets();
    plugins.game.moveCrossHairPos(view.crosshair);
    view.title.text = GameData.getLevelTitle(PlayerData.Level);
    view.levelInOut.play();
    this.news.show();
    this.danger.hide();
    this.guide.reset();
    this.bars.clear();
    this.giants.hide();
    this.headShots.end();
    // Started before the check of hasHelpers, so that the gun also works for bots, which go
    // without the handlers below.
    battleClock.everyFrames(1, this, this.aimAndFire);
    if (!this.hasHelpers) return;
    clock.everyFrames(1, this, this.updateHelpers);
    battleClock.every(10, this, this.tick);
  }

  override onHide(): void {
    super.onHide();
    // onFinished calls onHide before it creates the helpers, so news can still be undefined here.
    this.news?.stop();
    clock.stopAll(this);
    battleClock.stopAll(this);
  }

  /**
   * Converts stage units to client pixels. With a clientScale of 0.5, the point 200, 400 becomes
   * 100, 200.
   */
  changeToClientWorld({ x, y }: Point): Point {
    return { x: x * stage.clientScale, y: y * stage.clientScale };
  }

  hitBody(hurt: number, x: number, y: number): void {
    showBodyHit(this._view.numbers, hurt, { x, y });
  }

  hitHead(hurt: number, x: number, y: number): void {
    showHeadHit(this._view.numbers, hurt, { x, y });
  }

  private listen(): void {
    const { _view: view } = this;
    stage.on('zombieCountUpdate', this, this.showZombies);
    stage.on('hitBody', this, this.hitBody);
    stage.on('hitHead', this, this.hitHead);
    stage.on('freshBulletsNum', this, this.showBullets);
    stage.on('shootWithCross', this, () => this.crosshair.triggerShot(1));
    stage.on('playerDeath', this, this.breakGlass);
    // Page 1 of clearCfg stands for a win and page 2 for a defeat; onShow puts it back to 0. The
    // end screen opens only when the animation is done.
    stage.on('GameOver', this, (success: boolean) => {
      view.clearCfg.show(success ? 1 : 2);
      view.clear.play(0, false, { done: () => plugins.ui.uiOpenGameEnd(success) });
      if (success) this.confetti.burst({ x: stage.width / 2, y: view.result.y });
    });
  }

  /** Cracks the glass further with each zombie that arrives. The first one costs the life. */
  private breakGlass(): void {
    const { _view: view } = this;
    PlimsyTools.playSound('glass');
    plugins.data.shortShock();
    view.glassBroke.play();
    if (view.glass.visible) return;
    view.glass.visible = true;
    view.life.visible = false;
    view.lives.text = '0';
    view.lifeBroke.play();
  }

  /** Starts to aim with the first finger, and captures it. */
  private mouseDownFun(touch: Touch): void {
    // Further fingers are ignored while one aims. If that one is lifted, a finger that is already
    // down doesn't take over; it has to be put down again.
    if (this.finger !== null) return;
    touch.capture(this._view.touch);
    this.finger = touch.finger;
    // Both fields share one object. That works because follow replaces fingerPosition and doesn't
    // change it in place, so pressPosition keeps the start of the press.
    this.fingerPosition = this.pressPosition = { x: touch.stageX, y: touch.stageY };
    this._MouseDown = true;
    // Makes the first frame turn by zero. Without it, the gun would jump by the finger's whole
    // distance from 0, 0, where mouseUpFun leaves this field.
    this._lastPont = this.changeToClientWorld(this.fingerPosition);
  }

  private follow({ finger, stageX, stageY }: Touch): void {
    if (finger !== this.finger) return;
    this.fingerPosition = { x: stageX, y: stageY };
    // The distance counts from the press, not from the last move. A move by 30 and 20 gives about
    // 36 and stays below 40; one by 30 and 30 gives about 42 and counts as aimed. Short moves
    // still turn the gun, since the position is stored before this check.
    if (Math.hypot(stageX - this.pressPosition.x, stageY - this.pressPosition.y) < LEAST_DRAG_UNITS) return;
    plugins.game.isAimed = true;
    this.guide.reset();
  }

  private mouseUpFun({ finger }: Touch): void {
    // Only the aiming finger ends the fire. If both 'up' and 'out' arrive for it, the second finds
    // finger null and does nothing.
    if (finger !== this.finger) return;
    this.finger = null;
    this._MouseDown = false;
    this._lastPont = { x: 0, y: 0 };
  }

  private aimAndFire = (): void => {
    if (GameData.gamePause || !this._MouseDown) return;
    const { crosshair } = this._view;
    const position = this.changeToClientWorld(this.fingerPosition);
    // The vertical difference comes first, and both are old minus new: at a scale of 1, a finger
    // that moves from x 100 to 110 passes -10 as the second argument.
    plugins.game.rotate(this._lastPont.y - position.y, this._lastPont.x - position.x, crosshair);
    // The shot goes through the crosshair and not through the finger, which may lie anywhere on
    // the screen.
    const { x, y } = this.changeToClientWorld(crosshair);
    plugins.game.shoot(x, y);
    this.showBullets();
    this._lastPont = position;
  };

  private updateHelpers = (): void => {
    this.reloadRing.update();
    this.danger.update();
    this.guide.update();
    this.bars.update();
    this.giants.update();
  };

  private tick = (): void => {
    if (GameData.gamePause || !plugins.game.state) return;
    // Adds the same 10 that onShow gives as the interval of this handler, so the two must change
    // together. Calls during a pause add nothing, which keeps the pause out of the shown time.
    GameData.SurviveTime += 10;
    this._view.time.text = PlimsyTools.getTimeString(GameData.SurviveTime);
  };

  private showZombies(): void {
    this._view.zombieNum.text = String(GameData.zombieCount);
  }

  private showBullets(): void {
    const { BulletNumber: left } = plugins.game;
    const { bullets } = GameData.gunInfo;
    this._view.bulletsNum.set({
      text: `${left}/${bullets}`,
      color: left > bullets / 5 ? BULLETS_COLOR : FEW_BULLETS_COLOR,
    });
  }
}

/** The least distance that a finger moves in a drag. One that moves less far has tapped. */
const LEAST_DRAG_UNITS = 40;
const BULLETS_COLOR = 0xffffff;
const FEW_BULLETS_COLOR = 0xff7a6b;
