import { Box, classes, createLayout, type Digits, type Label, type LayoutData, type Timeline } from '#engine';

/** A small tip over the level. It is built in code, and lets touches through. */
abstract class TipDialog extends Box {
  constructor(layout: LayoutData) {
    super();
    this.touchable = false;
    createLayout(layout, this);
  }
}

/** An amount of gold with a coin. */
export class GoldTips1UIUI extends TipDialog {
  declare infoLabel: Digits;
  declare gold: Box;

  constructor() {
    const coin = { ...COIN, name: 'gold', x: -21, y: 18.5 };
    const amount = { type: 'Digits', name: 'infoLabel', picture: 'First/Font/font01.png', value: '10', anchor: 0.5 };
    super({ children: [{ ...amount, x: 16, spacing: -22, children: [coin] }] });
  }
}

/** Thirty coins in one position, of which twenty are visible. */
export class GoldTipsUIUI extends TipDialog {
  constructor() {
    super({ children: Array.from({ length: 30 }, (_, i) => ({ ...COIN, name: `gold${i + 1}`, visible: i < 20 })) });
  }
}

/** Three lines of text about a person, for developers. */
export class InfoTipsUIUI extends TipDialog {
  declare infoLabel: Label;
  declare infoLabel1: Label;
  declare infoLabel2: Label;

  constructor() {
    const look = { size: 24, bold: true, color: '#ffffff', outline: 4, outlineColor: '#3a2f5b' };
    const line = { type: 'Label', text: '+1', ...look, width: 214, align: 'center' };
    const lineAt = (name: string, y: number) => ({ ...line, name, y, anchor: 0.5 });
    super({ children: [lineAt('infoLabel', -60), lineAt('infoLabel1', -30), lineAt('infoLabel2', 0)] });
  }
}

/** The badge of a head shot. */
export class PerfectTipsUIUI extends TipDialog {
  declare tips: Box;
  declare ani1: Timeline;

  constructor() {
    const size = [
      [0, 0],
      [5, 1.2],
      [10, 1],
      [20, 1],
      [25, 0],
    ]; // frames and scales
    super({
      children: [{ type: 'Picture', name: 'tips', picture: 'UIRes/game/Image_game_07.png', anchor: 0.5 }],
      timelines: { ani1: { rate: 24, tracks: { 'tips/scaleX': size, 'tips/scaleY': size } } },
    });
    this.ani1.play(0, false, { done: () => this.destroy() });
  }
}

const COIN = { type: 'Picture', picture: 'UIRes/repeat/Image_repeat_04.png', anchor: 0.5, scale: 0.8 };

const TIPS = { GoldTips1UIUI, GoldTipsUIUI, InfoTipsUIUI, PerfectTipsUIUI };
for (const [name, type] of Object.entries(TIPS)) classes.register(`ui.ui.UIPanel.${name}`, type);
