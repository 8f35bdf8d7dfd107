import { SdkCache } from '../core/cache';
import { SdkConfig, type SpotConfig } from '../core/config';
import { SdkUserType } from '../core/definitions';
import { SdkNativeConfig } from '../core/nativeConfig';
import { SdkNativeUtils } from '../core/nativeUtils';
import { SdkManager } from '../core/sdkManager';
import { SdkUtils } from '../core/utils';
import { asList, asNumber, isRecord } from '../core/values';
import type { modes } from './modes';
import type { parameters } from './parameters';

/** The values that the maker's server sets for one game on one host, by key. */
export type OnlineGameConfig = Record<string, unknown>;

/**
 * The values of a key that are taken:
 * - `number`: what reads as a number, as a number; `numeric`: the same, as it came
 * - `maybe`: every value, as a number, even if it is none; `any`: every value, as it came
 * - `given`: every value but null; `set`: what is neither empty nor 0 nor false
 * - `always`: also when the key is missing
 */
const TAKEN = {
  number: (value: unknown) => !Number.isNaN(asNumber(value)),
  numeric: (value: unknown) => !Number.isNaN(asNumber(value)),
  maybe: (value: unknown) => value !== undefined,
  any: (value: unknown) => value !== undefined,
  given: (value: unknown) => value !== undefined && value !== null,
  set: Boolean,
  always: () => true,
};

/** A field of the facade, or what to do with the value. */
type Effect = keyof typeof parameters | keyof typeof modes | ((value: never, config: OnlineGameConfig) => void);

/** The keys in the order in which they are taken. */
const KEYS: [key: string, taken: keyof typeof TAKEN, ...effects: Effect[]][] = [
  ['serverVersion', 'number', setReview],
  ['strengthenMode', 'always', setStrengthenMode],
  ['ad_track_log', 'numeric', 'adTrackLog'],
  ['trackNum', 'number', 'trackNum'],
  ['theme', 'number', 'mgType'],
  ['canShowNativeSpot', 'number', 'canShowNativeSpot'],
  ['closeChickNative', 'number', 'showNativeBoxAdBtn', 'closeChickNative'],
  ['nativeADBtnShow', 'number', 'showNonNativeBoxAdBtn'],
  ['nativeDelayShowTime', 'maybe', to(SdkNativeConfig, 'delayShowTime')],
  ['nativeDelayDestroyTime', 'maybe', to(SdkNativeConfig, 'delayDestroyTime')],
  ['canShowNativeAd', 'any', to(SdkNativeConfig, 'canShowNativeAd')],
  ['native_trigger_mode', 'maybe', to(SdkNativeConfig, 'triggerMode')],
  ['nativeAdLoadServerRes', 'any', to(SdkNativeConfig, 'SDKNativeAdLoadServerRes')],
  ['spot_close_but_alpha', 'any', to(SdkNativeConfig.spot, 'closeAlpha')],
  ['spot_close_but_size', 'any', to(SdkNativeConfig.spot, 'closeSize')],
  ['spot_close_but_range', 'any', to(SdkNativeConfig.spot, 'closeRange')],
  ['spot_click_close', 'any', to(SdkNativeConfig.spot, 'clickClose')],
  ['banner_show_height', 'any', to(SdkNativeConfig.banner, 'showHeight')],
  ['banner_close_but_alpha', 'any', to(SdkNativeConfig.banner, 'closeAlpha')],
  ['banner_close_but_size', 'any', to(SdkNativeConfig.banner, 'closeSize')],
  ['banner_close_but_range', 'any', to(SdkNativeConfig.banner, 'closeRange')],
  ['banner_close_but_show', 'any', to(SdkNativeConfig.banner, 'CloseShow')],
  ['canShowMoreGameGrid', 'numeric', 'canShowMoreGameGrid'],
  ['buttonDelay', 'number', 'buttonDelay'],
  ['installShortcutIntervalTime', 'number', 'shortcutSpace'],
  ['installShortcutStartTime', 'number', 'shortcutStartTime'],
  ['installShortcutStartTime', 'always', allowShortcutsLater],
  ['AdBtnImg', 'number', 'AdBtnImg'],
  ['AdBtnFlag', 'number', 'AdBtnFlag'],
  ['original_plug_closing', 'number', 'nativeForceAd'],
  ['Native_icon_refresh_interval', 'number', 'Native_icon_refresh_interval'],
  ['Native_icon_close_alpha', 'number', 'Native_icon_close_alpha'],
  ['Native_icon_close_range', 'number', 'Native_icon_close_range'],
  ['Native_icon_close_size', 'number', 'Native_icon_close_size'],
  ['closeIconNative', 'number', 'closeIconNative'],
  ['closeChickNative_Icon', 'number', 'closeChickNative_Icon'],
  ['videoMark_delay_rate', 'maybe', 'videoMark_delay_rate'],
  ['videoMark_delay_time', 'maybe', 'videoMark_delay_time'],
  ['videoMark_alpha', 'maybe', 'videoMark_alpha'],
  ['videoMark_rate', 'maybe', 'videoMark_rate'],
  ['boxAD_display_rate', 'number', 'boxAD_display_rate'],
  ['protocol_display', 'number', 'protocol_display'],
  ['autoVideoLevelConfig', 'always', 'autoVideoLevelConfig'],
  ['autoTemplateLevelConfig', 'always', 'autoTemplateLevelConfig'],
  ['showBannerStartTime', 'number', onOppo('bannerStartTime')],
  ['showNativeStartTime', 'number', onOppo('nativeStartTime')],
  ['closeGamePortalaAd', 'number', onOppo('closeShowMoreGameBtnOppo')],
  ['showNativeIntervalTime', 'number', onOppo('nativeSpace')],
  ['false_contacts', 'number', 'fContacts'],
  ['closeShortcut', 'always', (close: unknown) => set('canShowShortcut', !close)],
  ['refreshBannerTime', 'number', 'refreshBannerTime'],
  ['isVerified', 'number', (wanted: number) => SdkNativeUtils.isNative || set('isVerified', wanted)],
  ['isVerified', 'always', () => SdkCache.setItem(null, SdkManager.isVerified, 'Tamber_isVerified')],
  ['AgeAppropriate', 'number', 'ageAppropriate'],
  ['isprotocol', 'number', 'isProtocol'],
  ['protocoltype', 'number', 'protocoltype'],
  ['Push_button_transparency', 'number', 'pushButtonTransparency'],
  ['Push_delay_display', 'number', 'pushDelayDisplay'],
  ['Push_delay_display', 'set', (delay: unknown) => set('pushDelayDisplay', asNumber(delay))],
  ['Tamber_reportFlag', 'number', 'reportFlag'],
  ['chanceVideo', 'number', 'chanceVideo'],
  ['spots', 'always', setNormalPace],
  ['PromoteUserParam', 'set', setPromotedPace],
  ['remainUserParam', 'set', SdkConfig.addRemainSpotConfig],
  ['isLog', 'given', (isLog: unknown) => set('isLog', asNumber(isLog))],
  ['gameCustom', 'given', 'gameCustomData'],
  ['adControls', 'set', setAdControls],
  ['ad_interval', 'set', setAdInterval],
  ['spot_Interval', 'set', (seconds: unknown) => to(SdkConfig, 'spotInterval')(asNumber(seconds))],
  ['autoSpots', 'set', (spots: unknown) => set('autoSpots', asList(spots))],
  ['ad_offer', 'set', (offer: unknown) => to(SdkConfig, 'ad_offer')(asNumber(offer))],
  ['YinLi_trackNum', 'set', drawAnalytics],
];

