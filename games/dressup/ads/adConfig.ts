/*
 * Turns the loosely typed remote record into the fields that the game reads, and counts revivals
 * per day. `initAdSetting` writes the fields in one pass, and some of its later lines read earlier
 * ones, so their order matters. Limits of revivals are held here, but their counts and times are
 * in `storage`. A caller asks an `enable…` method first and calls its `update…` partner for the
 * use itself, since asking counts nothing.
 */
import { storage } from '#engine';
import { asNumber } from '#sdk';
import { isAndroid, isMobile } from './device';
import { MathUtils } from './mathUtils';
import type { AdControlRecord } from './ykSdk/types';

/**
 * The remote ad-control record as typed switches, and the daily limits of revivals. `initAdSetting` reads a record; until
 * then the values below hold. `DataModule` keeps a record of its own.
 */
export const ADConfig = {
  current_version: undefined as string | undefined,
  response: null as AdControlRecord | null,
  yk_version: '1.0.0',
  yk_switch: false,
  yk_video_adunit: '' as unknown,
  yk_banner_adunit: '' as unknown,
  yk_full_screen_adunit: '' as unknown,
  yk_full_screen_ad_enable: false,

  // Delays, in ms
  yk_banner_text_time: 0,
  yk_banner_banner_time: 0,
  yk_banner_refresh_time: 0,
  yk_banner_move_time: 500,

  yk_banner_vertical_enable: false,
  yk_banner_horizontal_enable: false,
  yk_share_title: '' as unknown,
  yk_share_image: '' as unknown,
  yk_shield_gdt_export: true,
  yk_jump_switch: false,
  yk_revive_type: 0 as unknown,

  // Daily limits: -1 is none, 0 switches the kind off
  yk_revive_click_num: 0 as unknown,
  yk_revive_video_num: 0 as unknown,
  yk_revive_share_num: 0 as unknown,

  yk_full_screen_jump: false,
  yk_history_list_jump: false,
  yk_finish_jump: false,
  yk_revive_countdown: 10,
  yk_jump_style: 1,
  yk_banner_rotate_id1: '' as unknown,
  yk_banner_rotate_id2: '' as unknown,
  yk_banner_rotate_id3: '' as unknown,
  yk_click_award_system: false as unknown,
  yk_banner_show_number: undefined as number | undefined,
  yk_full_screen_rotate: false,
  yk_unmiss_text_time: undefined as number | undefined,
  yk_button_delay_time: 2000,
  yk_button_delay_switch: false,
  yk_game_banner_show_switch: true,
  yk_before_finsh_jump_switch: false,
  yk_slide_jump_switch: false,
  yk_auto_pop_ups_switch: true,
  yk_start_video_switch: undefined as boolean | undefined,

  /** Reads a record, for a version of the game. */
  initAdSetting(version: string, response: AdControlRecord): void {
    const isOn = (key: string) => asNumber(response[key]) === 1;
    // Falls back for a missing value and for text that isn't a number. The number 0 is falsy and
    // falls back too: with 1000 as the fallback, 0 gives 1000 but "0" gives 0.
    const number = (key: string, otherwise: number) => {
      const value = asNumber(response[key]);
      return response[key] && !Number.isNaN(value) ? value : otherwise; // the text "0" is a value
    };
    const numeric = (key: string, otherwise: number) => ADConfig.getNumberVal(response[key], otherwise);
    const isNumericOn = (key: string) => numeric(key, 0) === 1;

    // Both versions must be stored before `yk_switch` is worked out below, because
    // `isPublicVersion` compares them; otherwise it would judge by the previous record.
    ADConfig.current_version = version;
    ADConfig.response = response;
    ADConfig.yk_version = String(response.yk_version || '0.0');
    // Fixed at this moment: for game "1.0", a record that names "1.4" and has the switch at 1
    // turns it on, unless it also names the phone's system.
    ADConfig.yk_switch = isOn('yk_switch') && !isSystemBlocked(response.yk_banner_system) && ADConfig.isPublicVersion();
    ADConfig.yk_video_adunit = response.yk_video_adunit;
    ADConfig.yk_banner_adunit = response.yk_banner_adunit;
    ADConfig.yk_full_screen_adunit = response.yk_full_screen_adunit;
    ADConfig.yk_full_screen_ad_enable = isOn('yk_full_screen_ad');
    ADConfig.yk_banner_text_time = number('yk_banner_text_time', 1000);
    ADConfig.yk_banner_banner_time = number('yk_banner_banner_time', 1000);
    ADConfig.yk_banner_refresh_time = number('yk_banner_refresh_time', 1000);
    ADConfig.yk_banner_move_time = number('yk_banner_move_time', 1000);
    ADConfig.yk_banner_vertical_enable = isOn('yk_banner_vertical_enable');
    ADConfig.yk_banner_horizontal_enable = isOn('yk_banner_horizontal_enable');
    ADConfig.yk_share_title = response.yk_share_title;
    ADConfig.yk_share_image = response.yk_share_img;
    ADConfig.yk_shield_gdt_export = isOn('yk_shield_gdt_export');
    ADConfig.yk_revive_type = response.yk_revive_type;
    ADConfig.yk_revive_click_num = response.yk_revive_click_num;
    ADConfig.yk_revive_video_num = response.yk_revive_video_num;
    ADConfig.yk_revive_share_num = response.yk_revive_share_num;
    ADConfig.yk_full_screen_jump = isOn('yk_full_screen_jump');
    ADConfig.yk_history_list_jump = isOn('yk_history_list_jump');
    ADConfig.yk_finish_jump = isOn('yk_finish_jump');
    ADConfig.yk_revive_countdown = number('yk_revive_countdown', 10);
    ADConfig.yk_jump_style = number('yk_jump_style', 0);
    ADConfig.yk_banner_rotate_id1 = response.yk_banner_rotate_id1;
    ADConfig.yk_banner_rotate_id2 = response.yk_banner_rotate_id2;
    ADConfig.yk_banner_rotate_id3 = response.yk_banner_rotate_id3;
    ADConfig.yk_click_award_system = response.yk_click_award_system;
    ADConfig.yk_banner_show_number = numeric('yk_banner_show_number', 2);
    ADConfig.yk_full_screen_rotate = isNumericOn('yk_full_screen_rotate');
    ADConfig.yk_unmiss_text_time = numeric('yk_unmiss_text_time', 0);
    ADConfig.yk_button_delay_time = numeric('yk_button_delay_time', 2000);
    ADConfig.yk_button_delay_switch = isNumericOn('yk_button_delay_switch');
    // A record without this key turns the switch off, although it is on before the first record;
    // the same holds for `yk_auto_pop_ups_switch`.
    ADConfig.yk_game_banner_show_switch = isNumericOn('yk_game_banner_show_switch');
    ADConfig.yk_before_finsh_jump_switch = isNumericOn('yk_before_finsh_jump_switch');
    ADConfig.yk_slide_jump_switch = isNumericOn('yk_slide_jump_switch');
    ADConfig.yk_auto_pop_ups_switch = isNumericOn('yk_auto_pop_ups_switch');
    ADConfig.yk_start_video_switch = isNumericOn('yk_start_video_switch');

    // Without the SDK on the page, or without this method in it, the chain gives undefined and the
    // player counts as not from a link.
    const isFromLink = globalThis.yk?.sdk.isFromLink?.() === true;
    // Reads `yk_shield_gdt_export`, so that has to be set above first. Players from a link need it
    // to be on; for the others it makes no difference.
    ADConfig.yk_jump_switch = isOn('yk_jump_switch') && (!isFromLink || ADConfig.yk_shield_gdt_export);
  },

  getNumberVal(val: unknown, def: unknown): number {
    const otherwise = MathUtils.IsNumber(def) ? Number(def) : 0;
    return MathUtils.IsNumber(val) ? Number(val) : otherwise;
  },

  /** Whether this version has been published. The record names the one under review. */
  isPublicVersion(): boolean {
    // Before the first record the current version is undefined, so this is true; the jumps stay
    // off then because `yk_jump_switch` is false.
    return ADConfig.current_version !== ADConfig.yk_version;
  },

  /** Whether promoted games are shown before the result screen. */
  isBeforeGameAccount(): boolean {
    // Checks the version itself because `yk_jump_switch`, unlike `yk_switch`, is worked out
    // without it.
    return ADConfig.isPublicVersion() && ADConfig.yk_jump_switch && ADConfig.yk_before_finsh_jump_switch;
  },

  /** Whether promoted games are shown after the result screen. */
  isAfterGameAccount(): boolean {
    return ADConfig.isPublicVersion() && ADConfig.yk_jump_switch && ADConfig.yk_full_screen_jump;
  },

  /** Whether a kind of revival is left today. */
  isReviveTypeEnable(key: ReviveKey): boolean {
    // Text such as "2" becomes a number: with it, 0 and 1 earlier uses pass and 2 don't. An
    // undefined limit becomes NaN, for which `uses < limit` is false, so only `uses === 0` lets it
    // pass.
    const limit = Number(ADConfig[key]);
    if (limit === 0) return false;
    const uses = usesToday(key);
    return limit === -1 || uses === 0 || uses < limit; // a record without the limit allows one use
  },

  updateReviveTypeInfo(key: ReviveKey): void {
    // The count is read before the new time is written. After two uses yesterday, `usesToday`
    // gives 0 and 1 is stored; with the time written first, yesterday's 2 would pass for today's
    // and 3 would be stored.
    storage.set(key, String(usesToday(key) + 1));
    storage.set(key + TIME_STAMP, String(Date.now()));
  },

  enableClickRevive(): boolean {
    return ADConfig.isReviveTypeEnable('yk_revive_click_num');
  },
  updateClickRevive(): void {
    ADConfig.updateReviveTypeInfo('yk_revive_click_num');
  },
  enableVideoRevive(): boolean {
    return ADConfig.isReviveTypeEnable('yk_revive_video_num');
  },
  updateVideoRevive(): void {
    ADConfig.updateReviveTypeInfo('yk_revive_video_num');
  },
  enableShareRevive(): boolean {
    return ADConfig.isReviveTypeEnable('yk_revive_share_num');
  },
  updateShareRevive(): void {
    ADConfig.updateReviveTypeInfo('yk_revive_share_num');
  },
};

/**
 * Each name is both a field of `ADConfig`, for the limit, and a storage key, for the count, so
 * renaming one loses the counts stored under it.
 */
type ReviveKey = 'yk_revive_click_num' | 'yk_revive_video_num' | 'yk_revive_share_num';

/** The end of the storage keys for the time at which a kind of revival was last used. */
const TIME_STAMP = '_time_stamp';

/**
 * An old count isn't erased at midnight; it is ignored because its time is no longer today, and
 * the next use overwrites it. A time or count that isn't a number gives 0.
 */
function usesToday(key: ReviveKey): number {
  const time = Number(storage.get(key + TIME_STAMP));
  return time && MathUtils.isToday(time) ? Number(storage.get(key)) || 0 : 0;
}

/** Whether the record keeps its switch from this phone's system: "ANDROID", "IOS" or both. */
function isSystemBlocked(systems: unknown): boolean {
  if (!systems || !isMobile()) return false;
  // Letter case doesn't matter, and a phone that isn't Android is taken for iOS, so "Android|iOS"
  // blocks both.
  return String(systems)
    .toUpperCase()
    .includes(isAndroid() ? 'ANDROID' : 'IOS');
}
