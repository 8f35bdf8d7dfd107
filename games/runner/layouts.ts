// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Digits, Input, Label, LayoutPath, List, Panel, Picture, Puppet, Shape, Timeline } from '#engine';

export const layouts = {
  ADGetReward: 'Views/ADGetReward.json' as LayoutPath<ADGetRewardLayout>,
  BtnADNative: 'Views/Base/BtnADNative.json' as LayoutPath<BtnADNativeLayout>,
  CloseBtnObj: 'Views/Base/CloseBtnObj.json' as LayoutPath<CloseBtnObjLayout>,
  DialogCommon: 'Views/Base/DialogCommon.json' as LayoutPath<DialogCommonLayout>,
  DialogHint: 'Views/Base/DialogHint.json' as LayoutPath<DialogHintLayout>,
  DiamondObj: 'Views/Base/DiamondObj.json' as LayoutPath<DiamondObjLayout>,
  DiamondSingleObj: 'Views/Base/DiamondSingleObj.json' as LayoutPath<DiamondSingleObjLayout>,
  FloatFontArtObj: 'Views/Base/FloatFontArtObj.json' as LayoutPath<FloatFontArtObjLayout>,
  FloatFontSystemObj: 'Views/Base/FloatFontSystemObj.json' as LayoutPath<FloatFontSystemObjLayout>,
  GameManager: 'Views/Base/GameManager.json' as LayoutPath<GameManagerLayout>,
  GameManagerBtnObj: 'Views/Base/GameManagerBtnObj.json' as LayoutPath<GameManagerBtnObjLayout>,
  GameManagerRenderObj: 'Views/Base/GameManagerRenderObj.json' as LayoutPath<GameManagerRenderObjLayout>,
  GoldObj: 'Views/Base/GoldObj.json' as LayoutPath<GoldObjLayout>,
  Guide: 'Views/Base/Guide.json' as LayoutPath<GuideLayout>,
  GuideSingle: 'Views/Base/GuideSingle.json' as LayoutPath<GuideSingleLayout>,
  Init: 'Views/Base/Init.json' as LayoutPath<InitLayout>,
  PreLoad: 'Views/Base/PreLoad.json' as LayoutPath<PreLoadLayout>,
  PreLoadCutIn: 'Views/Base/PreLoadCutIn.json' as LayoutPath<PreLoadCutInLayout>,
  RedDotObj: 'Views/Base/RedDotObj.json' as LayoutPath<RedDotObjLayout>,
  ReturnBtnObj: 'Views/Base/ReturnBtnObj.json' as LayoutPath<ReturnBtnObjLayout>,
  Set: 'Views/Base/Set.json' as LayoutPath<SetLayout>,
  Setting: 'Views/Base/Setting.json' as LayoutPath<SettingLayout>,
  StaminaObj: 'Views/Base/StaminaObj.json' as LayoutPath<StaminaObjLayout>,
  Start: 'Views/Base/Start.json' as LayoutPath<StartLayout>,
  BeRewarded: 'Views/BeRewarded.json' as LayoutPath<BeRewardedLayout>,
  BeRewardedLevel: 'Views/BeRewardedLevel.json' as LayoutPath<BeRewardedLevelLayout>,
  CheckIn: 'Views/CheckIn.json' as LayoutPath<CheckInLayout>,
  CheckInDay6RenderObj: 'Views/CheckInDay6RenderObj.json' as LayoutPath<CheckInDay6RenderObjLayout>,
  CheckInDay7RrwardRenderObj: 'Views/CheckInDay7RrwardRenderObj.json' as LayoutPath<CheckInDay7RrwardRenderObjLayout>,
  Defeated: 'Views/Defeated.json' as LayoutPath<DefeatedLayout>,
  EndLessSettle: 'Views/EndLessSettle.json' as LayoutPath<EndLessSettleLayout>,
  Levels: 'Views/Levels.json' as LayoutPath<LevelsLayout>,
  Lottery: 'Views/Lottery.json' as LayoutPath<LotteryLayout>,
  LotteryRenderObj: 'Views/LotteryRenderObj.json' as LayoutPath<LotteryRenderObjLayout>,
  LuckyWheel: 'Views/LuckyWheel.json' as LayoutPath<LuckyWheelLayout>,
  LuckyWheelRenderObj: 'Views/LuckyWheelRenderObj.json' as LayoutPath<LuckyWheelRenderObjLayout>,
  Probabilitypublicity: 'Views/Probabilitypublicity.json' as LayoutPath<ProbabilitypublicityLayout>,
  PropTry: 'Views/PropTry.json' as LayoutPath<PropTryLayout>,
  Resurgence: 'Views/Resurgence.json' as LayoutPath<ResurgenceLayout>,
  SkillUpgradeObj: 'Views/SkillUpgradeObj.json' as LayoutPath<SkillUpgradeObjLayout>,
  SkillUpgradeRenderObj: 'Views/SkillUpgradeRenderObj.json' as LayoutPath<SkillUpgradeRenderObjLayout>,
  Skin: 'Views/Skin.json' as LayoutPath<SkinLayout>,
  SkinRenderObj: 'Views/SkinRenderObj.json' as LayoutPath<SkinRenderObjLayout>,
  SkinTry: 'Views/SkinTry.json' as LayoutPath<SkinTryLayout>,
  SpecialAwards: 'Views/SpecialAwards.json' as LayoutPath<SpecialAwardsLayout>,
  Victory: 'Views/Victory.json' as LayoutPath<VictoryLayout>,
  test: 'Views/test.json' as LayoutPath<testLayout>,
};

