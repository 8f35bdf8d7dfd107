import { DispatcherMrg } from './dispatcherMrg';

/** Whether promotional material may be shown. None comes in this game, so `isReady` stays false. */
export class MatterManager {
  static readonly Location_Fire = 7;
  static readonly Location_EndGame = 6;
  static readonly Location_GuessLike = 5;
  static readonly Location_MoreGame = 10;
  static readonly Events_MatterReady = 'matterready';
  static readonly Events_MatterState = 'matterStateChange';

  private static _inst?: MatterManager;
  private static isShowable = true;
  readonly isReady: boolean = false;

  static get inst(): MatterManager {
    MatterManager._inst ??= new MatterManager();
    return MatterManager._inst;
  }

  static get canShow(): boolean {
    return MatterManager.isShowable;
  }
  static set canShow(value: boolean) {
    if (value === MatterManager.isShowable) return;
    MatterManager.isShowable = value;
    DispatcherMrg.ins.eventTo(MatterManager.Events_MatterState);
  }

  /** Does nothing: there is no promotional material to load. */
  init(_adVersion: string): void {}
}
