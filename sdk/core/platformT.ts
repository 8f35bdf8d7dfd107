import { type Camera, clock, files, needed, Picture, type Point3D } from '#engine';
import type { AudioInfo } from '../manager/hall';
import { whenHostHas } from './host';
import { page } from './page';
import { SdkManager } from './sdkManager';
import { loadSubpackage } from './subpackages';

/**
 * The services of the host that games call beside the facade: parts of the game that load later, and the hall's settings.
 */
export const PlatformT = {
  /** Whether the hall's settings have been read. */
  loaded: false,
  /** Makes `geth5Data` answer that everything is off. */
  isGetDataTest: false,
  /** The hall's settings, as they were read or as the game has set them since. What a game changes here stays changed. */
  get audioInfo(): AudioInfo | undefined {
    return latest;
  },
  set audioInfo(settings: AudioInfo | undefined) {
    const before = latest ?? ownAtFirst;
    const all = Object.entries(settings ?? {}) as [keyof AudioInfo, boolean][];
    Object.assign(switched, Object.fromEntries(all.filter(([name, isOn]) => isOn !== before?.[name])));
    latest = settings;
  },

  /** Loads a part of the game on hosts that deliver games in parts; elsewhere everything is loaded already. */
  LoadSubPKG(name: string, progress?: (fraction: number) => void): Promise<void> {
    return loadSubpackage(page.ks ?? page.qg ?? page.wx, name, progress);
  },

  /** Loads several parts without which the game can't go on: if one fails, the player is offered to try again. */
  async needPackages(...names: string[]): Promise<void> {
    await needed(() => Promise.all(names.map((name) => PlatformT.LoadSubPKG(name))).catch(() => null));
  },

  /**
   * Passes the hall's settings to `apply` as soon as the host can give them, but for what the player has switched in the
   * game meanwhile. `apply` doesn't run without a hall, or when the settings have been read before. The first call also says
   * what the game goes by until then.
   *
   *     PlatformT.readHallSettings(({ music, sound, vibrate }) => save.setSwitches(music, sound, vibrate), save.switches);
   */
  readHallSettings(apply: (settings: AudioInfo) => void, own?: AudioInfo): void {
    ownAtFirst ??= own;
    whenHostHas('getStatusInfo', apply, () => {
      void PlatformT.geth5Data((settings) => settings && apply(settings));
    });
  },

  /**
   * Asks for the hall's settings once. The callback gets nothing while the host's scripts are missing, and nothing after
   * the first successful read. Games use `readHallSettings`, which waits for the host.
   */
  async geth5Data(onComplete?: (settings?: AudioInfo) => void): Promise<void> {
    if (PlatformT.isGetDataTest) {
      SdkManager.logInfo('h5-获取大厅信息测试');
      return onComplete?.({ music: false, sound: false, vibrate: false });
    }
    if (PlatformT.loaded) return onComplete?.();
    isAnswerDue = true;
    const settings = await SdkManager.getStatusInfo();
    isAnswerDue = false;
    if (settings) {
      PlatformT.loaded = true;
      latest = { ...settings, ...switched };
    }
    onComplete?.(latest);
    if (!waitToTell) return;
    clearTimeout(waitToTell);
    waitToTell = undefined;
    tellHall();
  },

  /**
   * Tells the hall what the player has switched in the game. All else stays as the hall has it: while the hall still owes its
   * own settings, this waits for them, for 20 seconds at most.
   */
  updateH5Data(music: boolean, sound: boolean, vibrate: boolean): void {
    PlatformT.audioInfo = { music, sound, vibrate };
    whenHostHas('updateStatusInfo', 'settings', () => {
      if (!isAnswerDue) return tellHall();
      clearTimeout(waitToTell);
      waitToTell = setTimeout(tellHall, LONGEST_ANSWER_MS);
    });
  },

  /** A hand that points at something. */
  async handAni(): Promise<Picture | null> {
    const frames = Object.keys((await files.load<object>('res/atlas/sdkRes/sdk/hand.atlas')) ?? {});
    if (!frames.length) return null;
    const hand = new Picture().set({ picture: frames[0] });
    let shown = 0;
    clock.every(200, hand, () => {
      if (hand.destroyed) return clock.stopAll(hand);
      shown += 1;
      hand.picture = frames[shown % frames.length];
    });
    return hand;
  },

  /**
   * The position at which a camera sees a point of the world, in the phone's pixels; points behind it have both signs
   * turned.
   */
  WorldPosToScreen(camera: Camera, position: Point3D): { x: number; y: number } {
    const { x, y, depth } = camera.toClient(position);
    return depth > 0 ? { x, y } : { x: -x, y: -y };
  },
};

/** The game's own settings before the player could switch any. */
let ownAtFirst: AudioInfo | undefined;
/** Holds `PlatformT.audioInfo`. */
let latest: AudioInfo | undefined;
/** Each setting that the player has ever switched in the game, as he has left it. */
const switched: Partial<AudioInfo> = {};

/** Whether the hall still owes the answer to a question for its settings. */
let isAnswerDue = false;
/** Tells the hall if it doesn't answer. The handle is kept then, so that a still later answer corrects what it was told. */
let waitToTell: ReturnType<typeof setTimeout> | undefined;
const LONGEST_ANSWER_MS = 20_000;

function tellHall(): void {
  SdkManager.updateStatusInfo(JSON.stringify(latest));
}
