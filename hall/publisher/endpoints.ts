import { OPEN_ID } from '../runtimes/choice';
import { adServerRows, platformRows } from './promotedGames';

/** One kind of request to the publisher's servers. */
export interface Endpoint {
  /** The path below `/server/publisher/`. */
  path: string;
  channels: string[];
  /** All fields of the form, in their order. */
  fields: string;
  /** Whether the fields come as JSON; "sign" is then always empty. */
  isJson?: boolean;
  /** The `data` of the reply. `icons` is the address of the folder of icons. */
  data?(icons: string): unknown;
}

/** The id that OPPO and vivo players get; the others get the hall's openid. */
const USER_ID = 7001;

const byOpenId = () => ({ openid: OPEN_ID });
const byUserId = () => ({ user_id: USER_ID });

/** Switches on the promoted games, and whatever else the game shows on these hosts. */
const adControl = () => ({
  yk_version: '1.4',
  yk_switch: 1,
  yk_jump_switch: 1,
  yk_full_screen_jump: 1,
  yk_before_finsh_jump_switch: 1,
  yk_history_list_jump: 1,
  yk_shield_gdt_export: 0,
  yk_banner_vertical_enable: 1,
  yk_native_click_switch: 1,
  yk_tool_video: 1,
  yk_click_award_num: 1,
  yk_native_tryuse_show: 1,
  yk_nulock_gate: 1,
  yk_energy_layer: 1,
  yk_energy_click_num: 99,
  yk_over_chest_layer: 1,
  yk_ready_click_num: 99,
  yk_qq_close_show: 1,
  yk_click_award_city: 1,
});

function positions(icons: string): object {
  const rows = adServerRows(icons);
  return { 'position-2': rows.slice(0, 6), 'position-3': rows.slice(6, 9), 'position-9': rows };
}

const QUICK_GAMES = ['oppo', 'vivo'];
const ALL = [...QUICK_GAMES, 'tt', 'qq', 'wx'];

export const ENDPOINTS = [
  endpoint('account/api/app_login/index', ['wx'], 'code appid', byOpenId),
  endpoint('account/api/list_config/index', ['wx'], 'appid scene', adControl),
  endpoint('account/api/list_config/index', ['wx'], 'appid', adControl),
  endpoint('ad/api/appad_new/index', ['wx'], 'appid timestamp sign', positions),
  endpoint('ad/api/appad_new/collect', ['wx'], 'user_id from_id to_id timestamp sign'),

  endpoint('platform/api/oppo_login/index', ['oppo'], 'code apk_id', byUserId),
  endpoint('platform/api/vivo_login/index', ['vivo'], 'code apk_id', byUserId),
  endpoint('platform/api/jrtt_login/index', ['tt'], 'appid code anonymous_code', byOpenId),
  endpoint('platform/api/qq_login/index', ['qq'], 'code appid', byOpenId),
  endpoint('platform/api/list_config/index', [...QUICK_GAMES, 'tt'], 'apk_id', adControl),
  endpoint('platform/api/list_config/index', ['qq'], 'apk_id timestamp sign', adControl),
  endpoint('platform/api/apk_ad/index', QUICK_GAMES, 'apk_id', platformRows),
  endpoint('platform/api/apk_ad/index', ['tt', 'qq'], 'apk_id timestamp sign', platformRows),
  endpoint('platform/api/apk_ad/click_log', QUICK_GAMES, 'apk_id link_id user_id'),
  endpoint('platform/api/oppo_in/index', ['oppo'], 'from_id oppo_id user_id from_path from_page'),
  endpoint('platform/api/jrtt_jump/index', ['tt'], 'appid from_id user_id from_path'),
  endpoint('platform/api/qq_jump/index', ['qq'], 'appid from_id user_id'),

  jsonEndpoint('export/api/export/list', 'appid timestamp sign', (icons) => ({ defaultData: platformRows(icons) })),
  jsonEndpoint('export/api/cfg/getcfg', 'appid timestamp sign', adControl),
  jsonEndpoint('export/api/export/report', 'appid user_id link_id scene ext'),
];

/** The usage tracker's reports come as JSON. */
export const TRACKER_PATH = 'ad/api/app_jump/in';

function endpoint(path: string, channels: string[], fields: string, data?: Endpoint['data']): Endpoint {
  return { path, channels, fields, data };
}

function jsonEndpoint(path: string, fields: string, data?: Endpoint['data']): Endpoint {
  return { ...endpoint(path, ALL, fields, data), isJson: true };
}
