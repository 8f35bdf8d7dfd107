import { asNumber, isRecord, isSecure } from '#sdk';
import settings from '#settings';
import { countToday } from './dailyCount';
import { isNativeShell } from './device';
import { type ExportGame, post } from './exportServer';
import { gSdk, SdkPlat } from './gSdk';
import { SAMPLE_CONFIG } from './sampleConfig';
import type { AdControlRecord, AdLists, AdRow } from './ykSdk/types';

type Loaded = ((data?: unknown) => void) | null;

/**
 * The remote ad control of the other hosts: a record of switches and a list of promoted games, both from servers, and what
 * the game's screens ask about them. Without a record, as in the game hall, all switches are off.
 */
export class DataModule {
  private static _instance: DataModule | null = null;

  static get Ins(): DataModule {
    DataModule._instance ??= new DataModule();
    return DataModule._instance;
  }

  _serConfig: AdControlRecord = {};
  _jumpGameList: { defaultData?: ExportGame[] } = {};
  _ykGameList: { endPage?: AdRow[] } | null = null;
  /** A request for the record has ended, one way or the other. */
  _loadFinish = false;
  videounlockon = false;
  videonoadcount = 2;
  nativebtnswitch = true;
  loadErrorCount = 0;

  get isLoaded(): boolean {
    return this._loadFinish;
  }

  getSerConfig(): AdControlRecord {
    return this._serConfig;
  }

  // Requests

  /** Loads what the host has: the export list and the record, or the record alone. */
  load(func: Loaded = null): void {
    if (isNativeShell()) return;
    this.loadErrorCount = 0;
    const loadRecord = () => {
      this.loadErrorCount = 0;
      this.loadCtrCfg(func);
    };
    if (gSdk.isVV) this.loadCtrCfgYK(func);
    else this.loadExportGame(loadRecord);
  }

  loadExportGame(func: Loaded = null): void {
    const request = () => this.askExportServer('/api/export/list');
    const keep = (data: unknown) => {
      if (isRecord(data)) this._jumpGameList = data;
      console.log('导出列表', data);
      func?.();
    };
    void this.loadWithRetries('loadExportGame', request, keep, () => func?.());
  }

  loadCtrCfg(func: Loaded = null): void {
    console.log('加载游戏配置');
    this.loadConfig('loadCtrCfg', () => this.askExportServer('/api/cfg/getcfg'), func);
  }

  /** Loads the record from the publisher's own server, which WeChat and vivo have. */
  loadCtrCfgYK(func: Loaded = null): void {
    console.log('加载Yorvel游戏配置');
    const { accountServer, platformServer } = settings.publisher;
    const appid = gSdk.sdk.getappId();
    const load = (server: string, app: Record<string, string>) =>
      this.loadConfig('loadCtrCfgYK', () => post(server, '/api/list_config/index', 'form', app), func);
    if (gSdk.isWX) load(accountServer, { appid });
    if (gSdk.isVV) load(platformServer, { apk_id: appid });
  }

  /** Reports that the player has gone to a promoted game; `scene` is the place of the list. */
  clickGameReqPomra(data: ExportGame, scene: number): void {
    const user_id = gSdk.sdk.getOpenId();
    if (isNativeShell() || gSdk.isWX || !user_id) return;
    const { exportServer } = settings.publisher;
    const report = { appid: gSdk.sdk.getappId(), user_id, link_id: data.id, scene, ext: data.app_name ?? '' };
    if (isSecure(exportServer)) post(exportServer, '/api/export/report', 'json', report).catch(() => {});
  }

  /** Puts a sample in place of the record. */
  settestConfig(): void {
    this._serConfig = { ...SAMPLE_CONFIG };
  }

  private loadConfig(name: string, request: () => Promise<unknown>, func: Loaded): void {
    const keep = (data: unknown) => {
      if (isRecord(data)) this._serConfig = data;
      this._loadFinish = true;
      func?.(data);
    };
    const fail = () => {
      this._loadFinish = true;
      func?.();
    };
    void this.loadWithRetries(name, request, keep, fail);
  }

