// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, List, Panel, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  AdGetDiamond: 'AdGetDiamond.json' as LayoutPath<AdGetDiamondLayout>,
  Gift: 'Gift.json' as LayoutPath<GiftLayout>,
  Loading: 'Loading.json' as LayoutPath<LoadingLayout>,
  Main: 'Main.json' as LayoutPath<MainLayout>,
  MoreGame: 'MoreGame.json' as LayoutPath<MoreGameLayout>,
  Mystery: 'Mystery.json' as LayoutPath<MysteryLayout>,
  Photo: 'Photo.json' as LayoutPath<PhotoLayout>,
  Result: 'Result.json' as LayoutPath<ResultLayout>,
  Setting: 'Setting.json' as LayoutPath<SettingLayout>,
  Shop: 'Shop.json' as LayoutPath<ShopLayout>,
  Sign: 'Sign.json' as LayoutPath<SignLayout>,
  TryUse: 'TryUse.json' as LayoutPath<TryUseLayout>,
  Unlock: 'Unlock.json' as LayoutPath<UnlockLayout>,
  NativeAdDialog: 'commonUI/NativeAdDialog.json' as LayoutPath<NativeAdDialogLayout>,
  TryUseDialog: 'commonUI/TryUseDialog.json' as LayoutPath<TryUseDialogLayout>,
  UnlockNewDialog: 'commonUI/UnlockNewDialog.json' as LayoutPath<UnlockNewDialogLayout>,
  ElectItem: 'commonUI/prefab/ElectItem.json' as LayoutPath<ElectItemLayout>,
  ExportFloatButton: 'prefabs/wechat/ExportFloatButton.json' as LayoutPath<ExportFloatButtonLayout>,
  ExportFlyBox_1: 'prefabs/wechat/ExportFlyBox_1.json' as LayoutPath<ExportFlyBox_1Layout>,
  ExportHorizontalList_2: 'prefabs/wechat/ExportHorizontalList_2.json' as LayoutPath<ExportHorizontalList_2Layout>,
  ExportLikeList: 'prefabs/wechat/ExportLikeList.json' as LayoutPath<ExportLikeListLayout>,
  ExportMoreGame: 'prefabs/wechat/ExportMoreGame.json' as LayoutPath<ExportMoreGameLayout>,
  FakeExitButton: 'prefabs/wechat/FakeExitButton.json' as LayoutPath<FakeExitButtonLayout>,
  GoldSp: 'prefact/GoldSp.json' as LayoutPath<GoldSpLayout>,
  MoreGame1: 'prefact/MoreGame1.json' as LayoutPath<MoreGame1Layout>,
  MoreGame2: 'prefact/MoreGame2.json' as LayoutPath<MoreGame2Layout>,
  FloatAd: 'scene/ad/FloatAd.json' as LayoutPath<FloatAdLayout>,
  FullAd: 'scene/ad/FullAd.json' as LayoutPath<FullAdLayout>,
  FullAd_1: 'scene/ad/FullAd_1.json' as LayoutPath<FullAd_1Layout>,
  Board: 'ui/Board.json' as LayoutPath<BoardLayout>,
  Button: 'ui/Button.json' as LayoutPath<ButtonLayout>,
  ButtonText: 'ui/ButtonText.json' as LayoutPath<ButtonTextLayout>,
  Caption: 'ui/Caption.json' as LayoutPath<CaptionLayout>,
  CheckBox: 'ui/CheckBox.json' as LayoutPath<CheckBoxLayout>,
  CloseButton: 'ui/CloseButton.json' as LayoutPath<CloseButtonLayout>,
  CountPlate: 'ui/CountPlate.json' as LayoutPath<CountPlateLayout>,
  Dot: 'ui/Dot.json' as LayoutPath<DotLayout>,
  ExitButton: 'ui/ExitButton.json' as LayoutPath<ExitButtonLayout>,
  GameCell: 'ui/GameCell.json' as LayoutPath<GameCellLayout>,
  GameRow: 'ui/GameRow.json' as LayoutPath<GameRowLayout>,
  GarmentTile: 'ui/GarmentTile.json' as LayoutPath<GarmentTileLayout>,
  ItemTile: 'ui/ItemTile.json' as LayoutPath<ItemTileLayout>,
  NamedGame: 'ui/NamedGame.json' as LayoutPath<NamedGameLayout>,
  PlainButton: 'ui/PlainButton.json' as LayoutPath<PlainButtonLayout>,
  PlainReward: 'ui/PlainReward.json' as LayoutPath<PlainRewardLayout>,
  ProgressBar: 'ui/ProgressBar.json' as LayoutPath<ProgressBarLayout>,
  Rays: 'ui/Rays.json' as LayoutPath<RaysLayout>,
  Shade: 'ui/Shade.json' as LayoutPath<ShadeLayout>,
  ShopCell: 'ui/ShopCell.json' as LayoutPath<ShopCellLayout>,
  SignDay: 'ui/SignDay.json' as LayoutPath<SignDayLayout>,
  Switch: 'ui/Switch.json' as LayoutPath<SwitchLayout>,
  Text: 'ui/Text.json' as LayoutPath<TextLayout>,
  WishMark: 'ui/WishMark.json' as LayoutPath<WishMarkLayout>,
  UIAdwardBox: 'view/UIAdwardBox.json' as LayoutPath<UIAdwardBoxLayout>,
  UIAdwardEnergy: 'view/UIAdwardEnergy.json' as LayoutPath<UIAdwardEnergyLayout>,
};