export interface ADGetRewardLayout extends Box {
  background: Picture;
  rays: Puppet;
  rewardBigPic: Picture;
  tattleWard: Picture;
  title: Picture;
  rewardIcon: Picture;
  rewardNum: Label;
  boxNum: Picture;
  btnADGet: Picture;
  btnNextTime: Picture;
  btnADNative: Picture;
}

export interface BtnADNativeLayout extends Box {
  btnADNative: Picture;
}

export interface CloseBtnObjLayout extends Box {
  btnClose: Picture;
}

export interface DialogCommonLayout extends Box {
  background: Picture;
  Board: Picture;
  ViewBox: Box;
  Tattle: Label;
  BtnClose: Box;
  content: Box;
  open_popup: Timeline;
  open_popupRotate: Timeline;
  close_shrink: Timeline;
}

export interface DialogHintLayout extends Box {
  background: Picture;
  title: Label;
  btnClose: Box;
  describe: Label;
  btnConfirm: Box;
  Single: Box;
  checkPic: Picture;
  checkBox: Box;
  btnCancel: Box;
  content_Check: Box;
  boxTitle: Picture;
  btnCloseDouble: Box;
  btnCancelDouble: Picture;
  boxFreeWord: Box;
  boxADWord: Box;
  btnConfirmDouble: Picture;
  Double: Box;
}

export interface DiamondObjLayout extends Box {
  baord: Picture;
  icon: Picture;
  num: Label;
  btnAdd: Picture;
}

export interface DiamondSingleObjLayout extends Box {
  icon: Picture;
  num: Label;
}

export interface FloatFontArtObjLayout extends Box {
  imgIcon: Picture;
  lbContent: Label;
  box: Box;
  ani1: Timeline;
  ani2: Timeline;
  ani3: Timeline;
}

export interface FloatFontSystemObjLayout extends Box {
  imgIcon: Picture;
  lbContent: Label;
  box: Box;
  ani1: Timeline;
}

export interface GameManagerLayout extends Box {
  background: Picture;
  plValueView: Panel;
  btnClose: Label;
  panel: Shape;
  btnConfirm: Picture;
  btnClear: Picture;
  btnPause: Picture;
  btnReset: Picture;
}

export type GameManagerBtnObjLayout = Box;

export interface GameManagerRenderObjLayout extends Box {
  lbKey: Label;
  txPValue: Input;
}

export interface GoldObjLayout extends Box {
  baord: Picture;
  icon: Picture;
  num: Label;
  btnAdd: Picture;
}

export interface GuideLayout extends Box {
  background: Picture;
  imgStageClick: Picture;
  aniShowDialog: Timeline;
  aniPointingR: Timeline;
  aniPointingL: Timeline;
  aniHint: Timeline;
}

export interface GuideSingleLayout extends Box {
  imgFrame: Picture;
  imgRipple: Picture;
  imgHand: Picture;
  Click: Timeline;
}

export interface InitLayout extends Box {
  background: Picture;
}

export interface PreLoadLayout extends Box {
  imgLogo: Picture;
}

export type PreLoadCutInLayout = Box;

export interface RedDotObjLayout extends Box {
  dot: Picture;
  aniHint: Timeline;
}

export interface ReturnBtnObjLayout extends Box {
  btnReturn: Picture;
}

export interface SetLayout extends Box {
  background: Picture;
}

export interface SettingLayout extends Box {
  background: Picture;
  pro: Picture;
  cir: Picture;
  scroll: Box;
  box1: Picture;
  box2: Picture;
  box3: Picture;
  title: Picture;
  btn_close: Picture;
  bg: Picture;
}

