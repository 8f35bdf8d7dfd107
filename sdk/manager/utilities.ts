import { type Box, type Bytes, files, type Point, Texture, tweens } from '#engine';
import { PlatformFlags } from '../core/definitions';
import { SdkNativeUtils } from '../core/nativeUtils';
import { page } from '../core/page';
import { SdkManager } from '../core/sdkManager';
import { SdkUtils } from '../core/utils';

/** Helpers for games and the SDK's own views: positions, the wobble, loading by address, shell switches. */
export const utilities = {
  httpReg: /https?:\/\//,
  _contacts: {} as Record<string, number | undefined>,
  sceneName: undefined as string | undefined,

  /** The position of a point of a node on the stage, as far as it is given. */
  getWorldPos(node?: Box | null, point?: Partial<Point> | null): Partial<Point> {
    if (!node || !point) return (!node && point) || {};
    const { x, y } = node.toStage({ x: Number(point.x) || 0, y: Number(point.y) || 0 });
    return { ...(isGiven(point.x) && { x }), ...(isGiven(point.y) && { y }) };
  },

  getScreenPos: (_node?: Box, _point?: Point): Partial<Point> => ({}),
  getLocalPos: (_node?: Box, _point?: Point): Partial<Point> => ({}),
  isInScene: (_node?: Box): boolean => true,
  getScreenshot: (): null => null,

  /** Shakes a node to catch the eye, again and again with `delay` seconds between, for as long as it exists. */
  wobbleAni(node: Box, delay = 3): void {
    const angles = [15, 10, 5].flatMap((angle) => [-angle, 0, angle]);
    const turn = (step: number) => {
      if (step <= angles.length) tweens.to(node, { rotation: angles[step] ?? 0 }, 30, { done: () => turn(step + 1) });
      else SdkUtils.scheduleOnce(() => node.destroyed || turn(0), delay);
    };
    turn(0);
  },

  /** Loads a file or a picture from the web; null when it can't be loaded. */
  async loadUrl<Kind = unknown>(url: string, type?: new (resource: unknown) => Kind): Promise<Kind | null> {
    const loaded = await files.load<Kind>(url);
    const isRemotePicture =
      loaded instanceof Uint8Array && SdkManager.httpReg.test(url.slice(0, 8)) && url.includes('.');
    const picture = isRemotePicture ? await pictureOf(new Blob([loaded as Bytes])) : null;
    const resource = (picture as Kind | null) ?? loaded;
    return resource && type && !(resource instanceof type) ? new type(resource) : resource;
  },

  /** Whether this touch counts as a false contact: every `fContacts`-th does. */
  addFlaseContacts(key = ''): boolean {
    if (!(SdkManager.fContacts > 0)) return false;
    const count = (SdkManager._contacts[key] ?? 0) + 1;
    const isFalse = count >= SdkManager.fContacts;
    SdkManager._contacts[key] = isFalse ? 0 : count;
    return isFalse;
  },

  // Switches of a native shell; without one they are off, 0 and empty

  nativeIsOpen(key: string): boolean {
    SdkManager.logInfo(`======== native isopen key = ${key}`);
    return Number.parseInt(`${askShell('getValue2', key)}`, 10) === 1;
  },

  nativeIsOpenInt(key: string): number {
    const value = askShellLogged('isOpenInt', 'getValue2', key);
    return Number.parseInt(`${value ?? 0}`, 10);
  },

  nativeIsOpenString(key: string): string {
    return String(askShellLogged('isOpenString', 'getStringValue', key) ?? '');
  },

  setSceneName(sceneName = 'main'): void {
    SdkManager.logInfo('进入场景', sceneName);
    SdkManager.sceneName = sceneName;
  },

  /** Asks the short-video host to offer the game as a favourite. */
  showFavoriteGuide(type = 'customize'): void {
    if (!SdkManager.isPlatform(PlatformFlags.tt)) return;
    page.tt?.showFavoriteGuide?.({
      type,
      success: ({ isFavorited }) => console.log('isFavorited', isFavorited),
      fail: () => console.log('自定义弹窗展示失败'),
    });
  },
};

function isGiven(coordinate: unknown): boolean {
  return !Number.isNaN(Number(coordinate));
}

async function pictureOf(bytes: Blob): Promise<Texture | null> {
  const bitmap = await createImageBitmap(bytes, { premultiplyAlpha: 'premultiply' }).catch(() => null);
  return bitmap && Texture.from(bitmap);
}

function askShellLogged(name: string, method: string, key: string): unknown {
  SdkManager.logInfo(`======== native isopen key = ${key}`);
  const value = askShell(method, key);
  SdkManager.logInfo(`======== native ${name} key = ${key}`, '========= value:', value);
  return value;
}

function askShell(method: string, key: string): unknown {
  if (SdkManager.isIos) return SdkNativeUtils.callStaticMethod('MyManager', `${method}:`, key);
  if (SdkManager.isAndroid) return SdkNativeUtils.callStaticMethod('com/util/JsUtil', method, key);
  return undefined;
}
