import { asNumber } from '#sdk';
import { countToday } from './dailyCount';
import { gSdk, SdkPlat } from './gSdk';
import type { AdControlRecord } from './ykSdk/types';

/**
 * The switches of the other hosts' ad-control record, for the game's screens. Without a record, as in the game hall, all of
 * them are off.
 */
export class AdSwitches {
  _serConfig: AdControlRecord = {};
  videounlockon = false;
  videonoadcount = 2;
  nativebtnswitch = true;

  getSerConfig(): AdControlRecord {
    return this._serConfig;
  }

  /** Whether this version of the game may show what the record switches on. */
  isSameVersion(): boolean {
    const version = String(this._serConfig.yk_version || '0.0');
    if (gSdk.isVV) return version === gSdk.sdk.ver;
    return this.isHost(SdkPlat.WX, SdkPlat.QQ, SdkPlat.OP, SdkPlat.TT) && version !== gSdk.sdk.ver;
  }

  isSwitchOn(): boolean {
    return this.isOn('yk_switch');
  }

  isElectOn(): boolean {
    return this.isSameVersion() && this.isHost(SdkPlat.WX, SdkPlat.QQ, SdkPlat.OP) && this.isOn('yk_jump_switch');
  }

  /** Whether the banner may come late, where a button was. */
  isBannerMistake(): boolean {
    const isOn = this.isSwitchOn() && this.isOn('yk_banner_vertical_enable');
    return this.isSameVersion() && this.isHost(SdkPlat.WX, SdkPlat.QQ) && isOn;
  }

  isCanFullJump(): boolean {
    const key = gSdk.isQQ ? 'full_screen_jump' : 'yk_full_screen_jump';
    return this.isElectOn() && asNumber(this.electControl(key)) === 1;
  }

  yk_start_video_switch(): boolean {
    return this.isOn('yk_start_video_switch') && this.isSameVersion();
  }
  yk_history_list_jump(): boolean {
    return this.isOn('yk_history_list_jump') && this.isSameVersion();
  }
  yk_nulock_gate(): boolean {
    return this.isOn('yk_nulock_gate') && this.isSwitchOn() && this.isSameVersion();
  }
  yk_result_get(): boolean {
    return this.isOn('yk_result_get') && this.isSameVersion();
  }
  yk_click_award_city(): boolean {
    return this.isOn('yk_click_award_city') && this.isSwitchOn() && this.isSameVersion();
  }
  yk_native_click_switch_oppo(): boolean {
    return this.isOn('yk_native_click_switch') && this.isElectOn() && this.isSameVersion();
  }
  yk_native_tryuse_show(): boolean {
    return this.isOn('yk_native_tryuse_show') && this.isElectOn() && this.isSameVersion();
  }
  yk_native_click_switch_vivo(): boolean {
    return this.isOn('yk_native_click_switch') && this.isSameVersion();
  }
  yk_native_delay(): boolean {
    return this.isOn('yk_native_delay') && this.isSameVersion();
  }
  yk_native_limit(): boolean {
    return this.isOn('yk_native_limit') && this.isSameVersion();
  }
  yk_click_award_num(): boolean {
    return this.isOn('yk_click_award_num') && this.isSwitchOn() && this.isSameVersion();
  }
  yk_tool_video(): boolean {
    return this.isOn('yk_tool_video') && this.isSwitchOn() && this.isSameVersion();
  }
  energyblock(): boolean {
    return this.isOn('yk_energy_block_ad');
  }
  boxBanner(): boolean {
    return this.isOn('yk_over_banner_ad');
  }
  boxAppBoxAd(): boolean {
    return this.isOn('yk_over_cell_ad');
  }
  boxCloseShow(): boolean {
    return this.isOn('yk_qq_close_show');
  }

  // Delays, in ms

  yk_banner_text_time(): number {
    return this.delay('yk_banner_text_time');
  }
  yk_banner_banner_time(): number {
    return this.delay('yk_banner_banner_time');
  }
  yk_banner_move_time(): number {
    return this.delay('yk_banner_move_time');
  }
  yk_box_yc(): number {
    return this.delay('yk_box_yc');
  }

  bannerControl(key: string): unknown {
    return this.isHost(SdkPlat.WX, SdkPlat.QQ) ? this._serConfig[key] : 0;
  }
  electControl(key: string): unknown {
    return this.bannerControl(key);
  }

  /** Alternates between false and true, beginning with false. */
  get_videounlockon_st(): boolean {
    if (this.videonoadcount < 3) this.videonoadcount += 1;
    else this.videounlockon = !this.videounlockon;
    return this.videounlockon;
  }
  getnativebtnswitch(): boolean {
    this.nativebtnswitch = !this.nativebtnswitch;
    return this.nativebtnswitch;
  }

  // Gates with a daily limit and hours

  isCanTryUse(): boolean {
    const { yk_nulock_gate, yk_nulock_gate_count, yk_unlock_skin_time } = this._serConfig;
    const isOn = this.isSwitchOn() && this.isSameVersion();
    if (!isOn || !wholeNumber(yk_nulock_gate) || !(wholeNumber(yk_nulock_gate_count) > 0)) return false;
    const window = String(yk_unlock_skin_time || ALL_DAY);
    return isHourIn(window.includes('-') ? window : ALL_DAY);
  }

  /** Whether the energy box may open. On all hosts but Toutiao, each check counts for the daily limit. */
  energyCanShow(): boolean {
    if (gSdk.isTT) return this.isLayerOn('yk_energy_layer');
    const before = countToday('showqqenergy');
    const conditions = [before < wholeNumber(this._serConfig.yk_energy_click_num), this.isSameVersion()];
    conditions.push(this.isInAwardHours(), this.isLayerOn('yk_energy_layer'));
    for (const condition of conditions) console.log(condition);
    return conditions.every(Boolean);
  }

  /** Whether the reward chest may open. On all hosts but Toutiao, each check counts for the daily limit. */
  boxCanShow(): boolean {
    if (gSdk.isTT) return this.isLayerOn('yk_over_chest_layer');
    const before = countToday('showqqchest');
    const isLeft = before < wholeNumber(this._serConfig.yk_ready_click_num);
    return isLeft && this.isInAwardHours() && this.isLayerOn('yk_over_chest_layer');
  }

  private isLayerOn(key: string): boolean {
    return this.isOn(key) && this.isSwitchOn() && this.isSameVersion();
  }

  private isInAwardHours(): boolean {
    return isHourIn(String(this._serConfig.yk_award_box_time || ALL_DAY));
  }

  private isHost(...hosts: SdkPlat[]): boolean {
    return hosts.includes(gSdk._ptype);
  }

  private isOn(key: string): boolean {
    return asNumber(this._serConfig[key]) === 1;
  }

  private delay(key: string): number {
    const value = this._serConfig[key];
    const time = Number.parseInt(String(value), 10);
    return value && !Number.isNaN(time) ? time : USUAL_DELAY_MS; // the text "0" is a value, the number 0 is none
  }
}

const USUAL_DELAY_MS = 2000;
const ALL_DAY = '0-23';

function wholeNumber(value: unknown): number {
  return Number.parseInt(String(value), 10) || 0;
}

/** Whether the current hour lies in a window such as "8-22", which includes both hours. */
function isHourIn(window: string): boolean {
  const [first, last] = window.split('-').map((hour) => Number.parseInt(hour, 10));
  const hour = new Date().getHours();
  return first <= hour && hour <= last;
}
