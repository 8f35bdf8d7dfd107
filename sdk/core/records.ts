/*
 * Builds a record for a level or a custom event and hands it to the host's adapter for posting as
 * JSON. Each of the two senders checks a switch of its own first and returns without a report
 * unless that is 1. The length of a level rests on a start time kept on the adapter, so the begin
 * has to be reported before the win or the loss.
 */
import settings from '#settings';
import { SdkCache } from './cache';
import { DotManager } from './dotManager';
import { NOWHERE } from './http';
import type { PlatformBase } from './platformBase';
import type { Bundle, CustomEventProRecord, LevelRecord } from './reportFormats';
import { SdkManager } from './sdkManager';

/**
 * The numbers count: they index `EVENT_CODES` here and `WORDS` in report.ts, and are sent as
 * `type`. A new action needs an entry at the same place in both lists.
 */
export enum LevelAction {
  begin,
  win,
  fail,
}

/** The code of each level action: begun, won, lost. */
export const EVENT_CODES = ['900', '901', '902'];

export const EVENT_SERVER = settings.eventServer || NOWHERE;

export function bundle(): Bundle {
  return { bundleId: SdkCache.getItem('bundleId', 0), bundleName: SdkCache.getItem('bundleName', '') };
}

/** Reports a level of a player who is in the sample. */
export function reportLevel(adapter: PlatformBase, level: number, mode: string, action: LevelAction): void {
  if (DotManager.getLevelTrack() !== 1) return;
  const now = Date.now();
  // Set before `time` is worked out, so the record of a begin says 0. A win 42,500 ms later gives
  // 42, and without a known start the length is 0.
  if (action === LevelAction.begin) adapter.levelTime = now;
  const record: LevelRecord = {
    gameVersion: SdkManager.getVersion(),
    dataVersion: SdkManager.getVersion(),
    level,
    type: action,
    model: mode,
    eventCode: EVENT_CODES[action],
    ...bundle(),
    time: adapter.levelTime ? Math.floor((now - adapter.levelTime) / 1000) : 0,
  };
  adapter.setDataForHttpPust(`${EVENT_SERVER}/app/events/levelRecordPro`, JSON.stringify(record));
}

export function reportCustomEvent(adapter: PlatformBase, eventCode: string): void {
  console.log('===setCustomEvent reportFlag:', SdkManager.reportFlag);
  if (SdkManager.reportFlag !== 1) return;
  const { bundleId, bundleName } = bundle();
  const record: CustomEventProRecord = {
    gameVersion: SdkManager.getVersion(),
    dataVersion: SdkManager.getVersion(),
    type: 'isprotocol',
    action: eventCode,
    eventCode,
    bundleName,
    bundleId,
  };
  adapter.setDataForHttpPust(`${EVENT_SERVER}/app/events/customEventsPro`, JSON.stringify(record));
}
