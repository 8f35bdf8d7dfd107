import { createLayout, loadLayout } from '../../../engine/screen/layout';
import { stage } from '../../../engine/screen/stage';
import { VynPath } from './path';
import { addSceneInStage, EmSceneParent, goOverlaySceneOpenAni, NameBase, sceneParent } from './scene/manager';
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

/** Asks the player something, above the screens and their widgets. */
export async function openDialogHint(data: HintData): Promise<void> {
  const layout = await loadLayout(`${VynPath.ViewsBase}${NameBase.DialogHint}.json`);
  if (!layout) return;
  const view = Object.assign(createLayout(layout), { name: NameBase.DialogHint, zOrder: sceneParent.zOrder + 1 });
  if (addSceneInStage(view, data, true, false, EmSceneParent.commonViewParent)) goOverlaySceneOpenAni(view);
}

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
  createFontSystem(x: number, y: number, style: WordStyle, scale = 1, showIcon = true): View {
    const view = new ui.Views.Base.FloatFontSystemObjUI();
    const { lbContent, imgIcon, ani1 } = view;
    const { content, color, size, stroke, strokeColor } = style;
    view.scale(scale || 1);
    Object.assign(view, { x, y });
    lbContent.text = content;
    if (color !== undefined) lbContent.color = color;
    if (size) Object.assign(lbContent, { width: size, height: size });
    if (stroke !== undefined) lbContent.outline = stroke;
    if (strokeColor !== undefined) lbContent.outlineColor = strokeColor;
    imgIcon.visible = showIcon;
    ani1.on('label', view, () => view.destroy());
    return stage.add(view);
  },
};
