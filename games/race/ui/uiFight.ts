import { clock, fingers, type Point3D, pop, type Touch } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import type { UI_FightLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';
import { stopSpeedUpSound } from '../simulation/speedUpSound';
import { BoostButton } from './boostButton';
import { CoinFlight } from './coinFlights';
import { FlightGuide } from './flightGuide';
import { LeapGuide } from './leapGuide';
import { PlaceName } from './placeName';
import { sayFor } from './sayFor';
import { clearStatusBar } from './statusBar';

/** The race HUD: steers the player, and shows his place, progress, coins, team scores, boosts and the end countdown. */
export class UI_Fight extends WKUI<UI_FightLayout> {
  private _isPressed = false;
  /** The finger that steers. */
  private finger = 0;
  /** The finger's x when it last moved. */
  private _lastStageX = 0;
  /** The finger that was down when the HUD appeared, until it moves or is lifted. */
  private restingFinger?: number;
  /** The width of the touch area. */
  private _maxWidth = 0;
  private _maxProgressWidth = 0;
  /** The time for which the bonus is still shown, in ms. */
  private _showTime = 0;
  /** The seconds that are left of the end countdown. */
  private _remainTime = 0;
  private shownRank = 0;
  private coins!: CoinFlight;
  private boosts: BoostButton[] = [];
  private flight!: FlightGuide;
  private leap!: LeapGuide;
  private placeName!: PlaceName;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_fight = this;
    const { owner } = this;
    owner.click_bg.on('down', this, this.onDown);
    owner.click_bg.on('move', this, this.onMove);
    for (const type of ['up', 'out'] as const) owner.click_bg.on(type, this, this.release);
    owner.btn_pause.on('click', this, () => GlobalUnit.ShowUI('ui_prefabs/ui_set.prefab', { isSet: false }));
    owner.btn_pause.visible = false;
    clearStatusBar(owner);
    this.coins = new CoinFlight(owner, owner.img_coin);
    this.flight = new FlightGuide(owner);
    this.leap = new LeapGuide(owner);
    this.placeName = new PlaceName(owner);
    this.boosts = [this.createMagnet(), this.createSpeedUp()];
    this.visible = false;
  }

  override onVisible(): void {
    const { owner } = this;
    const { gameManager, roadManager } = GlobalUnit;
    this._maxWidth = owner.click_bg.width;
    this._maxProgressWidth = owner.progress_bg.width - 15;
    this.restingFinger = fingers.first;
    this.shownRank = 0;
    this.showRank();
    owner.text_kill.text = 0;
    owner.progress_front.right = this._maxProgressWidth;
    owner.img_campion_point.right = this._maxProgressWidth - 5;
    owner.img_campion_point.visible = true;
    const { campion, img_hint, img_blue, img_red, text_leap } = owner;
    for (const node of [campion, img_hint, img_blue, img_red, text_leap]) node.visible = false;
    this.flight.reset();
    this.leap.hide();
    this.placeName.hide();
    this.showGuide();
    owner.container_end_notice.visible = false;
    owner.container_team_notice.visible = !gameManager.isSigleModel;
    owner.img_icon.picture = roadManager.roadConifg.icon_path;
    this.showCoins();
  }

  override onUnvisible(): void {
    this.release({ finger: this.finger });
  }

  override _OnUpdate(): void {
    if (this.restingFinger !== undefined) this.watchRestingFinger();
    this.showProgress();
    this.showRank();
    this.flight.update(this._isPressed ? this._lastStageX : undefined);
    this.leap.update();
    this.placeName.update();
    this.owner.text_kill.text = GlobalUnit.mainPlayer.killCount;
    if (!this.owner.img_hint.visible) return;
    this._showTime -= clock.delta;
    if (this._showTime < 0) this.owner.img_hint.visible = false;
  }

  /** Animates a coin from the slide to the counter. */
  ShowCoin(worldPos: Point3D): void {
    this.coins.fly(GlobalUnit.followCamera.camera.toStage(worldPos), () => {
      this.showCoins();
      pop(this.owner.text_total_coin, 1.3, POP_MS);
    });
  }

  /** Pays and shows the bonus for throwing an opponent off the slide. */
  ShowHint(count: number): void {
    const { img_hint, text_coin } = this.owner;
    text_coin.text = Math.round(count);
    img_hint.visible = true;
    pop(img_hint, 0.4, POP_MS);
    this._showTime = BONUS_MS;
    GlobalUnit.dataManager.matchCoin += count;
    this.showCoins();
  }

  /** Shows the number of racers that the player has overtaken by a leap. */
  praiseLeap(passed: number): void {
    if (passed) sayFor(PRAISE_MS, this.owner.text_leap, `超过${passed}人！`);
  }

  /** Counts down to the end of the race, which comes a second after 0. Runs on while the HUD is hidden. */
  ShowEnd(seconds: number): void {
    const { container_end_notice, img_time } = this.owner;
    this.placeName.hide();
    this._remainTime = seconds;
    this.showRemainTime();
    img_time.visible = container_end_notice.visible = true;
    clock.once(SECOND_MS, this, this.countDown);
  }

  UpdateTeamScore(): void {
    const { blueTeam, redTeam } = GlobalUnit.gameManager;
    this.owner.text_blue.text = Math.round(blueTeam);
    this.owner.text_red.text = Math.round(redTeam);
  }

  /** Ends what an earlier race has left running: its end countdown and its boosts. */
  ClearRace(): void {
    clock.stopAll(this);
    this.endBoosts();
  }

  endBoosts(): void {
    for (const boost of this.boosts) boost.reset();
  }

  private readonly countDown = (): void => {
    this._remainTime -= 1;
    if (this._remainTime < 0) {
      this.owner.img_time.visible = false;
      GlobalUnit.gameManager.EndGame();
      return;
    }
    this.showRemainTime();
    clock.once(SECOND_MS, this, this.countDown);
  };

  private showRemainTime(): void {
    this.owner.text_notice_time.value = this._remainTime;
    pop(this.owner.text_notice_time, 1.5, POP_MS);
  }

  // Steering

  /** Starts to steer with the first finger, and captures it. Others only press buttons, or they would fling the racer off. */
  private onDown(touch: Touch): void {
    if (this._isPressed) return;
    touch.capture(this.owner.click_bg);
    this._isPressed = true;
    this.finger = touch.finger;
    this._lastStageX = touch.stageX;
    this.restingFinger = undefined;
    GlobalUnit.mainPlayer.isPressed = true;
    this.owner.img_guide.visible = false;
    this.owner.aniGuide.stop();
  }

  private onMove(touch: Touch): void {
    const { finger, stageX } = touch;
    if (finger === this.restingFinger) this.onDown(touch);
    if (!this._isPressed || finger !== this.finger) return;
    GlobalUnit.mainPlayer.HandleTurn((stageX - this._lastStageX) / this._maxWidth);
    this._lastStageX = stageX;
    this.flight.steer();
  }

  private release({ finger }: Pick<Touch, 'finger'>): void {
    if (finger !== this.finger) return;
    this._isPressed = false;
    if (GlobalUnit.mainPlayer) GlobalUnit.mainPlayer.isPressed = false;
  }

  /** A finger that was set down during the countdown holds the lane from GO on. It steers as soon as it moves. */
  private watchRestingFinger(): void {
    const isDown = fingers.first === this.restingFinger;
    GlobalUnit.mainPlayer.isPressed = isDown;
    if (!isDown) this.restingFinger = undefined;
  }

  /** Shows how to steer, in the first race of each day. */
  private showGuide(): void {
    const { img_guide, aniGuide } = this.owner;
    const { dataManager } = GlobalUnit;
    const weekday = new Date().getDay();
    img_guide.visible = weekday !== dataManager.lastOpenTime;
    if (!img_guide.visible) return;
    aniGuide.play(0, true);
    dataManager.lastOpenTime = weekday;
    dataManager.Save();
  }

  // Place, progress and coins

  private showRank(): void {
    const place = GlobalUnit.mainPlayer.rankCount;
    if (place === this.shownRank) return;
    const { text_rank } = this.owner;
    text_rank.text = `第${Math.round(place)}名`;
    if (place < this.shownRank) pop(text_rank, 1.4, POP_MS);
    this.shownRank = place;
  }

  private showProgress(): void {
    const { progress_front, campion, img_campion_point, img_blue, img_red } = this.owner;
    const { gameManager, mainPlayer } = GlobalUnit;
    const own = this.marginOf(mainPlayer);
    progress_front.right = own;
    const isLeading = mainPlayer.rankCount === 1;
    campion.visible = isLeading;
    img_campion_point.visible = !isLeading;
    campion.right = own - MARKER_MARGIN_UNITS;
    if (isLeading) return;
    const { firstPlayer, isSigleModel } = gameManager;
    img_campion_point.right = this.marginOf(firstPlayer) - MARKER_MARGIN_UNITS;
    if (isSigleModel) return;
    img_blue.visible = firstPlayer.teamId === mainPlayer.teamId;
    img_red.visible = !img_blue.visible;
  }

  /** The width that a racer's progress leaves free at the right end of the bar. */
  private marginOf({ moveDistance }: PlayerCmp): number {
    return this._maxProgressWidth * MathEx.Clamp01(1 - moveDistance / GlobalUnit.roadManager.totalDistance);
  }

  private showCoins(): void {
    this.owner.text_total_coin.text = Math.round(GlobalUnit.dataManager.matchCoin);
  }

  // Boosts

  private createMagnet(): BoostButton {
    return new BoostButton(
      this.owner.btn_magnet,
      {
        pictures: ['game/magnets.png', 'game/magnets_1.png'],
        isActive: () => !GlobalUnit.MagnetManager || GlobalUnit.MagnetManager.isMagnetActive,
        start: () => {
          GlobalUnit.MagnetManager.activateMagnet();
          GlobalUnit.audioManager.PlaySound(Resdefine.audio_magnet, 0);
        },
        timeLeft: () => GlobalUnit.MagnetManager.countDownTime,
        end: () => GlobalUnit.audioManager.StopSound(Resdefine.audio_magnet),
      },
      this.runningSince,
    );
  }

  private createSpeedUp(): BoostButton {
    return new BoostButton(
      this.owner.btn_speedup,
      {
        pictures: ['game/spurt.png', 'game/spurt_1.png'],
        isActive: () => GlobalUnit.mainPlayer.isSuperSpeedUp,
        start: () => GlobalUnit.mainPlayer.SpeedUp(),
        timeLeft: () => GlobalUnit.mainPlayer.curSpeedUpTime,
        end: stopSpeedUpSound,
      },
      this.runningSince,
    );
  }

  /** The start time of the race that the player is in, or null. It distinguishes one race from the next. */
  private readonly runningSince = (): number | null => {
    const { gameManager, mainPlayer } = GlobalUnit;
    return this.visible && !gameManager.isEnd && !mainPlayer.isFinished ? gameManager.startTime : null;
  };
}

const POP_MS = 220;
const BONUS_MS = 500;
const PRAISE_MS = 1500;
const SECOND_MS = 1000;
/** The distance from the end of the progress to a marker's right edge. */
const MARKER_MARGIN_UNITS = 10;
