import { Script } from '#engine';
import { Claim } from '#sdk';
import { payFreeGold } from '../core/freeGold';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import type { ShopTipsLayout } from '../layouts';

/** The gold offer: pays gold for a video to a player who hasn't enough for a rifle. */
export class PanelShopTips extends Script<ShopTipsLayout> {
  declare owner: ShopTipsLayout;

  onAwake(): void {
    this.owner.fanhuiBut.on('down', this, this.close);
    this.owner.addBut.on('down', this, this.watch);
  }

  private close(): void {
    SoundPlayer.playSound('Btn');
    this.owner.destroy();
  }

  /** Starts the video and closes at once. The gold comes when the video has been watched. */
  private watch(): void {
    SdkUtil.TDEvent('金币视频点击');
    this.close();
    new Claim().watchVideo(payFreeGold);
  }
}