export interface AdGetDiamondLayout extends Box {
  mengban: ShadeLayout;
  icon: Picture;
  txtAward: CaptionLayout;
  btn_close: CloseButtonLayout;
  btn_adGet: ButtonLayout;
  tips: Picture;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: ButtonLayout;
  bg: Picture;
}

export interface GiftLayout_spListCell extends Box {
  img: Picture;
}

export interface GiftLayout extends Box {
  bg: Picture;
  spTitle: CaptionLayout;
  spList: List<GiftLayout_spListCell>;
  spzx: Picture;
  sphw: Picture;
  spys: Picture;
  spsp: Picture;
  spReceiveEnd: Box;
  btnLeft: ButtonLayout;
  btnRight: ButtonLayout;
  btnReceive: ButtonLayout;
  spText: CaptionLayout;
  spText2: CaptionLayout;
  btnClose: CloseButtonLayout;
  main: Box;
}

export interface LoadingLayout extends Box {
  background: Picture;
  gameLogo: Picture;
  frame: Picture;
  progressBar: Picture;
  progressTxt: Label;
  progress: Box;
}

export interface MainLayout extends Box {
  boxTouch: Box;
  paintSpot: Picture;
  gameLogo: Picture;
  txtLevel: Label;
  plate: Picture;
  spTop: Box;
  mark0: WishMarkLayout;
  imgStar0: Picture;
  mark1: WishMarkLayout;
  imgStar1: Picture;
  mark2: WishMarkLayout;
  imgStar2: Picture;
  spStar: Box;
  frame: Picture;
  imgPurpose: Picture;
  anyChoice: CaptionLayout;
  wishCard: Box;
  spPurpose: Box;
  btnSet: Picture;
  fastWebSubReturnBtn: Picture;
  agBtn: Picture;
  text1: Label;
  btnColor: Picture;
  btnPattern: Picture;
  btnJewelry: Picture;
  imgThink: Picture;
  spThink: Picture;
  imgTip: Picture;
  shopNew: DotLayout;
  btnShop: Picture;
  signDue: DotLayout;
  btnSign: Picture;
  vocRestart: Picture;
  btnRestart: Picture;
  hand: Picture;
  spMoveChange: Picture;
  vocStart: Picture;
  btnStart: Picture;
  box_xz: Picture;
  garment1: GarmentTileLayout;
  garment2: GarmentTileLayout;
  garment3: GarmentTileLayout;
  garment4: GarmentTileLayout;
  garment5: GarmentTileLayout;
  garment6: GarmentTileLayout;
  garment7: GarmentTileLayout;
  garment8: GarmentTileLayout;
  garment9: GarmentTileLayout;
  garment10: GarmentTileLayout;
  garment11: GarmentTileLayout;
  garment12: GarmentTileLayout;
  boxBtn1: Panel;
  item1: ItemTileLayout;
  item2: ItemTileLayout;
  item3: ItemTileLayout;
  item4: ItemTileLayout;
  item5: ItemTileLayout;
  item6: ItemTileLayout;
  item7: ItemTileLayout;
  item8: ItemTileLayout;
  item9: ItemTileLayout;
  item10: ItemTileLayout;
  boxBtn2: Box;
  spGold: GoldSpLayout;
  btnGift: Picture;
  progress_brush: ProgressBarLayout;
  reflection: Picture;
  mirror: Picture;
  btn_next: Picture;
  guide: Picture;
  exitBtn: FakeExitButtonLayout;
  'elect-list-name': ExportHorizontalList_2Layout;
  exportgames: ExportMoreGameLayout;
  ani4: Timeline;
  aniTip: Timeline;
  aniStart: Timeline;
}

