// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Input, Label, LayoutPath, Picture, Puppet, Shape } from '#engine';

export const layouts = {
  clearDataBtn: 'prefab/clearDataBtn.json' as LayoutPath<clearDataBtnLayout>,
  btn_fast_shortcut: 'sdkPref/fastModule/btn_fast_shortcut.json' as LayoutPath<btn_fast_shortcutLayout>,
  btn_fast_sliderBar: 'sdkPref/fastModule/btn_fast_sliderBar.json' as LayoutPath<btn_fast_sliderBarLayout>,
  fastCheckBox: 'sdkPref/fastModule/fastCheckBox.json' as LayoutPath<fastCheckBoxLayout>,
  fastWebSubReturnBtn: 'sdkPref/fastModule/fastWebSubReturnBtn.json' as LayoutPath<fastWebSubReturnBtnLayout>,
  NativeSpot: 'sdkPref/native/NativeSpot.json' as LayoutPath<NativeSpotLayout>,
  Tamber_ageAppropriate: 'sdkPref/privacy/Tamber_ageAppropriate.json' as LayoutPath<Tamber_ageAppropriateLayout>,
  ageBtn: 'sdkPref/privacy/ageBtn.json' as LayoutPath<ageBtnLayout>,
  fastISBN: 'sdkPref/privacy/fastISBN.json' as LayoutPath<fastISBNLayout>,
  privacyPanel: 'sdkPref/privacy/privacyPanel.json' as LayoutPath<privacyPanelLayout>,
  verifiedPre: 'sdkPref/privacy/verifiedPre.json' as LayoutPath<verifiedPreLayout>,
  xieyiView: 'sdkPref/privacy/xieyiView.json' as LayoutPath<xieyiViewLayout>,
  xyBtn: 'sdkPref/privacy/xyBtn.json' as LayoutPath<xyBtnLayout>,
  MoreGameBox: 'sdkPref/recom/MoreGameBox.json' as LayoutPath<MoreGameBoxLayout>,
  MoreGameIcon: 'sdkPref/recom/MoreGameIcon.json' as LayoutPath<MoreGameIconLayout>,
  AdGridChest: 'sdkPref/sdk/AdGridChest.json' as LayoutPath<AdGridChestLayout>,
  AdGridChestCell: 'sdkPref/sdk/AdGridChestCell.json' as LayoutPath<AdGridChestCellLayout>,
  AdReceiveCheckBox: 'sdkPref/sdk/AdReceiveCheckBox.json' as LayoutPath<AdReceiveCheckBoxLayout>,
  LuPingBtn: 'sdkPref/sdk/LuPingBtn.json' as LayoutPath<LuPingBtnLayout>,
  SdkDebug: 'sdkPref/sdk/SdkDebug.json' as LayoutPath<SdkDebugLayout>,
  SdkDebugDev: 'sdkPref/sdk/SdkDebugDev.json' as LayoutPath<SdkDebugDevLayout>,
  Shortcut: 'sdkPref/sdk/Shortcut.json' as LayoutPath<ShortcutLayout>,
  endRectangles: 'sdkPref/sdk/endRectangles.json' as LayoutPath<endRectanglesLayout>,
  endWheel: 'sdkPref/sdk/endWheel.json' as LayoutPath<endWheelLayout>,
  sliderBarBtn: 'sdkPref/sdk/sliderBar/sliderBarBtn.json' as LayoutPath<sliderBarBtnLayout>,
  sliderBarPage: 'sdkPref/sdk/sliderBar/sliderBarPage.json' as LayoutPath<sliderBarPageLayout>,
};

export interface clearDataBtnLayout extends Shape {
  text: Label;
}

export type btn_fast_shortcutLayout = Box;

export type btn_fast_sliderBarLayout = Box;

export interface fastCheckBoxLayout extends Box {
  cir: Picture;
  checkMark: Picture;
  tips: Picture;
  checkBox: Box;
  btn_ad: Picture;
  btn_normal: Picture;
}

export type fastWebSubReturnBtnLayout = Picture;

export interface NativeSpotLayout extends Box {
  pinbi: Shape;
  touch: Box;
  titleLabel: Label;
  desc: Label;
  icon: Picture;
  image: Picture;
  text: Label;
  click: Picture;
  close: Picture;
  frame: Picture;
}

export interface Tamber_ageAppropriateLayout extends Box {
  mengban: Shape;
  panel: Shape;
  title: Label;
  closeBtn: Box;
  bg: Picture;
}

export type ageBtnLayout = Picture;

export interface fastISBNLayout extends Box {
  title: Label;
  tip: Label;
  isbn: Label;
  ageTip: Label;
}

export interface privacyPanelLayout extends Box {
  mengban: Picture;
  title: Label;
  message: Label;
  privacy: Label;
  user: Label;
  time: Label;
  ret: Picture;
  ok: Picture;
  bg: Picture;
}

