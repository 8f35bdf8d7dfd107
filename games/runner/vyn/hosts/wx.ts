import { adapters, EmType, type } from '../platform';
import { playMusic, stopMusic } from '../sound';
import { showTips } from '../tips';
import { _AD } from './chat/ads';
import { type ADData, EmADVideoModel } from './chat/data';
import { host } from './chat/runtime';
import { _System, type SystemData } from './chat/system';

export { _AD, _System, EmADVideoModel };

export let Login: _Login | undefined;
export let AD: _AD | undefined;
export let System: _System | undefined;

/** Sets up the adapter of the chat app. Does nothing at another host. */
export class Init {
  constructor(data: { AD: ADData; systemData: SystemData }) {
    if (type !== EmType.WeChat) return;
    Login = new _Login();
    AD = new _AD(data.AD, (watchCompelet) => System?.share(watchCompelet));
    System = new _System(data.systemData);
    adapters[type] = { AD, System };
  }
}

/** Detects that the player leaves the game and comes back. */
export class _Login {
  offlineTime?: number;

  constructor() {
    host.wx?.onHide(() => this.leave());
    host.wx?.onShow(() => this.comeBack());
  }

  private leave(): void {
    stopMusic();
    this.offlineTime = Date.now();
    console.log('----- 切入后台， 离线时间', this.offlineTime);
  }

  private comeBack(): void {
    playMusic();
    console.log('----- 切入前台');
    const hasShared = this.offlineTime !== undefined && Date.now() - this.offlineTime >= SHARING_MS;
    if (!hasShared || AD?.video.model !== EmADVideoModel.share) return;
    const reward = AD.video.watchguideCompeletCb;
    AD.video.watchguideCompeletCb = undefined;
    reward?.();
    showTips('分享成功!');
  }
}

/** The time away from the game that counts as sharing it. */
const SHARING_MS = 1500;