export interface MoreGameLayout_listCell extends Box {
  bg: Picture;
  icon: Picture;
  nameTxt: TextLayout;
}

export interface MoreGameLayout extends Box {
  mengban: ShadeLayout;
  list: List<MoreGameLayout_listCell>;
  closeBtn: CloseButtonLayout;
  closeBtn2: CloseButtonLayout;
  frame: BoardLayout;
}

export interface MysteryLayout extends Box {
  mengban: ShadeLayout;
  shadow: Picture;
  outfitPicture: Picture;
  imgMask: Box;
  outfit: Box;
  txtRatio: CaptionLayout;
  frame: Picture;
}

export interface PhotoLayout extends Box {
  bg: Picture;
  flash: Shape;
  spPhoto: Picture;
  txtOccasion: CaptionLayout;
  txtLikes: CaptionLayout;
  spPhone: Picture;
  spblog: Picture;
  closeUp: Picture;
  print: Box;
  spoldphoto: Picture;
  btnClose: CloseButtonLayout;
  topContent: Box;
  txtComment: CaptionLayout;
  sphzh: Picture;
  spzan: Picture;
  prizePicture: Picture;
  prize: Box;
  btnShare: ButtonLayout;
  btnSkip: Label;
  content: Box;
  ImgNative: Picture;
  txtShowAD: ButtonTextLayout;
  btnShowAD: PlainButtonLayout;
  btnContinue: PlainButtonLayout;
  btnCloseNative: CloseButtonLayout;
  spNativeAD: Picture;
  spGold: GoldSpLayout;
  appear: Timeline;
}

export interface ResultLayout extends Box {
  mengban: ShadeLayout;
  confetti: Box;
  light: RaysLayout;
  headline: CaptionLayout;
  star1: Picture;
  star2: Picture;
  star3: Picture;
  stars: Box;
  ImgTitle: Picture;
  iconImg: Picture;
  txtAward: CaptionLayout;
  coinLayer: Box;
  btnSkip: ButtonLayout;
  btnRestart: ButtonLayout;
  diamond: Picture;
  endWheel: Box;
  plainReward: PlainRewardLayout;
  adBox: ExportFlyBox_1Layout;
  content: Box;
  icon: Picture;
  realTitleTxt: TextLayout;
  titleTxt: TextLayout;
  goBtn: ButtonLayout;
  btnClosenative: CloseButtonLayout;
  ImgNativeLayer: Picture;
  spGold: GoldSpLayout;
  appear: Timeline;
}

export interface SettingLayout extends Box {
  mengban: ShadeLayout;
  btnClose: CloseButtonLayout;
  btnSound: SwitchLayout;
  btnRock: SwitchLayout;
  btnMusic: SwitchLayout;
  bg: BoardLayout;
}

export interface ShopLayout extends Box {
  mengban: ShadeLayout;
  tab0: Picture;
  tab1: Picture;
  tab2: Picture;
  tab3: Picture;
  tab: Box;
  list: List<ShopCellLayout>;
  diamond: Picture;
  txtBuy: CaptionLayout;
  btnBuy: ButtonLayout;
  btnVideo: ButtonLayout;
  btnClose: CloseButtonLayout;
  note: CaptionLayout;
  spGold: GoldSpLayout;
  bglayer: Box;
}

