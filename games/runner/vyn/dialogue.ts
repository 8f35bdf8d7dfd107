import { stage } from '#engine';
import { NameBase } from './scene/layouts';
import { openAboveWidgets } from './scene/manager';
import { ui, type View } from './views';

export { showTips } from './tips';

/** The forms of the hint dialog. */
export enum EmDialogHint {
  Single = 'Single',
  Double = 'Double',
  Check = 'Check',
}

export interface HintData {
  type?: EmDialogHint;
  content?: string;
  onBtnConfirm?: () => void;
}

/** Opens a dialog with a question to the player, above the screens and their widgets. */
export function openDialogHint(data: HintData): Promise<void> {
  return openAboveWidgets(NameBase.DialogHint, data);
}

/** Unused: every floating word plays its layout's `ani1`. */
export enum EmFloatWordAniType {}

export interface WordStyle {
  content: string;
  color?: number;
  /** The width and height of the label; the letters keep their size. */
  size?: number;
  stroke?: number;
  strokeColor?: number;
}

/** Words that rise from a point of the stage and vanish. */
export const FloatWord = {
  createFontSystem(
    x: number,
    y: number,
    contentStyle: WordStyle,
    scale = 1,
    showIcon = true,
    _aniType?: EmFloatWordAniType,
  ): View {
    const view = new ui.Views.Base.FloatFontSystemObjUI();
    const { lbContent, imgIcon, ani1 } = view;
    const { content, color, size, stroke, strokeColor } = contentStyle;
    view.scale(scale || 1);
    view.set({ x, y });
    lbContent.text = content;
    if (color !== undefined) lbContent.color = color;
    if (size) lbContent.set({ width: size, height: size });
    if (stroke !== undefined) lbContent.outline = stroke;
    if (strokeColor !== undefined) lbContent.outlineColor = strokeColor;
    imgIcon.visible = showIcon;
    ani1.on('label', view, () => view.destroy());
    return stage.add(view);
  },

  /** Does nothing, like `createFontArtNum`: the game has no letters made of pictures. */
  createFontArt(
    _x: number,
    _y: number,
    _index: number,
    _scale?: number,
    _showIcon?: boolean,
    _aniType?: EmFloatWordAniType,
  ): void {},
  createFontArtNum(
    _x: number,
    _y: number,
    _content: string,
    _scale?: number,
    _showIcon?: boolean,
    _aniType?: EmFloatWordAniType,
  ): void {},
};
