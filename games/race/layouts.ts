// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  Board: 'common/Board.json' as LayoutPath<BoardLayout>,
  Button: 'common/Button.json' as LayoutPath<ButtonLayout>,
  CheckBox: 'common/CheckBox.json' as LayoutPath<CheckBoxLayout>,
  Close: 'common/Close.json' as LayoutPath<CloseLayout>,
  Ink: 'common/Ink.json' as LayoutPath<InkLayout>,
  Light: 'common/Light.json' as LayoutPath<LightLayout>,
  NoThanks: 'common/NoThanks.json' as LayoutPath<NoThanksLayout>,
  Shade: 'common/Shade.json' as LayoutPath<ShadeLayout>,
  Words: 'common/Words.json' as LayoutPath<WordsLayout>,
};

export type BoardLayout = Picture;

export type ButtonLayout = Picture;

export interface CheckBoxLayout extends Box {
  checkMark: Picture;
}

export type CloseLayout = ButtonLayout;

export type InkLayout = Label;

export interface LightLayout extends Picture {
  aniTurn: Timeline;
}

export type NoThanksLayout = ButtonLayout;

export type ShadeLayout = Shape;

export type WordsLayout = Label;