export interface SignLayout extends Box {
  mengban: ShadeLayout;
  item1: SignDayLayout;
  item2: SignDayLayout;
  item3: SignDayLayout;
  item4: SignDayLayout;
  item5: SignDayLayout;
  item6: SignDayLayout;
  icon: Picture;
  iconbg: Picture;
  goldIcon: Picture;
  day: CaptionLayout;
  daybg: Picture;
  gold: TextLayout;
  item7: Picture;
  frame: Picture;
  title: Picture;
  closeBtn: CloseButtonLayout;
  getMoreBtn: ButtonLayout;
  tips: CaptionLayout;
  checkBox: CheckBoxLayout;
  getBtn: ButtonLayout;
  btn_lingqu: ButtonLayout;
  goldinfo: GoldSpLayout;
  content: Box;
}

export interface TryUseLayout extends Box {
  mengban: ShadeLayout;
  title: Picture;
  closeBtn: CloseButtonLayout;
  icon0: Picture;
  box_small: Picture;
  btn_free: ButtonLayout;
  tips: CaptionLayout;
  checkBox: CheckBoxLayout;
  btn_use: ButtonLayout;
  btn_nothank: ButtonLayout;
  box: Picture;
}

export interface UnlockLayout extends Box {
  mengban: ShadeLayout;
  confetti: Box;
  imgIcon: Picture;
  btnUse: ButtonLayout;
  btnClose: CloseButtonLayout;
  panel: Picture;
  appear: Timeline;
}

export interface NativeAdDialogLayout extends Box {
  Imgbg: Picture;
  headline: CaptionLayout;
  titleImg: Picture;
  adBg: Picture;
  icon: Picture;
  titleTxt: TextLayout;
  realTitleTxt: TextLayout;
  ImgADTip: Picture;
  continueBtn: ButtonLayout;
  goTxt: ButtonTextLayout;
  goBtn: ButtonLayout;
  closeBtn: Picture;
  content: Box;
  GoldSp: GoldSpLayout;
}

export interface TryUseDialogLayout extends Box {
  backdrop: Picture;
  title: Picture;
  light: Picture;
  icon0: Picture;
  selectImg: Picture;
  videoBtn: ButtonLayout;
  passBtn: ButtonLayout;
  downBtns: Box;
  Btn_OPClose: CloseButtonLayout;
  spLayertop: Box;
  Btn_Close_Native: CloseButtonLayout;
  Btn_ViewAD: ButtonLayout;
  Img_Native: Picture;
  ani1: Timeline;
}

export interface UnlockNewDialogLayout extends Box {
  backdrop: Picture;
  lockImg: Picture;
  unlockBtn: ButtonLayout;
  closeBtn: CloseButtonLayout;
  panel: Picture;
}

export interface ElectItemLayout extends Box {
  bg: Picture;
  icon: Picture;
  downBg: Shape;
  nameTxt: CaptionLayout;
  hot: Picture;
}

export interface ExportFloatButtonLayout extends Box {
  exportFloatBtn: ButtonLayout;
}

export interface ExportFlyBox_1Layout extends Box {
  icon: Picture;
  titleBg: Picture;
  tag: Picture;
  ad_0: Box;
  ad_1: Box;
  ad_2: Box;
  ad_3: Box;
}

export interface ExportHorizontalList_2Layout_adListCell extends Box {
  icon: Picture;
}

export interface ExportHorizontalList_2Layout extends Box {
  adList: List<ExportHorizontalList_2Layout_adListCell>;
}

export interface ExportLikeListLayout_adListCell extends Box {
  icon: Picture;
  tag: Picture;
}

export interface ExportLikeListLayout extends Box {
  caption: Picture;
  adList: List<ExportLikeListLayout_adListCell>;
}

export interface ExportMoreGameLayout extends Box {
  ImgListBg: Picture;
  btnclose: Picture;
  adList: List<NamedGameLayout>;
  adBG: Box;
}

export interface FakeExitButtonLayout extends Box {
  btn_exit: ExitButtonLayout;
}

export interface GoldSpLayout extends Box {
  bg: Picture;
  diamond: Picture;
  icon: Picture;
  txt: Label;
  voc: Picture;
}

export interface MoreGame1Layout_listCell extends Box {
  bg: Picture;
  icon: Picture;
  downBg: Shape;
  nameTxt: CaptionLayout;
  hot: Picture;
}

