// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  AdGetDiamond: 'AdGetDiamond.json' as LayoutPath<AdGetDiamondLayout>,
  Loading: 'Loading.json' as LayoutPath<LoadingLayout>,
  Mystery: 'Mystery.json' as LayoutPath<MysteryLayout>,
  Setting: 'Setting.json' as LayoutPath<SettingLayout>,
  TryUse: 'TryUse.json' as LayoutPath<TryUseLayout>,
  Unlock: 'Unlock.json' as LayoutPath<UnlockLayout>,
  GoldSp: 'prefact/GoldSp.json' as LayoutPath<GoldSpLayout>,
  Board: 'ui/Board.json' as LayoutPath<BoardLayout>,
  Button: 'ui/Button.json' as LayoutPath<ButtonLayout>,
  Caption: 'ui/Caption.json' as LayoutPath<CaptionLayout>,
  CheckBox: 'ui/CheckBox.json' as LayoutPath<CheckBoxLayout>,
  CloseButton: 'ui/CloseButton.json' as LayoutPath<CloseButtonLayout>,
  Rays: 'ui/Rays.json' as LayoutPath<RaysLayout>,
  Shade: 'ui/Shade.json' as LayoutPath<ShadeLayout>,
  Switch: 'ui/Switch.json' as LayoutPath<SwitchLayout>,
  Text: 'ui/Text.json' as LayoutPath<TextLayout>,
};

export interface AdGetDiamondLayout extends Box {
  icon: Picture;
  txtAward: CaptionLayout;
  btn_close: CloseButtonLayout;
  btn_adGet: ButtonLayout;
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

export interface MysteryLayout extends Box {
  imgMask: Box;
  outfit: Box;
  txtRatio: CaptionLayout;
  frame: Picture;
}

export interface SettingLayout extends Box {
  btnClose: CloseButtonLayout;
  btnSound: SwitchLayout;
  btnRock: SwitchLayout;
  btnMusic: SwitchLayout;
  bg: BoardLayout;
}

export interface TryUseLayout extends Box {
  title: Picture;
  closeBtn: CloseButtonLayout;
  icon0: Picture;
  box_small: Picture;
  btn_free: ButtonLayout;
  checkBox: CheckBoxLayout;
  btn_use: ButtonLayout;
  btn_nothank: ButtonLayout;
  box: Picture;
}

export interface UnlockLayout extends Box {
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

export type CaptionLayout = Label;

export interface CheckBoxLayout extends Box {
  cir: Picture;
  checkMark: Picture;
  tips: Picture;
}

export type CloseButtonLayout = Picture;

export interface RaysLayout extends Box {
  rays: Picture;
  turn: Timeline;
}

export type ShadeLayout = Shape;

export type SwitchLayout = Picture;

export type TextLayout = Label;