export interface StaminaObjLayout extends Box {
  baord: Picture;
  icon: Picture;
  num: Label;
  btnAdd: Picture;
  countDown: Label;
  boxCountHint: Box;
}

export interface StartLayout extends Box {
  startPic: Box;
  lbLevel: Label;
  lbEndlessTitle: Label;
  lbHow: Label;
  btnCheckIn: Picture;
  btnLotteryADPic: Picture;
  key1: Picture;
  key2: Picture;
  key3: Picture;
  btnLottery: Picture;
  btnLuckyWheel: Picture;
  btnSkin: Picture;
  btnCutMode: Picture;
  imgCost: Picture;
  imgStart: Picture;
  skills: Box;
  btn_set: Picture;
  agBtn: Picture;
  boxChangeMode: Box;
  aniOpen: Timeline;
  key1Ani: Timeline;
  key2Ani: Timeline;
  key3Ani: Timeline;
  aniChangeMode: Timeline;
}

export interface BeRewardedLayout extends Box {
  background: Picture;
  rays: Puppet;
  rewardBigPic: Picture;
  boxPreview: Box;
  title: Picture;
  rewardIcon: Picture;
  rewardNum: Label;
  boxNum: Picture;
  imgBtnWordThree: Box;
  imgBtnDirectWord: Picture;
  btnADGet: Picture;
  btnDirect: Picture;
  btnADNative: Picture;
}

export interface BeRewardedLevelLayout extends Box {
  background: Picture;
  rays: Puppet;
  rewardBigPic: Picture;
  title: Picture;
  rewardIcon: Picture;
  rewardNum: Label;
  boxNum: Picture;
  btnThreeGet: Picture;
  btnDirect: Picture;
}

export interface CheckInLayout extends Box {
  background: Picture;
  listDay6: List<CheckInDay6RenderObjLayout>;
  imgDay7: Picture;
  listDay7Reward: List<CheckInDay7RrwardRenderObjLayout>;
  day7Box: Picture;
  panel: Picture;
  title: Picture;
  UIView: Box;
  lbAlready: Label;
  btnCheck: Picture;
  imgWordDouble: Picture;
  imgWordPlain: Picture;
  btnADGet: Picture;
  aniOpen: Timeline;
  aniDay7: Timeline;
}

export interface CheckInDay6RenderObjLayout extends Box {
  dayNum: Picture;
  icon: Picture;
  rewardNum: Label;
  imgMask: Picture;
  alreadyPic: Picture;
  board: Picture;
  aniHint: Timeline;
}

export interface CheckInDay7RrwardRenderObjLayout extends Box {
  icon: Picture;
  rewardNum: Label;
}

export interface DefeatedLayout extends Box {
  background: Picture;
  title: Picture;
  lbCovered: Label;
  lbLvNum: Label;
  plate: Picture;
  emoji: Puppet;
  btnAgain: Picture;
  btnADGet: Picture;
}

export interface EndLessSettleLayout extends Box {
  background: Picture;
  ornament: Box;
  title: Picture;
  lbMileage: Label;
  plate: Picture;
  rays: Puppet;
  diamond: Picture;
  lbRewardNum: Label;
  plateReward: Picture;
  lbBonus: Label;
  btnADGet: Picture;
  btnDirect: Picture;
  btnADNative: Picture;
}

export interface LevelsLayout extends Box {
  imgFlash: Picture;
  imgBeAttacked: Picture;
  btnReturn: Picture;
  lbArrival: Label;
  lbPhew: Label;
  levelProgress: Picture;
  lbCurLevel: Label;
  boxLv: Box;
  key1: Picture;
  key2: Picture;
  key3: Picture;
  boxKey: Box;
  lbMileage: Label;
  boxEndless: Box;
  glow: Shape;
  imgRainbowEnergy: Box;
  lbStorage: Label;
  boxStorage: Box;
  lbDiamondNum: Label;
  imgDiamond: Picture;
  lbLesson: Label;
  lbLessonMore: Label;
  boxLesson: Picture;
  imgHand: Picture;
  boxSwipe: Box;
  boxGrace: Picture;
  imgShield: Picture;
  boxStair: Box;
  lbContinuousNum: Label;
  boxRoleData: Box;
  aniBeAttacked: Timeline;
  aniContinuousNum: Timeline;
  aniLesson: Timeline;
  aniGrace: Timeline;
  aniArrival: Timeline;
  aniClimbed: Timeline;
  aniPhew: Timeline;
  aniDiamond: Timeline;
  aniStairHint: Timeline;
  aniSwipe: Timeline;
  aniSignal: Timeline;
}

