import { type Box, type Constructor, classes, loadLayout, needed, type Point, stage, tweens } from '#engine';
import type { PanelGameRun } from '../panels/panelGameRun';
import type { PanelPush } from '../panels/panelPush';
import type { PanelShop } from '../panels/panelShop';
import type { PanelWin } from '../panels/panelWin';
import { GoldTips1UIUI, GoldTipsUIUI, InfoTipsUIUI, PerfectTipsUIUI } from './tipDialogs';

/** A burst of coins, and the position that it flies to. */
export interface GoldTips {
  tips: GoldTipsUIUI;
  /** The position of the burst on the stage. */
  tipsPos: Point;
  /** The position of the HUD's gold icon, relative to that of the burst. */
  lastTargetPos: Point;
}

/** Opens panels, and shows small tips over a level. Level code and panels reach each other through its fields. */
export const PanelManager = {
  gameUI: null as PanelGameRun | null,
  pushTwoUI: null as PanelPush | null,
  shopUI: null as PanelShop | null,
  winUI: null as PanelWin | null,

  /** Opens the panel "UIPanel/<name>.json" over the level, by default in place of all others. No panel opens twice. */
  async ShowUIPanel(
    name: string,
    closeOther = true,
    param: unknown = null,
    complete?: (panel: Box) => void,
  ): Promise<void> {
    if (opening.has(name) || (!closeOther && isOpen(name))) return;
    opening.add(name);
    await needed(() => loadLayout(panelPath(name)));
    opening.delete(name);
    if (closeOther) closeAll();
    const Panel = classes.find(`ui.UIPanel.${name}UI`) as Constructor<Box<PanelEvents>>;
    const panel = stage.add(new Panel().set({ name }));
    panels = [...panels.filter(({ destroyed }) => !destroyed), panel];
    panel.emit('opened', param);
    complete?.(panel);
  },

  /** Loads the panels that the player may open next, so that they open at once. If one fails, the tap loads it. */
  async loadAhead(): Promise<void> {
    for (const name of OPENED_BY_HAND) await loadLayout(panelPath(name));
  },

  /** Puts a coin burst on the stage; the caller moves and destroys it. */
  showGoldTips({ goldTipsPos }: { goldTipsPos: Point }): GoldTips {
    const { x, y } = goldTipsPos;
    const target = PanelManager.gameUI?.getGoldPoint() ?? { x: 0, y: 0 };
    const tips = stage.add(new GoldTipsUIUI().set({ x, y, zOrder: Z_ABOVE_PANELS }));
    return { tips, tipsPos: { x, y }, lastTargetPos: { x: target.x - x, y: target.y - y } };
  },

  /** Shows an amount of gold that rises from the sight mark. */
  showGoldTips1({ text }: { text: string | number }): void {
    const { x, y } = PanelManager.gameUI?.getSightBeadPoint() ?? { x: 0, y: 0 };
    const tips = stage.add(new GoldTips1UIUI().set({ x, y }));
    tips.infoLabel.value = text;
    tweens.to(tips, { y: y - GOLD_RISE_UNITS, alpha: 0 }, GOLD_RISE_MS, { done: () => tips.destroy() });
  },

  /** Adds three lines of text to the HUD; the caller fills, moves and destroys them. */
  shoeInfoTipsUI(): InfoTipsUIUI | undefined {
    return PanelManager.gameUI?.owner.uiShowRoot.add(new InfoTipsUIUI());
  },

  /** Shows the badge of a head shot, which destroys itself. */
  showPerfectTipsUI(): void {
    const hud = PanelManager.gameUI?.owner;
    hud?.gameRoot.add(new PerfectTipsUIUI().set({ x: hud.wanmeiPos.x, y: hud.wanmeiPos.y }));
  },
};

interface PanelEvents {
  /** Emitted when the panel is on the stage, with the `param` of `ShowUIPanel`. */
  opened: [param: unknown];
}

/** The names of panels that are loading, so that a second tap doesn't open a panel twice. */
const opening = new Set<string>();
let panels: Box[] = [];

/** Whether a panel is open. The HUD counts as closed, since each level opens a new one over it. */
function isOpen(name: string): boolean {
  return panels.some((panel) => panel.name === name && !panel.destroyed && panel !== PanelManager.gameUI?.owner);
}

function panelPath(name: string): string {
  return `UIPanel/${name}.json`;
}

/** Closes all panels. The HUD only leaves the stage, since rewards still reach it; it is destroyed before the next level. */
function closeAll(): void {
  for (const panel of panels) {
    if (panel === PanelManager.gameUI?.owner) panel.removeFromParent();
    else panel.destroy();
  }
}

const Z_ABOVE_PANELS = 200;
const GOLD_RISE_UNITS = 200;
const GOLD_RISE_MS = 1000;
const OPENED_BY_HAND = ['Push', 'Set', 'Pause', 'Shop', 'Task', 'SignIn', 'Box', 'Win'];
