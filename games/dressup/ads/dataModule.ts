import { isRecord, isSecure } from '#sdk';
import settings from '#settings';
import { AdSwitches } from './adSwitches';
import { isNativeShell } from './device';
import { type ExportGame, type GameListId, post } from './exportServer';
import { gSdk } from './gSdk';
import { SAMPLE_CONFIG } from './sampleConfig';
import type { AdLists, AdRow } from './ykSdk/types';

type Loaded = ((data?: unknown) => void) | null;

/** Loads the other hosts' ad-control record and list of promoted games. */
export class DataModule extends AdSwitches {
  private static _instance: DataModule | null = null;

  static get Ins(): DataModule {
    DataModule._instance ??= new DataModule();
    return DataModule._instance;
  }

  _jumpGameList = [] as { defaultData?: ExportGame[] };
  _ykGameList: { endPage?: AdRow[] } | null = null;
  /** Whether a request for the record has ended, successfully or not. */
  _loadFinish = false;
  loadErrorCount = 0;

  get isLoaded(): boolean {
    return this._loadFinish;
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

  /** Reports that the player has gone to a promoted game; `scene` is the list in which it was. */
  clickGameReqPomra(data: ExportGame, scene: GameListId): void {
    const user_id = gSdk.sdk.getOpenId();
    if (isNativeShell() || gSdk.isWX || !user_id) return;
    const { exportServer } = settings.publisher;
    const report = { appid: gSdk.sdk.getappId(), user_id, link_id: data.id, scene, ext: data.app_name ?? '' };
    if (isSecure(exportServer)) post(exportServer, '/api/export/report', 'json', report).catch(() => {});
  }

  /** Replaces the record by a sample. */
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

  /** Repeats a failed request at once, three times at most. */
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
        console.log(error);
        fail();
        return;
      }
      this.loadErrorCount += 1;
      console.log(`${name} 重试${this.loadErrorCount}`, ...(name === 'loadCtrCfg' ? [error] : []));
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

  /** Passes on the games that the publisher's SDK promotes at the end of a level; none where it isn't on the page. */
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
}

const MAX_RETRIES = 3;
