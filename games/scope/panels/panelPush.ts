import { onStageResize, Puppet, Script } from '#engine';
import { FastCheckBox, RepeatableClaim } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { RIFLES } from '../core/rifles';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { PushLayout } from '../layouts';
import { Showcase } from './showcase';

/** The trial offer: lends another rifle for this level. However it closes, the level goes on. */
export class PanelPush extends Script<PushLayout> {
  declare owner: PushLayout;

  /** The `playerId` of the offered rifle. */
  tuisongId = 0;
  /** The name of the offered rifle's model. */
  tuiSongName = '';

  private showcase!: Showcase;
  private readonly offer = new RepeatableClaim();

  onAwake(): void {
    PanelManager.pushTwoUI = this;
    this.showGlitter();
    this.chooseRifle();
    const { closeButton, adButton, fastCheckBox, isShow } = this.owner;
    this.showcase = new Showcase(isShow);
    this.showcase.show(this.tuiSongName);
    this.owner.rifleName.text = RIFLES[this.tuisongId].title;
    closeButton.on('click', this, this.close);
    adButton.on('click', this, this.watch);
    VessikSdk.showSpot();
    fastCheckBox.getScript(FastCheckBox)?.init(
      () => this.watch(),
      () => this.close(),
    );
  }

  onDestroy(): void {
    if (PanelManager.pushTwoUI === this) PanelManager.pushTwoUI = null;
    SceneWorld.levelManager?.pushEnd();
  }

  uiUpdate(): void {
    this.showcase.turn();
  }

  private showGlitter(): void {
    const puppet = this.owner.longgu.add(new Puppet().set({ puppet: 'res/longGu/tuisong.sk' }));
    puppet.play('tuisong', true);
    onStageResize(this.owner, () => puppet.set({ x: this.owner.width / 2, y: GLITTER_Y_UNITS }));
  }

  /** Picks any rifle but the one in use, whether it is owned or not. */
  private chooseRifle(): void {
    const rifles = UserDataStore.getUserData('shopData');
    this.tuisongId = SceneWorld.RandomInt(0, rifles.length - 1);
    if (this.tuisongId === visit.rifleNumber) this.tuisongId = (this.tuisongId + 1) % rifles.length;
    this.tuiSongName = rifles.find(({ playerId }) => playerId === this.tuisongId)?.name ?? '';
  }

  /** Lends the rifle for a video, unless that ends after the offer has closed: the trial is for this level only. */
  private watch(): void {
    SoundPlayer.playSound('Btn');
    SdkUtil.TDEvent('视频点击推送换武器');
    this.offer.watchVideo(() => {
      SdkUtil.TDEvent('视频完成推送换武器');
      if (!this.live) return;
      visit.rifleNumber = this.tuisongId;
      SceneWorld.levelManager?.resetShopData();
      this.owner.destroy();
    });
  }

  private close(): void {
    if (!this.live) return;
    SoundPlayer.playSound('Btn');
    this.owner.destroy();
  }
}

const GLITTER_Y_UNITS = 640;
