// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, List, Panel, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  AdGetDiamond: 'AdGetDiamond.json' as LayoutPath<AdGetDiamondLayout>,
  Loading: 'Loading.json' as LayoutPath<LoadingLayout>,
  Main: 'Main.json' as LayoutPath<MainLayout>,
  Mystery: 'Mystery.json' as LayoutPath<MysteryLayout>,
  Photo: 'Photo.json' as LayoutPath<PhotoLayout>,
  Result: 'Result.json' as LayoutPath<ResultLayout>,
  Setting: 'Setting.json' as LayoutPath<SettingLayout>,
  Shop: 'Shop.json' as LayoutPath<ShopLayout>,
  Sign: 'Sign.json' as LayoutPath<SignLayout>,
  TryUse: 'TryUse.json' as LayoutPath<TryUseLayout>,
  Unlock: 'Unlock.json' as LayoutPath<UnlockLayout>,
  GoldSp: 'prefact/GoldSp.json' as LayoutPath<GoldSpLayout>,
  Board: 'ui/Board.json' as LayoutPath<BoardLayout>,
  Button: 'ui/Button.json' as LayoutPath<ButtonLayout>,
  ButtonText: 'ui/ButtonText.json' as LayoutPath<ButtonTextLayout>,
  Caption: 'ui/Caption.json' as LayoutPath<CaptionLayout>,
  CheckBox: 'ui/CheckBox.json' as LayoutPath<CheckBoxLayout>,
  CloseButton: 'ui/CloseButton.json' as LayoutPath<CloseButtonLayout>,
  GarmentTile: 'ui/GarmentTile.json' as LayoutPath<GarmentTileLayout>,
  ItemTile: 'ui/ItemTile.json' as LayoutPath<ItemTileLayout>,
  PlainButton: 'ui/PlainButton.json' as LayoutPath<PlainButtonLayout>,
  Rays: 'ui/Rays.json' as LayoutPath<RaysLayout>,
  Shade: 'ui/Shade.json' as LayoutPath<ShadeLayout>,
  ShopCell: 'ui/ShopCell.json' as LayoutPath<ShopCellLayout>,
  SignDay: 'ui/SignDay.json' as LayoutPath<SignDayLayout>,
  Switch: 'ui/Switch.json' as LayoutPath<SwitchLayout>,
  Text: 'ui/Text.json' as LayoutPath<TextLayout>,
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
  gameLogo: Picture;
  plate: Picture;
  txtLevel: Label;
  spTop: Box;
  imgStar0: Picture;
  imgStar1: Picture;
  imgStar2: Picture;
  spStar: Box;
  frame: Picture;
  imgPurpose: Picture;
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
  btnShop: Picture;
  btnSign: Picture;
  btnRestart: Picture;
  hand: Picture;
  spMoveChange: Picture;
  vocStart: Picture;
  btnStart: Picture;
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
  box_xz: Picture;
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
  fill: Picture;
  percent: Label;
  progress_brush: Picture;
  btn_next: Picture;
  exitBtn: Box;
  'elect-list-name': Box;
  exportgames: Box;
  ani4: Timeline;
  aniTip: Timeline;
  aniStart: Timeline;
}

export interface MysteryLayout extends Box {
  mengban: ShadeLayout;
  imgMask: Box;
  outfit: Box;
  txtRatio: CaptionLayout;
  frame: Picture;
}

export interface PhotoLayout extends Box {
  bg: Picture;
  spPhoto: Picture;
  spPhone: Picture;
  spblog: Picture;
  spoldphoto: Picture;
  btnClose: CloseButtonLayout;
  topContent: Box;
  sphzh: Picture;
  spzan: Picture;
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
}

export interface ResultLayout extends Box {
  mengban: ShadeLayout;
  light: RaysLayout;
  ImgTitle: Picture;
  iconImg: Picture;
  txtAward: CaptionLayout;
  coinLayer: Box;
  btnSkip: ButtonLayout;
  btnRestart: ButtonLayout;
  diamond: Picture;
  endWheel: Box;
  adBox: Box;
  content: Box;
  icon: Picture;
  realTitleTxt: TextLayout;
  titleTxt: TextLayout;
  goBtn: ButtonLayout;
  btnClosenative: CloseButtonLayout;
  ImgNativeLayer: Picture;
  spGold: GoldSpLayout;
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
  bglayer: Box;
  spGold: GoldSpLayout;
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
  content: Box;
  goldinfo: GoldSpLayout;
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
  imgIcon: Picture;
  btnUse: ButtonLayout;
  btnClose: CloseButtonLayout;
  panel: Picture;
}

export interface GoldSpLayout extends Box {
  bg: Picture;
  diamond: Picture;
  icon: Picture;
  txt: Label;
  voc: Picture;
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

export type PlainButtonLayout = Picture;

export interface RaysLayout extends Box {
  rays: Picture;
  turn: Timeline;
}

export type ShadeLayout = Shape;

export interface ShopCellLayout extends Box {
  imgBg: Picture;
  imgIcon: Picture;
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
