import { Box, clock, MathUtils, onStageResize, Puppet, pop, Script, stage } from '#engine';
import { endWheel, SpotKind } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { WinLayout } from '../layouts';
import { showMugshots } from './mugshots';
import { armTrophy, rateTrophy } from './trophy';

/** The win panel: pays for the level, multiplied by the wheel for a video, and leads to the next one. */
export class PanelWin extends Script<WinLayout> {
  declare owner: WinLayout;

  doubleValue = WIN_GOLD;
  /** Whether the wheel still needs its options. */
  isFirst = true;

  onAwake(): void {
    PanelManager.winUI = this;
    visit.offersSignIn = true;
    SoundPlayer.playSound('Win');
    this.showTrophy();
    showMugshots(this.owner.caught, SceneWorld.levelManager?.faces ?? []);
    this.owner.record.text = SceneWorld.levelManager?.score.summary ?? '';
    VessikSdk.onGameSuccess();
    SdkUtil.ShowChaPing();
    SdkUtil.ShowBanner();
    UserDataStore.setUserData('activeLevel', UserDataStore.getUserData('activeLevel') + 1);
    UserDataStore.saveData();
    SceneWorld.loadAhead();
    this.owner.prizeLable.text = this.owner.goldLable.text = this.doubleValue;
    VessikSdk.showSpot(SpotKind.result);
    pop(this.owner.record, 0, SCORE_POP_MS, { delay: SCORE_DELAY_MS });
  }

  onEnable(): void {
    const wheel = this.owner.endWheel.getScript(endWheel);
    void wheel?.initEndDuobei(this.isFirst ? this.wheelOptions() : undefined);
    this.isFirst = false;
  }

  onDestroy(): void {
    clock.stopAll(this);
    if (PanelManager.winUI === this) PanelManager.winUI = null;
  }

  private wheelOptions(): Parameters<endWheel['initEndDuobei']>[0] {
    const { doubleValue } = this;
    return {
      updateRate: (rate) => (this.owner.goldLable.text = doubleValue * rate),
      onDuobeilingquComplete: (rate) => this.claim(doubleValue * rate),
      onPutonglingquComplete: () => {
        SoundPlayer.playSound('Btn'); // the wheel plays it, too
        this.claim(doubleValue);
      },
      btnSoundFun: () => SoundPlayer.playSound('Btn'),
    };
  }

  private showTrophy(): void {
    const { longgu, WinImg } = this.owner;
    const puppet = longgu.add(new Puppet().set({ puppet: 'res/longGu/win.sk' }));
    puppet.play('win_01', true);
    const stars = SceneWorld.levelManager?.score.stars ?? 3;
    const { name } = UserDataStore.getUserData('shopData')[visit.rifleNumber];
    const adapt = () => armTrophy(puppet, name) && rateTrophy(puppet, stars) && clock.stop(this, adapt);
    clock.everyFrames(1, this, adapt);
    adapt(); // the file has been loaded, unless the network is slow
    onStageResize(this.owner, () => {
      this.spread();
      puppet.set({ x: this.owner.width / 2, y: WinImg.y + TROPHY_BELOW_TITLE_UNITS });
    });
  }

  /** Fits the panel to the height of the stage: a higher one has a larger wheel, and more room above it. */
  private spread(): void {
    const { caught, WinImg, record, prize, endWheel: wheel, offer } = this.owner;
    const range = HIGH_STAGE_HEIGHT_UNITS - LOWEST_STAGE_HEIGHT_UNITS;
    const room = MathUtils.clamp((stage.height - LOWEST_STAGE_HEIGHT_UNITS) / range, 0, 1);
    const between = (low: number, high: number) => MathUtils.lerp(low, high, room);
    caught.centerY = between(-548, -660);
    WinImg.centerY = between(-440, -545);
    record.centerY = between(-352, -452);
    prize.centerY = between(30, -42);
    wheel.set({ centerY: between(318, 396) }).scale(between(1.15, 1.5));
    const caption = wheel.getChild('checkBox', Box);
    caption.scale(between(1.25, 1)); // or it would be too small to read
    caption.x = (wheel.width - caption.width * caption.scaleX) / 2;
    offer.set({ centerX: between(236, 267), centerY: between(392, 495) });
  }

  private claim(gold: number): void {
    UserDataStore.addGold(gold);
    PanelManager.gameUI?.refreshGoldUI();
    this.leave();
  }

  private leave(): void {
    if (!this.live) return;
    this.owner.destroy();
    PanelManager.gameUI?.owner.destroy();
    PanelManager.gameUI = null;
    void PanelManager.ShowUIPanel('GameRun', false);
  }
}

export const WIN_GOLD = 200;
/** The time until the score appears, by which the portraits have been struck out. */
const SCORE_DELAY_MS = 900;
const SCORE_POP_MS = 420;
const LOWEST_STAGE_HEIGHT_UNITS = 1280;
/** The height of a stage on which everything has its full size. */
const HIGH_STAGE_HEIGHT_UNITS = 1560;
const TROPHY_BELOW_TITLE_UNITS = 310;