export interface verifiedPreLayout extends Box {
  mengban: Shape;
  title: Label;
  notice: Label;
  nameEditBox: Input;
  idEditBox: Input;
  text: Label;
  btn: Shape;
  panel: Shape;
}

export interface xieyiViewLayout extends Box {
  panel: Box;
  closeBtn: Shape;
  bg: Shape;
}

export type xyBtnLayout = Picture;

export interface MoreGameBoxLayout extends Box {
  bg: Shape;
  content: Box;
  scroll: Box;
}

export interface MoreGameIconLayout extends Box {
  icon: Picture;
  bgIcon: Picture;
  red: Shape;
}

export interface AdGridChestLayout extends Box {
  bg2: Picture;
  bg: Picture;
  title: Picture;
  item: AdGridChestCellLayout;
  box: Box;
  ad: Picture;
  txt: Label;
  get: Picture;
  close: Box;
  btn: Box;
  num: Label;
  count: Picture;
  time: Label;
  info: Label;
  probability: Box;
}

export interface AdGridChestCellLayout extends Box {
  shadow: Picture;
  baoxiang: Puppet;
  icon: Picture;
  num: Label;
  award: Picture;
  ad: Picture;
}

export interface AdReceiveCheckBoxLayout extends Box {
  checkmark: Picture;
  box: Picture;
  tips: Label;
  checkBox: Box;
  ad: Picture;
}

export interface LuPingBtnLayout extends Box {
  start: Picture;
  rec: Picture;
  stop: Picture;
}

export interface SdkDebugLayout extends Box {
  bg: Shape;
  panel: Box;
  clear: Label;
  close: Label;
  check: Label;
  version: Label;
  info: Box;
  detailTxt: Label;
  detail: Box;
}

export interface SdkDebugDevLayout extends Box {
  btn: Box;
  bg: Shape;
  title: Label;
  box: Shape;
  check: Label;
  fackAd: Shape;
  saveConfig: Shape;
  consoleInfo: Shape;
  v1: Label;
  v2: Label;
  versionInfo: Shape;
  noVideo: Shape;
  videoFail: Shape;
  strengthen: Shape;
  adUser: Shape;
  noVerify: Shape;
  clear: Shape;
  content: Box;
  scroll0: Box;
  showBanner: Shape;
  showSpot: Shape;
  showSpot1: Shape;
  showSpot2: Shape;
  showVideoAd: Shape;
  showGridAd: Shape;
  showGameBanner: Shape;
  showGameDrawer: Shape;
  showCustomAd0: Shape;
  showCustomAd1: Shape;
  hideBanner: Shape;
  hideAllAd: Shape;
  moreAd: Shape;
  showSysBanner: Shape;
  showNativeBanner: Shape;
  showSysSpot: Shape;
  showNativeSpot: Shape;
  showSCustom0: Shape;
  showSCustom1: Shape;
  showMCustom0: Shape;
  showMCustom1: Shape;
  showLCustom0: Shape;
  showLCustom1: Shape;
  showCustomFast: Shape;
  group: Box;
  scroll1: Box;
  panel: Box;
  btn_prev: Shape;
  btn_next: Shape;
  close: Label;
  hide: Label;
  menu: Box;
}

export interface ShortcutLayout extends Picture {
  heartBg: Picture;
  heart: Picture;
  figer: Picture;
}

export interface endRectanglesLayout extends Box {
  img_zb: Picture;
  img_tiao: Picture;
  cir: Picture;
  checkMark: Picture;
  tips: Picture;
  checkBox: Box;
  ad: Picture;
  text: Picture;
  btn_duobeilingqu: Picture;
  btn_lingqu: Picture;
  btn_putonglingqu: Picture;
}

export interface endWheelLayout extends Box {
  wheel: Picture;
  arrow: Picture;
  cir: Picture;
  pointer: Box;
  ad: Picture;
  btn_duobeilingqu: Picture;
  btn_lingqu: Picture;
  btn_putonglingqu: Picture;
  di: Picture;
  checkMark: Picture;
  tips: Picture;
  checkBox: Box;
  itemNum: Label;
}

export interface sliderBarBtnLayout extends Box {
  icon: Picture;
  tips: Shape;
}

export interface sliderBarPageLayout extends Box {
  mengban: Shape;
  label: Label;
  punct: Picture;
  tips: Picture;
  hand: Picture;
  list_1: Picture;
  info: Label;
  '1': Picture;
  list_2: Picture;
  icon: Picture;
  '2': Picture;
  list_3: Picture;
  '3': Picture;
  num: Label;
  title: Picture;
  close: Picture;
  jump: Picture;
  ok: Picture;
  get: Picture;
  video: Picture;
  btn: Box;
  box: Picture;
}
