import { Box, Confetti, pop, type Touch } from '#engine';
import { endWheel, SpotKind } from '#sdk';
import { ADConfig } from '../ads/adConfig';
import { gSdk } from '../ads/gSdk';
import type { NativeData } from '../ads/sdkBase';
import { watchVideo } from '../ads/watchVideo';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { FULL_STAR, MOST_STARS, praiseFor } from '../core/praise';
import { DIAMONDS_PER_STAR, LOST_LEVEL_DIAMONDS } from '../core/rewards';
import { SceneManager } from '../core/sceneManager';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import { UIManager } from '../core/uiManager';
import type { ResultLayout } from '../layouts';
import { FULL_SCREEN_AD_CLOSE } from './afterLevel';
import { type ResultHost, resultHost } from './resultHosts';

/** The result screen: diamonds with a multiplier wheel after a win, another try or a skip after a loss. */
export class ResultDialog extends Screen<ResultLayout> {
  /** The reward before it is multiplied. */
  gold = 0;
  /** Whether the level was won. */
  gameresult = false;
  /** The native advertisement that vivo shows on this screen. */
  VivoNativeData: NativeData | null = null;
  /** The regular level that was played, from 0. */
  private level = 0;
  /** Whether the screen is being left. Only the first tap on an exit counts. */
  private isLeaving = false;
  private host: ResultHost = {};

  onAwake(): void {
    const game = GameManager.getIns();
    this.level = game.realLevel;
    this.gameresult = game.score >= 1;
    this.gold = this.gameresult ? DIAMONDS_PER_STAR * game.score : LOST_LEVEL_DIAMONDS;
    if (this.gameresult) this.showWin();
    else this.showLoss();
    game.specialLevel = 0;
    game.isTrail = false;
    this.placeNodes();
    for (const button of [this.owner.btnSkip, this.owner.btnRestart]) button.on('click', this, this.onClick);
    VessikSdk.showSpot(SpotKind.result);
  }

  onEnable(): void {
    this.host = resultHost();
    this.host.enable?.(this);
  }

  onDisable(): void {
    this.host.disable?.();
  }

  private showLoss(): void {
    const { txtAward, ImgTitle, endWheel, light, headline, stars, plainReward } = this.owner;
    VessikSdk.onGameFail();
    txtAward.text = `+${this.gold}`;
    ImgTitle.picture = 'main/end-02.png';
    SoundManager.getIns().playSound(SoundManager.FAIL);
    endWheel.visible = light.visible = headline.visible = stars.visible = false;
    plainReward.visible = false;
  }

  private showWin(): void {
    const { txtAward, ImgTitle, iconImg, btnRestart, btnSkip, coinLayer } = this.owner;
    const { score, specialLevel } = GameManager.getIns();
    VessikSdk.onGameSuccess();
    txtAward.text = `+${this.gold}`;
    ImgTitle.picture = 'main/end-01.png';
    SoundManager.getIns().playSound(SoundManager.SUCCESS);
    this.praise(score);
    if (!specialLevel) this.recordStars(score); // stored with the next write, normally that of the diamonds
    for (const node of [iconImg, btnRestart, btnSkip, coinLayer]) node.visible = false;
    this.startWheel();
  }

  /** Shows the stars, with a headline and confetti that depend on their number. */
  private praise(score: number): void {
    const { headline, star1, star2, star3, confetti, light } = this.owner;
    const praise = praiseFor(score);
    headline.text = praise.headline;
    for (const star of [star1, star2, star3].slice(0, score)) star.picture = FULL_STAR;
    confetti.addScript(Confetti).fountain(praise.paper);
    light.visible = praise.paper > 0;
  }

  /**
   * Starts the wheel by its fields. `initEndDuobei` would let the SDK choose the button; here the box is ticked, and the plain
   * button covers the one for a video.
   */
  private startWheel(): void {
    const node = this.owner.endWheel;
    node.visible = true;
    node.getChild('checkBox/checkMark', Box).visible = true;
    this.pricePlainClaim(node.getChild('btn_putonglingqu', Box));
    const wheel = node.getScript(endWheel);
    if (!wheel) return;
    wheel.btnSoundFun = () => SoundManager.getIns().playSound(SoundManager.BTN);
    wheel.coinNum = this.gold;
    wheel.onDuobeilingquComplete = (rate) => this.takeReward(rate);
    wheel.onPutonglingquComplete = () => this.GameContinue();
  }

  /** Shows the plain reward below its button, since the wheel shows only what a video brings. */
  private pricePlainClaim(button: Box): void {
    const { plainReward } = this.owner;
    const { amount } = plainReward;
    amount.text = `+${this.gold}`;
    button.add(plainReward).set({ x: (button.width - amount.x - amount.textWidth) / 2, y: button.height + 12 });
  }

  private placeNodes(): void {
    const { coinLayer, btnSkip, btnRestart, ImgTitle, spGold } = this.owner;
    coinLayer.y = 824;
    btnSkip.set({ y: 895, picture: this.gameresult ? 'modify/over_btn_01.png' : 'modify/btn.png' });
    btnRestart.y = 1037;
    ImgTitle.y += 25;
    spGold.y += 60;
    if (gSdk.isQQ) btnSkip.picture = this.gameresult ? 'main/end-28.png' : 'main/end-05.png';
  }

  private recordStars(stars: number): void {
    GameManager.getIns().gameInfo.completeness[this.level] = stars;
  }

  private onClick({ currentTarget }: Touch): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === this.owner.btnSkip) this.onSkip();
    else this.GameContinue();
  }

  /** Skips the lost level for a video. One that ends after the screen has closed still counts. */
  private onSkip(): void {
    watchVideo(this.owner, '观看完整视频才能获得钻石', () => {
      this.recordStars(MOST_STARS);
      GameManager.getIns().setStorage();
      if (this.isLeaving) return;
      this.isLeaving = true;
      this.close();
      EventManager.getIns().emit(EventManager.EVENT_INIT, null);
    });
  }

  /** Takes the plain reward. A lost level starts again. */
  private GameContinue(): void {
    if (this.isLeaving) return;
    if (this.gameresult) {
      pop(this.owner.plainReward, POP_FACTOR, POP_MS);
      this.takeReward(1);
    } else this.takeReward(1, this.level + 1);
    this.host.goOn?.();
  }

  /** Pays the reward, and goes on with a level, or with the first unfinished one. */
  private takeReward(goldmulty = 1, level?: number): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const { owner } = this;
    const start = owner.fromStage(owner.coinLayer.toStage(DIAMONDS_START_UNITS));
    Helper.getIns().updateGold(this.gold * goldmulty, start, owner, () => this.leave(level));
  }

  private leave(level?: number): void {
    const goOn = () => EventManager.getIns().emit(EventManager.EVENT_INIT, level);
    const showsPromo = gSdk.isWX && ADConfig.isAfterGameAccount();
    if (showsPromo) {
      stage.once(FULL_SCREEN_AD_CLOSE, null, goOn);
      SceneManager.inst.openScene(UIManager.FULLAD1, false);
    }
    this.close();
    if (showsPromo) gSdk.sdk.hideBanner();
    else goOn();
  }
}

/** The point at which the diamonds start, on the layer with the reward of a lost level. */
const DIAMONDS_START_UNITS = { x: 271, y: 25 };
const POP_FACTOR = 1.5;
const POP_MS = 350;