export function applyGameConfig(config: OnlineGameConfig): void {
  for (const [key, taken, ...effects] of KEYS) {
    if (!TAKEN[taken](config[key])) continue;
    const value = taken === 'number' || taken === 'maybe' ? asNumber(config[key]) : config[key];
    for (const effect of effects) {
      if (typeof effect === 'function') effect(value as never, config);
      else set(effect, value);
    }
  }
}

function set(field: keyof typeof parameters | keyof typeof modes, value: unknown): void {
  Object.assign(SdkManager, { [field]: value });
}

function to<Target extends object>(target: Target, field: keyof Target): (value: unknown) => void {
  return (value) => Object.assign(target, { [field]: value });
}

function onOppo(field: keyof typeof parameters): (value: unknown) => void {
  return (value) => {
    if (SdkManager.isOppo) set(field, value);
  };
}

/** Switches review mode on while the server knows only older versions of the game; testers can switch it off. */
function setReview(serverVersion: number): void {
  const isKeptOff = SdkCache.getItem('sdk_debug_saveConfig', false);
  SdkManager._isShenhe = !isKeptOff && serverVersion < SdkManager.getVersion();
}

function setStrengthenMode(mode: unknown): void {
  SdkManager.strengthenMode = asNumber(mode) || 0;
  SdkManager.isStrengthen();
}

function allowShortcutsLater(): void {
  setTimeout(() => {
    SdkManager._canAutoShortcut = true;
  }, SdkManager.shortcutStartTime * 1000);
}

function setNormalPace(_: unknown, { otherspot, spots, opSpotNew }: OnlineGameConfig): void {
  SdkConfig.addSpotConfig(SdkUserType.normal, { otherspot, spots, opSpotNew } as SpotConfig);
  SdkConfig.applySpotConfig(SdkUserType.normal);
}

function setPromotedPace(config: PromoteUserParam): void {
  SdkConfig.addSpotConfig(SdkUserType.promote, config);
  const { opSpotNight, spotPostVideo } = config;
  if (isRecord(opSpotNight)) SdkConfig.opSpotNight = opSpotNight;
  if (opSpotNight?.time) SdkConfig.setNightHours(opSpotNight.time);
  if (spotPostVideo !== undefined) SdkConfig.spotPostVideo = spotPostVideo;
}

interface PromoteUserParam extends SpotConfig {
  opSpotNight?: { time?: string };
  spotPostVideo?: number;
}

function setAdControls({ show, ...widgets }: Record<string, unknown>): void {
  for (const name of ['adReceiveCheckBox', 'adChestDialog', 'adGridChest'] as const) {
    if (isRecord(widgets[name])) set(name, widgets[name]);
  }
  if (isRecord(widgets.adProbabilisticBtn)) {
    const { probability, count, time } = widgets.adProbabilisticBtn;
    const hours = time ? asList(time).map(asNumber) : SdkManager.adProbabilisticBtn.time;
    set('adProbabilisticBtn', { probability, count, time: hours });
  }
  if (show !== undefined) set('adControlsShow', show);
}

function setAdInterval({ rates, ...rest }: Record<string, unknown>): void {
  SdkConfig.adInterval = { ...rest, rates: Array.isArray(rates) ? rates.filter(isRecord) : undefined };
}

/** Draws whether the player is in the sample. Once drawn, he stays in it. */
function drawAnalytics(percent: unknown): void {
  if (asNumber(percent) >= SdkUtils.random(100)) SdkManager.geReportFlag = 1;
}