export interface LotteryLayout extends Box {
  background: Picture;
  imgBestRewardPic: Picture;
  lbBsetRewardNum: Label;
  key1: Picture;
  key2: Picture;
  key3: Picture;
  boxKey: Box;
  lbOpenAll: Label;
  chestBox: Box;
  panel: Picture;
  title: Picture;
  boxTitle: Box;
  btnReturn: Picture;
  btnADGet: Picture;
}

export interface LotteryRenderObjLayout extends Box {
  chestIcon: Picture;
  imgRewardIcon: Picture;
  lbNum: Label;
  imgAd: Picture;
  aniWobble: Timeline;
}

export interface LuckyWheelLayout extends Box {
  background: Picture;
  light: Picture;
  rewardContent: Picture;
  wheel: Box;
  title: Picture;
  btn_tips: Picture;
  btnLater: Picture;
  lbNum: Label;
  boxNum: Picture;
  imgWordFree: Picture;
  imgWordTurn: Box;
  btnADGet: Picture;
  aniLight: Timeline;
}

export interface LuckyWheelRenderObjLayout extends Box {
  icon: Picture;
  num: Label;
}

export interface ProbabilitypublicityLayout_m_listCell extends Box {
  icon: Picture;
  numtxt: Label;
  probtxt: Label;
}

export interface ProbabilitypublicityLayout extends Box {
  mengban: Picture;
  title: Picture;
  m_list: List<ProbabilitypublicityLayout_m_listCell>;
  panel: Picture;
}

export interface PropTryLayout extends Box {
  background: Picture;
  title: Picture;
  rays: Puppet;
  imgRewardPic: Picture;
  lbDescribe: Label;
  btnADGet: Picture;
  btnDirect: Picture;
  btnADNative: Picture;
  ani1: Timeline;
}

export interface ResurgenceLayout extends Box {
  background: Picture;
  heart: Puppet;
  title: Picture;
  ftcCountDown: Digits;
  btnADGet: Picture;
  btnAbandon: Label;
  btnADNative: Picture;
}

export interface SkillUpgradeObjLayout extends Box {
  list: List<SkillUpgradeRenderObjLayout>;
}

export interface SkillUpgradeRenderObjLayout extends Box {
  imgSkillIcon: Picture;
  imgName: Picture;
  lbLevel: Label;
  lbEffect: Label;
  imgResIcon: Picture;
  lbConsume: Label;
  ImgResBoard: Picture;
  ImgMaxLv: Picture;
  imgBoard: Picture;
  redDot: Box;
  aniRaise: Timeline;
}

export interface SkinLayout extends Box {
  btnReturn: Picture;
  boxTap: Box;
  list: List<SkinRenderObjLayout>;
  panel: Picture;
  boxFree: Box;
  boxCheckIn: Box;
  boxLotteryChest: Box;
  boxADNum: Label;
  boxAD: Box;
  boxGoldNum: Label;
  boxGold: Box;
  boxLuckyWheel: Box;
  btnGet: Picture;
  aniOpen: Timeline;
}

export interface SkinRenderObjLayout extends Box {
  imgIcon: Picture;
  imgLock: Picture;
  imgDesIcon: Picture;
  lbDescribe: Label;
  imgBoard: Picture;
  imgAniBoard: Picture;
}

export interface SkinTryLayout extends Box {
  background: Picture;
  rays: Puppet;
  boxPreview: Box;
  title: Picture;
  btnADGet: Picture;
  btnDirect: Picture;
  btnADNative: Picture;
}

export interface SpecialAwardsLayout extends Box {
  background: Picture;
  title: Picture;
  rays: Puppet;
  boxPreview: Box;
  imgReward: Picture;
  btnEndlessInto: Picture;
  boxEndlessInto: Box;
  btnSkinTry: Picture;
  boxSkinTry: Box;
  lbCurrencyNum: Label;
  plate: Picture;
  btnCurrency3M: Picture;
  boxCurrency: Box;
  btnSkin: Picture;
  boxSkin: Box;
  btnLuckyWheelAgain: Picture;
  boxLuckyWheelAgain: Box;
  btnNextTime: Picture;
}

export interface VictoryLayout extends Box {
  background: Picture;
  ornament: Box;
  title: Picture;
  lbLvNum: Label;
  plate: Picture;
  emoji: Puppet;
  imgPointerMultiple: Picture;
  dial: Picture;
  lbRewardNum: Label;
  btnADGet: Picture;
  lbBonus: Label;
  btnDirect: Picture;
  btnADNative: Picture;
  ani1: Timeline;
}

export type testLayout = Box;
