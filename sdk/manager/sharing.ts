/*
 * Passes requests for dialogs, recording, sharing and jumps on to the host's adapter, and adds the
 * widgets some of them need. Screen recording is the part with state: start, pause, resume and
 * stop each check the current state, set the next one through `luPingSt` and then call the
 * adapter. Calls that don't fit the state are ignored.
 */
import { Box, type Point } from '#engine';
import { DotManager } from '../core/dotManager';
import { SdkManager } from '../core/sdkManager';
import { createWidget, scriptOf } from '../core/widgets';

/** The host's dialogs, screen recording, sharing, and the way to other games. Most hosts have only some of it. */
export const sharing = {
  /** 0: nothing is recorded, 1: it records, 2: it pauses. */
  _luPingSt: 0,
  _luPingBtn: null as RecordingButton | null,
  /** Runs when the host has ended the recording. */
  _onLuPingStop: (() => {}) as () => void,

  showModal(options: ModalOptions = {}): void {
    const success = (result?: { confirm?: boolean; cancel?: boolean }) => {
      if (result?.confirm) options.confirm?.();
      if (result?.cancel) options.cancel?.();
    };
    // The options come last, so a `success` among them would replace the handler above.
    SdkManager.sdk.showModal({ success, ...options });
  },

  showLoading(title = ''): void {
    SdkManager.sdk.showLoading({ title });
  },

  hideLoading(): void {
    SdkManager.sdk.hideLoading();
  },

  /** Lays the chat app's button for its game club over a node of the game. */
  showForum(target: Box | object): void {
    // A node is measured and turned into a position and size; any other object goes to the adapter
    // as it is.
    if (SdkManager.isWx) SdkManager.sdk.showForum(target instanceof Box ? buttonOver(target) : target);
  },

  closeForum(): void {
    SdkManager.sdk.closeForum();
  },

  /** Adds a button that records the screen, on the host that can. */
  async addLuPingBtn({ node, vec, isWhite }: RecordingPlace = {}): Promise<void> {
    const button = SdkManager.isTt && (await createWidget('sdkPref/sdk/LuPingBtn.json'));
    if (!button) return;
    (node ?? SdkManager.sdkRoot).add(button);
    // A missing coordinate counts as 0, while without `vec` the button stays where its layout puts
    // it.
    if (vec) button.set({ x: vec.x ?? 0, y: vec.y ?? 0 });
    // Only the latest button is remembered, so an earlier one is no longer refreshed when the
    // state changes.
    SdkManager._luPingBtn = scriptOf<RecordingButton>(button, 'SDK/res/sdk/LuPingBtn');
    SdkManager._luPingBtn?.init(isWhite);
  },

  get luPingSt(): number {
    return SdkManager._luPingSt;
  },
  // Changes of state go through this setter, because writing `_luPingSt` directly would leave the
  // button showing the old state.
  set luPingSt(state: number) {
    SdkManager._luPingSt = state;
    SdkManager._luPingBtn?.refresh();
  },

  startLuPing(seconds = 300): void {
    if (SdkManager.luPingSt !== 0) return;
    SdkManager.luPingSt = 1;
    SdkManager.sdk.startLuPing(seconds);
    SdkManager.logInfo('开始录屏');
  },

  pauseLuPing(): void {
    // Only a running recording can pause: 1 becomes 2, and `resumeLuPing` turns 2 back into 1.
    if (SdkManager.luPingSt !== 1) return;
    SdkManager.luPingSt = 2;
    SdkManager.sdk.pauseLuPing();
  },

  resumeLuPing(): void {
    if (SdkManager.luPingSt !== 2) return;
    SdkManager.luPingSt = 1;
    SdkManager.sdk.resumeLuPing();
  },

  stopLuPing(callback: () => void = () => {}): void {
    // When nothing is recorded, the callback is neither stored nor run.
    if (SdkManager.luPingSt === 0) return;
    SdkManager.luPingSt = 0;
    // Stored before the adapter is called, so that it is in place even if the host ends the
    // recording at once.
    SdkManager._onLuPingStop = callback;
    SdkManager.sdk.stopLuPing();
    SdkManager.logInfo('结束录屏');
  },

  shareLuPing(callback: (code: number) => void): void {
    SdkManager.sdk.shareLuPing(callback);
  },

  async showShareVideo(callback: () => void): Promise<void> {
    const view = await createWidget('prefab/ShareVideo');
    if (!view) return;
    SdkManager.sdkRoot.add(view);
    // If the view has no such script, the callback lands on a throwaway object and is never
    // called.
    Object.assign(scriptOf(view, 'ShareVideo') ?? {}, { shareCall: callback });
  },

  showShare(_type?: number): void {
    if (SdkManager.shareData.length) void SdkManager.sdk.shareAppMessage();
  },

  shareAppMessage(): Promise<boolean> {
    return SdkManager.sdk.shareAppMessage();
  },

  /** Goes to another game; `type` says from where, for the report. */
  async jumpApp({ jumpData, id }: { jumpData: unknown; id: unknown }, type?: unknown): Promise<void> {
    const hasGone = await SdkManager.sdk.jumpApp(jumpData);
    // A jump is reported only if it succeeded and a `type` was given.
    if (hasGone && type) DotManager.setadtrack(id, type);
  },

  setClipboardData(text: unknown): Promise<void> {
    return SdkManager.sdk.setClipboardData(text);
  },

  saveImageToPhotosAlbum(_options: object = {}): void {},

  setRankingData(key: string, score: number, extra?: object): void {
    SdkManager.sdk.setRankingData(key, score, extra);
  },
};

interface ModalOptions {
  title?: string;
  content?: string;
  confirm?(): void;
  cancel?(): void;
}

interface RecordingPlace {
  node?: Box;
  vec?: Partial<Point>;
  /** Whether the button is white, as on a dark screen. */
  isWhite?: boolean;
}

interface RecordingButton {
  init(isWhite?: boolean): void;
  refresh(): void;
}

function buttonOver(node: Box): object {
  const { x, y } = node.toStage();
  const scale = SdkManager.screenScale;
  // Measuring also makes the node visible.
  node.visible = true;
  const place = { left: x + node.pivotX, top: y + node.pivotY, width: node.width, height: node.height };
  // Stage lengths become screen lengths. At a scale of 0.5, a node at x 100 with pivot 20 and
  // width 200 gives left 60 and width 100.
  const style = Object.fromEntries(Object.entries(place).map(([side, length]) => [side, length * scale]));
  return { icon: '', style };
}
