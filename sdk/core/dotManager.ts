import { SdkCache } from './cache';
import { PlatformFlags } from './definitions';
import { SdkNativeUtils } from './nativeUtils';
import type { AdJumpRecord, CheckpointRecord, CustomEventRecord, TrackLevelRecord } from './reportFormats';
import { SdkManager } from './sdkManager';
import { SdkUtils } from './utils';

/** Counts what players do: events, levels and checkpoints with their durations, and jumps to other games. */
export const DotManager = {
  adtrack: true,
  leveltrack: true,
  /** The least duration in seconds that is taken for an error of the clock. */
  timeMax: 2 ** 31 - 1,
  _levelTag: '$$level$$',
  /** The time when each clock was started, and that for which the game was hidden since, in seconds. */
  _eventBegin: new Map<string, number>(),
  _eventBackstage: new Map<string, number>(),
  _hideTime: 0,

  init(options: { adtrack?: boolean; leveltrack?: boolean } = {}): void {
    DotManager.adtrack = options.adtrack ?? DotManager.adtrack;
    DotManager.leveltrack = options.leveltrack ?? DotManager.leveltrack;
    SdkManager.onShow(DotManager.onShow);
    SdkManager.onHide(DotManager.onHide);
  },

  gameCustomEvents(action = '0'): void {
    if (isInShell()) {
      SdkManager.logInfo(`========native gameEvent =  action = ${action}`);
      if (SdkNativeUtils.isIOS) callIOS('gameEvent:', `${action} -1`);
      else if (SdkNativeUtils.isAndroid) callAndroid('gameEvent', `${action} -1`);
    } else {
      const record: CustomEventRecord = { action, gameVersion: SdkManager.getVersion(), type: '' };
      SdkUtils.post('/events/customEvents', record);
    }
  },

  /** Reports that a player went to another game. */
  setadtrack(adid: unknown, location: unknown, targetUniqueGame = ''): void {
    if (!DotManager.adtrack) return;
    const record: AdJumpRecord = { adid, gameVersion: SdkManager.getVersion(), location, targetUniqueGame };
    SdkUtils.post('/events/extendRecord', record);
  },

  /** Reports the beginning (action 0) or the end of a level. */
  setLevelTrack(level: number, mode: string, action: number): void {
    if (isInShell()) {
      SdkManager.logInfo(`========native jniLevel =  mode = ${mode} level = ${level} action = ${action}`);
      if (SdkNativeUtils.isIOS) callIOS('callLevel:level:action:', mode, level, action);
      else if (SdkNativeUtils.isAndroid) callAndroid('callLevel', mode, level, action);
    } else if (DotManager.getLevelTrack() === 1 && DotManager.leveltrack) {
      const record: TrackLevelRecord = {
        gameVersion: SdkManager.getVersion(),
        level,
        model: mode || '0',
        time: durationOf(DotManager._levelTag, action),
        type: action,
      };
      SdkUtils.post('/events/levelRecord', record);
    }
  },

  /** Reports the beginning (action 0) or the end (1) of an event, or one without a length (-1). */
  setGameEvent(event: string, action = -1): void {
    if (isInShell()) {
      if (SdkNativeUtils.isIOS) callIOS('gameEvent:', `${event} ${action}`);
      else if (SdkNativeUtils.isAndroid) callAndroid('gameEvent', '(Ljava/lang/String;)V', `${event} ${action}`);
    } else {
      const time = durationOf(event, action);
      const record: CheckpointRecord = { event, gameVersion: SdkManager.getVersion(), time, type: action };
      SdkUtils.post('/events/customCheckpointRecord', record);
    }
  },

  gameMain(): void {
    DotManager.setGameEvent('MainScene');
  },

  gameEventBegin(event: string): void {
    DotManager.setGameEvent(event, 0);
  },

  gameEventFinish(event: string): void {
    DotManager.setGameEvent(event, 1);
  },

  /**
   * Whether the levels of this player are reported: 1 yes, 2 no, 0 not decided. It is decided once for all games, and only
   * a player's very first start can put him into the sample.
   */
  getLevelTrack(): number {
    const decided = SdkCache.getItem(SdkCache.DOT_HAVE_TRACK, 0);
    if (decided || !SdkManager.trackNum) return decided;
    const isTracked = SdkManager.newPlayer && SdkUtils.random(100) <= SdkManager.trackNum;
    SdkCache.setItem(SdkCache.DOT_HAVE_TRACK, isTracked ? 1 : 2);
    return isTracked ? 1 : 2;
  },

  onHide(): void {
    DotManager._hideTime = SdkManager.second;
  },

  onShow(): void {
    const hidden = SdkManager.second - DotManager._hideTime;
    for (const [clock, before] of DotManager._eventBackstage) DotManager._eventBackstage.set(clock, before + hidden);
  },
};

function isInShell(): boolean {
  return SdkManager.isPlatform(PlatformFlags.ios | PlatformFlags.android);
}

function callIOS(method: string, ...args: unknown[]): void {
  SdkNativeUtils.callStaticMethod('MyManager', method, ...args);
}

function callAndroid(method: string, ...args: unknown[]): void {
  SdkNativeUtils.callStaticMethod('com/util/JsUtil', method, ...args);
}

/** Seconds since the clock was started, without the time in the background. An end doesn't stop the clock. */
function durationOf(clock: string, action: number): number {
  const now = SdkManager.second;
  if (action === 0) {
    DotManager._eventBackstage.set(clock, 0);
    DotManager._eventBegin.set(clock, now);
  }
  const duration = now - (DotManager._eventBegin.get(clock) ?? now) - (DotManager._eventBackstage.get(clock) ?? 0);
  return duration > 0 && duration < DotManager.timeMax ? duration : 0;
}