export interface MoreGame1Layout extends Box {
  bg: Picture;
  list: List<MoreGame1Layout_listCell>;
}

export interface MoreGame2Layout_listCell extends Box {
  bg: Picture;
  icon: Picture;
  downBg: Shape;
  nameTxt: CaptionLayout;
  hot: Picture;
}

export interface MoreGame2Layout extends Box {
  list: List<MoreGame2Layout_listCell>;
}

export interface FloatAdLayout extends Box {
  mengban: ShadeLayout;
  adList: List<GameCellLayout>;
  middleUI: BoardLayout;
  closeBtn: CloseButtonLayout;
}

export interface FullAdLayout extends Box {
  fullUI: Box;
  headAdList: List<GameCellLayout>;
  fakeExitBtn: CloseButtonLayout;
  topUI: Box;
  mainAdList: List<GameCellLayout>;
  continueBtn: ButtonLayout;
  middleUI: BoardLayout;
  bottomUI: Box;
  exitBtn: ExitButtonLayout;
}

export interface FullAd_1Layout extends Box {
  fullUI: Box;
  headAdList: List<GameCellLayout>;
  fakeExitBtn: CloseButtonLayout;
  topUI: Box;
  mainAdList: List<GameRowLayout>;
  continueBtn: ButtonLayout;
  middleUI: BoardLayout;
  bottomUI: Box;
  exitBtn: ExitButtonLayout;
}

export type BoardLayout = Picture;

export type ButtonLayout = Picture;

export type ButtonTextLayout = Label;

export type CaptionLayout = Label;

export interface CheckBoxLayout extends Box {
  cir: Picture;
  checkMark: Picture;
}

export type CloseButtonLayout = Picture;

export type CountPlateLayout = Box;

export type DotLayout = Box;

export type ExitButtonLayout = Picture;

export interface GameCellLayout extends Box {
  icon: Picture;
  titleBg: Picture;
  tag: Picture;
}

export interface GameRowLayout extends Box {
  icon: Picture;
  iconBox: Box;
  desc: TextLayout;
  hot: Picture;
  new: Picture;
}

export interface GarmentTileLayout extends Box {
  tile: Picture;
  icon: Picture;
  spAd: Picture;
}

export interface ItemTileLayout extends Box {
  tile: Picture;
  icon: Picture;
  spAd: Picture;
}

export interface NamedGameLayout extends Box {
  icon: Picture;
  titleBg: Picture;
}

export type PlainButtonLayout = Picture;

export interface PlainRewardLayout extends Box {
  amount: CaptionLayout;
}

export interface ProgressBarLayout extends Picture {
  fill: Picture;
  percent: Label;
}

export interface RaysLayout extends Box {
  rays: Picture;
  turn: Timeline;
}

export type ShadeLayout = Shape;

export interface ShopCellLayout extends Box {
  imgBg: Picture;
  imgIcon: Picture;
  txtPrice: TextLayout;
  price: Box;
  txtDesc: CaptionLayout;
  txtLevel: CaptionLayout;
  spStars: Box;
}

export interface SignDayLayout extends Picture {
  day: CaptionLayout;
  daybg: Picture;
  goldIcon: Picture;
  gold: TextLayout;
}

export type SwitchLayout = Picture;

export type TextLayout = Label;

export interface WishMarkLayout extends Box {
  ring: Shape;
  item: Picture;
}

export interface UIAdwardBoxLayout extends Box {
  mengban: ShadeLayout;
  ImgTitle: Picture;
  boxBg: RaysLayout;
  boxIcon: Picture;
  tipImg: Picture;
  prossImg: Picture;
  Imgbgpro: Picture;
  clickBtn: ButtonLayout;
  Btn_tt_tap: ButtonLayout;
  Chk_tt_tap: Picture;
  fingerImg: Picture;
  closeBtn: CloseButtonLayout;
  content: Box;
}

export interface UIAdwardEnergyLayout extends Box {
  mengban: ShadeLayout;
  energy: Picture;
  prossImg: Picture;
  closeBtn: CloseButtonLayout;
  content: Box;
  Btn_Crazy_tap: Picture;
  fingerImg: Picture;
}
