/*
 * The runner with its own adapters for OPPO and vivo, which no delivered page has. Choose one of these hosts in the hall,
 * then open `/#runner-hosts`.
 */
import { page } from '#sdk';
import '../../main';
import { GameSceneName as Name } from '../../script/Game/sceneNames';
import { Init } from '../../script/Game/Views/init';
import { VynOPPO, VynVIVO } from '../../vyn/hosts/hosts';
import type { ADData, ShortcutData } from '../../vyn/hosts/quickGame/data';
import { InitPlatForm } from '../../vyn/platform';
import { showTips } from '../../vyn/tips';

/**
 * Has to be read before the method is replaced. Read afterwards, it would be the replacement,
 * which would call itself without end.
 */
const { vynOnAwake } = Init.prototype;
// A plain function and not an arrow, so that `this` is the Init on which it is called. It takes
// effect for instances whose vynOnAwake has not yet run.
Init.prototype.vynOnAwake = function (this: Init) {
  vynOnAwake.call(this); // finds out the host
  new InitPlatForm(undefined, new VynOPPO.Init(ads('oppo'), shortcut), new VynVIVO.Init(ads('vivo'), shortcut));
};

/**
 * Reads the ids from the page. If the page has none for this host, the lists are undefined and the
 * settings are still built.
 */
function ads(host: string): ADData {
  const { bid, awardid, spoid, boxPort } = page.VessikAd?.[host] ?? {};
  // Uses the first id of a list under both names: ['a', 'b'] gives 'a' twice. A missing list
  // counts as empty and gives undefined for both.
  const unit = ([id]: string[] = []) => ({ adUnitId: id, posId: id });
  const style = { width: 400, height: 200, centerX: 0, top: 120 };
  const nativeViewArr = [{ type: VynOPPO.EmADNativeType.banner, showScenes: [Name.Victory, Name.Defeated], style }];
  const btnStyle = { skin: 'sdkRes/sdk/Shortcut/sliderIcon2.png', right: 10, top: 90 };
  return {
    delayTime: 1,
    banner: { ...unit(bid), style: {}, showScenes: [Name.Start] },
    native: { ...unit(['native']), updateTime: 30_000, intervalTime: 2000, nativeViewArr },
    video: unit(awardid),
    insert: { ...unit(spoid), showCloseScenes: [Name.Skin] },
    gamePortal: { ...unit(boxPort), showScene: [{ sceneName: Name.Start, btnStyle }] },
  };
}

const shortcut: ShortcutData = {
  isShow: true,
  sceneName: Name.Start,
  btnStyle: { skin: 'sdkRes/sdk/shortcut.png', right: 0, top: 190 },
  rewardCb: () => showTips('桌面奖励'),
};
