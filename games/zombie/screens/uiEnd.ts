import { Confetti, clock, countUp } from '#engine';
import { Claim, RewardCheckBox, SpotKind } from '#sdk';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { Switch } from '../framework/plimsyADPlugin';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { KILL_GOLD } from '../framework/prices';
import type { EndLayout } from '../layouts';
import { advice } from './advice';
import { packagePicture } from './packagePicture';
import { openInsert, uiOverlay } from './uiOverlay';

/** The end screen: pays the reward of a battle. For a video, it multiplies that by what a swinging needle points at. */
export class uiEnd extends uiOverlay<EndLayout> {
  /** 1: the needle turns towards 90 degrees, 0: towards -90. */
  direction = 1;
  /** The degrees that the needle turns in a frame. */
  angel = 3;
  isPauseAni = false;
  /** The factor that the needle points at, 2 to 5. */
  rate = 2;
  /** The plain reward, which the wheel multiplies. */
  coinNum = 150;
  killCoin = KILL_GOLD;
  /** Whether the battle was won. */
  success = false;

  private claim = new Claim();
  private choice!: RewardCheckBox;
  private confetti!: Confetti;

  override onFinished(): void {
    const { _view: view } = this;
    this.lower();
    this.bind(view.btn_duobeilingqu, this.onDuobeilingqu);
    this.bind(view.btn_lingqu, this.onDuobeilingqu);
    this.bind(view.btn_putonglingqu, this.onPutonglingqu);
    const { checkBox, checkMark, btn_lingqu, btn_putonglingqu, video } = view;
    const nodes = { checkBox, checkMark, video: btn_lingqu, plain: btn_putonglingqu, videoMark: video };
    this.choice = new RewardCheckBox(nodes, 'video');
    this.confetti = view.confetti.addScript(Confetti);
    clock.everyFrames(1, this, this.startWheelAni);
  }

  onOpenEnd(success: boolean): void {
    const { _view: view } = this;
    VessikSdk.showSpot(SpotKind.result);
    this.success = success;
    PlimsyTools.playSound(success ? 'win' : 'LoseBattle');
    view.loader.picture = packagePicture(success ? 'Ui_Success' : 'Ui_Fail');
    if (success) {
      plugins.data.updateLevel(PlayerData.Level);
      VessikSdk.onGameSuccess();
    } else VessikSdk.onGameFail();
    view.killNum.text = String(GameData.killZombie);
    countUp(view.plainNum, GameData.killZombie * this.killCoin, COUNT_MS);
    view.time.text = PlimsyTools.getTimeString(GameData.SurviveTime);
    openInsert(Switch.endDelay);
    this.initWheel();
    plugins.data.updateGold(this.coinNum); // stored with the level: a player who closes the game here loses nothing
    view.light.visible = success; // a defeat doesn't shine
    view.tip.text = success ? '' : advice();
    this.raise(view.open);
    if (success) this.confetti.fountain();
  }

  private initWheel(): void {
    this.claim = new Claim();
    this.isPauseAni = false;
    this.ShowCheckBox();
    this.coinNum = GameData.killZombie * this.killCoin;
  }

  private ShowCheckBox(): void {
    this.choice.show();
  }

  /** Called in every frame, also while the screen is hidden. */
  private startWheelAni = (): void => {
    if (this.isPauseAni) return;
    const { pointer } = this._view;
    const next = pointer.rotation + (this.direction === 1 ? this.angel : -this.angel);
    if (next >= 90) this.direction = 0;
    if (next <= -90) this.direction = 1;
    pointer.rotation = Math.max(-90, Math.min(next, 90));
    this.updateGoldbar(Math.min(Math.floor((pointer.rotation + 90) / 45) + 2, 5));
  };

  private updateGoldbar(rate: number): void {
    this.rate = rate;
    this._view.itemNum.text = `+${this.coinNum * rate}`;
  }

  private onDuobeilingqu(): void {
    const { claim, rate } = this;
    if (!claim.isOpen) return;
    this.isPauseAni = true;
    PlimsyTools.playBtnSound();
    const resume = () => {
      if (claim === this.claim) this.isPauseAni = false;
    };
    claim.watchVideo(() => this.onCloseEnd(rate), resume);
  }

  private onPutonglingqu(): void {
    this.claim.take(() => {
      this.isPauseAni = true;
      PlimsyTools.playBtnSound();
      const isFirstLevel = PlayerData.Level === (this.success ? 2 : 1);
      this.onCloseEnd(1, isFirstLevel);
    });
  }

  /** Pays the rest of a multiplied reward, and returns to the home screen. */
  private onCloseEnd(rate: number, opensShop = false): void {
    plugins.data.updateGold(this.coinNum * (rate - 1));
    this.lower();
    plugins.ui.uiGameEndToHome();
    if (opensShop) plugins.ui.uiOpenShop();
    plugins.game.restart();
  }
}

/** The time for which the plain reward counts up. */
const COUNT_MS = 700;
