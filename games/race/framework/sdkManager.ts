/** The mini-game runtime that the page runs in; in the app's web view there is none. */
export class SDKManager {
  static readonly PlaneForm_WX = 0;
  static readonly PlaneForm_Swan = 1;
  static readonly PlaneForm_Web = 2;
  static readonly PlaneForm_QQ = 3;
  static readonly Event_Hide = 'onGameHide';
  static readonly Event_Show = 'onGameShow';
  static readonly Event_BannerOnErro = 'Banner_onError';
  static readonly Event_VideoOnErro = 'Video_onError';

  private static _inst?: SDKManager;
  readonly sChannel = 'own';
  readonly code: string | null = null;
  readonly platform = runningPlatform();
  sdk?: Helped;

  static get inst(): SDKManager {
    SDKManager._inst ??= new SDKManager();
    return SDKManager._inst;
  }

  get helper(): unknown {
    return this.sdk?.helper ?? null;
  }

  init(sdkClass?: new () => Helped, helper?: unknown): void {
    if (!sdkClass) return;
    this.sdk = new sdkClass();
    this.sdk.init(helper);
  }
}

/** An SDK that runs the game's calls into a mini-game runtime. */
interface Helped {
  helper?: unknown;
  init(helper: unknown): void;
}

function runningPlatform(): number {
  if ('qq' in globalThis) return SDKManager.PlaneForm_QQ;
  if ('wx' in globalThis) return SDKManager.PlaneForm_WX;
  return 'swan' in globalThis ? SDKManager.PlaneForm_Swan : SDKManager.PlaneForm_Web;
}