  private askExportServer(path: string): Promise<unknown> {
    const appid = gSdk.sdk.getappId();
    console.log('MyOPPOAD:appid ====', appid);
    const timestamp = String(Math.round(Date.now() / 1000));
    return post(settings.publisher.exportServer, path, 'json', { appid, timestamp, sign: '' });
  }

  /** A failed request is repeated at once, three times at most. */
  private async loadWithRetries(
    name: string,
    request: () => Promise<unknown>,
    keep: (data: unknown) => void,
    fail: () => void,
  ): Promise<void> {
    let data: unknown;
    try {
      data = await request();
    } catch (error) {
      if (this.loadErrorCount >= MAX_RETRIES) {
        console.log(name, error);
        fail();
        return;
      }
      this.loadErrorCount += 1;
      console.log(`${name} 重试${this.loadErrorCount}`, error);
      return this.loadWithRetries(name, request, keep, fail);
    }
    keep(data);
  }

  // Promoted games

  getGameList(notadd = true, num = 30): ExportGame[] {
    return this.getPmGameList(notadd, num);
  }

  /** The export list, repeated until it has `num` rows; with `notadd` false, as it is. */
  getPmGameList(notadd = true, num = 30): ExportGame[] {
    const rows = this._jumpGameList.defaultData;
    return this.padded(Array.isArray(rows) ? rows : [], notadd, num);
  }

  getYkGameList(notadd = true, num = 30): AdRow[] {
    return this.padded(this._ykGameList?.endPage ?? [], notadd, num);
  }

  /** Repeats the rows of a list until there are `num`. A longer list stays as long as it is. */
  addListLength<Row>(arr?: readonly Row[] | null, num = 30): Row[] {
    if (!arr?.length) return [];
    return Array.from({ length: Math.max(arr.length, num) }, (_, i) => arr[i % arr.length]);
  }

  /** Gives the games that the publisher's SDK promotes at the end of a level; none where it isn't on the page. */
  getYKNewGameData(call: (rows: AdRow[]) => void): void {
    const show = (lists: AdLists) => {
      console.log('Yorvel导出游戏数据========:', lists);
      call(lists.endPage ?? []);
    };
    const sdk = globalThis.yk?.sdk;
    if (sdk) sdk.loadAd(show);
    else show({});
  }

  private padded<Row>(rows: Row[], notadd: boolean, num: number): Row[] {
    return notadd && rows.length ? this.addListLength(rows, num) : rows;
  }

  // Switches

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

  /** Delays in milliseconds. */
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

  /** Takes turns between false and true, question by question. */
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

  /** Whether the energy box may open. On all hosts but Toutiao each question counts for the daily limit. */
  energyCanShow(): boolean {
    if (gSdk.isTT) return this.isLayerOn('yk_energy_layer');
    const before = countToday('showqqenergy');
    const conditions = [before < wholeNumber(this._serConfig.yk_energy_click_num), this.isSameVersion()];
    conditions.push(this.isInAwardHours(), this.isLayerOn('yk_energy_layer'));
    for (const condition of conditions) console.log(condition);
    return conditions.every(Boolean);
  }

  /** The same for the reward chest. */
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
    return value && !Number.isNaN(time) ? time : 2000; // the text "0" is a value, the number 0 is none
  }
}

const MAX_RETRIES = 3;
const ALL_DAY = '0-23';

function wholeNumber(value: unknown): number {
  return Number.parseInt(String(value), 10) || 0;
}

/** Whether it is the first or the last hour of a window such as "8-22", or one between. */
function isHourIn(window: string): boolean {
  const [first, last] = window.split('-').map((hour) => Number.parseInt(hour, 10));
  const hour = new Date().getHours();
  return first <= hour && hour <= last;
}
