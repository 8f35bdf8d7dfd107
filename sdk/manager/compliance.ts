import { type Box, createLayout, loadLayout, needed, onStageResize, Picture, type Point, storage } from '#engine';
import settings from '#settings';
import { ageOf } from '../core/ages';
import { SdkCache } from '../core/cache';
import { send } from '../core/http';
import { SdkNativeUtils } from '../core/nativeUtils';
import { SdkManager } from '../core/sdkManager';
import { isRecord, parse } from '../core/values';
import { createWidget, scriptOf, widgets } from '../core/widgets';
import { layouts } from '../layouts';

/** The compliance views: consent, agreements, age rating, real-name check. In the hall, the app itself shows most of it. */
export const compliance = {
  /**
   * Asks for consent, once on this phone, and then runs the real-name check. The start waits for the answer: while the panel
   * can't be loaded, the player is offered to try again.
   */
  async showYinsixieyi(resolve: () => void = () => {}): Promise<void> {
    const next = () => SdkManager.Verified(resolve);
    if (SdkCache.getItem(null, 1, 'Tamber_needShowOk') === 0) return next();
    const open = () => openOnRoot('sdkPref/privacy/privacyPanel.json', PANEL, { okCallBack: next });
    await needed(async () => (await open()) || null);
  },

  /** Runs the real-name check where it is required; `resolve` runs when the player may go on. */
  async Verified(resolve: () => void = () => {}): Promise<void> {
    const hasPassed = SdkCache.getItem(null, false, 'Tamber_ageAppropriateOk');
    if (hasPassed) SdkManager.logInfo('已经通过实名认证');
    if (hasPassed || !SdkManager.isVerified || SdkManager.isWebsub) return resolve();
    if (await isKnownToServer()) return resolve();
    const form = createLayout(await needed(() => loadLayout(layouts.verifiedPre))); // the player can't go on without it
    if (!widgets.realName) return resolve();
    widgets.realName.callback = () => {
      storage.set('Tamber_ageAppropriateOk', 'true');
      resolve();
    };
    SdkManager.sdkRoot.add(form);
  },

  /** Hangs the badge with the lowest age on a node; it opens a notice. */
  showAge(place?: { node?: Box; size?: { width: number; height: number } }): void {
    if (isWithoutNotices() || !place?.node || place.node.find(AGE_BADGE)) return;
    if (SdkManager.ageAppropriate === 0) SdkManager.logInfo('服务器关闭适龄显示');
    const age = ageOf(SdkManager.ageAppropriate);
    if (!age) return;
    const picture = `sdkRes/privacy/ageAppropriate/age${age}.png`;
    const badge = new Picture().set({ name: AGE_BADGE, picture, ...place.size, anchorX: 0.5, anchorY: 0.5 });
    badge.on('click', badge, () => openOnRoot('sdkPref/privacy/Tamber_ageAppropriate.json', NOTICE));
    place.node.add(badge);
  },

  /** Adds a button for the privacy policy (0) or the user agreement (1). */
  showUserAgreementSp(place: { node?: Box; vec?: Partial<Point> } = {}, type = 0): void {
    if (isWithoutNotices() || !SdkManager.protocol_display) return;
    const picture = `sdkRes/privacy/xy/${type === 0 ? 'ysxy' : 'yhxy'}.png`;
    const size = { width: 63.7, height: 70, anchorX: 0.5, anchorY: 0.5 };
    const button = new Picture().set({ picture, ...size, x: place.vec?.x ?? 0, y: place.vec?.y ?? 0 });
    button.on('click', button, () => SdkManager.AddPricyView(type));
    (place.node ?? SdkManager.sdkRoot).add(button);
  },

  /** Makes a button of the game open a document, or hides it where there is none to show. */
  showUserAgreementWithNode(button: Box, type: number): void {
    if (isWithoutNotices() || !SdkManager.protocol_display) {
      button.visible = false;
      button.scale(0);
    } else {
      button.on('click', button, () => SdkManager.AddPricyView(type));
    }
  },

  /** Opens the privacy policy (0) or the user agreement (1). */
  AddPricyView(type: number): void {
    if (SdkNativeUtils.isNative && SdkNativeUtils.isIOS) {
      SdkNativeUtils.callStaticMethod('MyManager', 'OpenYinsiOrUser:type:', 1, type);
    } else if (SdkNativeUtils.isNative && SdkNativeUtils.isAndroid) {
      SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'startProtocol', `${1 - type}`);
    } else {
      void openOnRoot('sdkPref/privacy/xieyiView.json', 'SDK/res/privacy/xieyiView', { type });
    }
  },

  /** Puts the registration of the game at the bottom of a node. */
  async showFastISBN(parent: Box): Promise<void> {
    const notice = await createWidget('sdkPref/privacy/fastISBN.json');
    if (!notice) return;
    notice.name = 'fastISBN';
    parent.add(notice);
    onStageResize(notice, () => notice.set({ x: (parent.width - notice.width) / 2, y: parent.height - notice.height }));
  },

  /** Adds the button that leads back to the hall. */
  async showH5ReturnBtn(node?: Box): Promise<void> {
    const button = node && (await createWidget(layouts.fastWebSubReturnBtn));
    if (button) node.add(button);
  },
};

const PANEL = 'SDK/res/privacy/privacyPanel';
const NOTICE = 'SDK/res/privacy/Tamber_AgeAppropriate';
const AGE_BADGE = 'Tamber_shiling';

function isWithoutNotices(): boolean {
  return !SdkManager._inited || SdkManager.isPure || SdkManager.isWebsub;
}

/** Opens a view over the game, if it can be loaded; one without its script would never close, and stays away. */
async function openOnRoot(path: string, scriptName: string, fields: object = {}): Promise<boolean> {
  const view = await createWidget(path);
  const script = view && scriptOf(view, scriptName);
  if (!script) return false;
  Object.assign(script, fields);
  SdkManager.sdkRoot.add(view);
  return true;
}

/** Whether the server knows who the player is. If it doesn't answer, that counts as a yes, until the next start. */
async function isKnownToServer(): Promise<boolean> {
  if (!settings.logServer) return true;
  const address = `${settings.logServer}/app/antiAddiction/authenticationQuery?uuid=${SdkManager.getOpenIdUuid()}`;
  const { end, body } = await send('GET', address, { timeout: 10_000 });
  const reply = end === 'good' ? parse(body) : undefined;
  if (!isRecord(reply)) return true;
  const status = isRecord(reply.data) ? reply.data.authenticationStatus : undefined;
  return ['0', '1'].includes(`${status}`);
}
