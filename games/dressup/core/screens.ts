import { Box, createLayout, eases, loadLayout, needed, onStageResize, pop, stage, tweens } from '#engine';
import type { Screen } from './screen';

/** The behaviour of a screen among the others. */
interface ScreenKind {
  /** A dialog pops up and closes other dialogs; a scene closes other scenes; a view closes none. */
  kind: 'scene' | 'view' | 'dialog';
  /** Whether the screen pops up; otherwise it opens without an animation. */
  popsUp?: boolean;
}

/**
 * The open screens. A later one lies above the earlier ones, whatever its kind. `UIManager` has their urls, `Screen` is the
 * base of their scripts, and `SceneManager` opens no screen twice in a row.
 *
 *     screens.open(UIManager.SHOP, false, 2);
 */
class Screens {
  private readonly opened: OpenScreen[] = [];
  /** The urls of the screens whose files are being loaded. */
  private readonly opening = new Set<string>();

  /**
   * Opens "Shop.scene" from "Shop.json", unless it is open already. With `closeOther`, a scene closes the other scenes, and a
   * dialog the other dialogs. `param` goes to the screen's `onOpened`.
   */
  open(
    url: string,
    closeOther = true,
    param: unknown = null,
    complete?: ((screen: Box) => void) | null,
    progress?: ((fraction: number) => void) | null,
  ): void {
    if (this.opening.has(url) || this.find(url)) return;
    this.opening.add(url);
    void this.load(url, progress).then((box) => {
      this.opening.delete(url);
      this.show(box, url, closeOther, param);
      complete?.(box);
    });
  }

  /** Closes the screen of that url, if it is open. */
  close(url: string): void {
    const screen = this.find(url);
    if (screen) this.closeBox(screen.box);
  }

  closeBox(box: Box): void {
    const screen = this.opened.find((one) => one.box === box);
    if (!screen || screen.isClosing) return;
    screen.isClosing = true;
    if (screen.popsUp) shrink(box, () => this.remove(screen));
    else this.remove(screen);
  }

  isOpen(url: string): boolean {
    return this.find(url) !== undefined;
  }

  private find(url: string): OpenScreen | undefined {
    return this.opened.find((screen) => screen.url === url && !screen.isClosing);
  }

  private async load(url: string, progress?: ((fraction: number) => void) | null): Promise<Box> {
    const path = url.replace(/\.scene$/, '.json');
    await needed(() => loadLayout(path));
    progress?.(1);
    return createLayout(path);
  }

  private show(box: Box, url: string, closeOther: boolean, param: unknown): void {
    const name = url.replace(/^.*\/|\.scene$/g, '');
    const { kind, popsUp = kind === 'dialog' } = ui[`${name}UI`] ?? PLAIN;
    const before = this.opened.filter((one) => one.kind === kind && !one.isClosing);
    const screen: OpenScreen = { box, url, kind, popsUp, isClosing: false };
    this.opened.push(screen);
    box.set({ name, anchor: 0.5, centerX: 0, centerY: 0 });
    onStageResize(box, () => box.set({ width: stage.width, height: stage.height }));
    stage.add(box);
    if (closeOther && kind !== 'view') for (const other of before) this.closeBox(other.box);
    scriptOf(box)?.onOpening?.(param);
    const opened = () => scriptOf(box)?.onOpened?.(param);
    if (popsUp) popUp(box, opened);
    else opened();
  }

  private remove(screen: OpenScreen): void {
    const script = scriptOf(screen.box);
    this.opened.splice(this.opened.indexOf(screen), 1);
    screen.box.destroy();
    script?.onClosed?.();
  }
}

interface OpenScreen extends Required<ScreenKind> {
  box: Box;
  url: string;
  isClosing: boolean;
}

/** The screens by the names of their layouts' classes. */
export const ui: Record<string, ScreenKind> = {
  AdGetDiamondUI: { kind: 'scene' },
  GiftUI: { kind: 'view' },
  LoadingUI: { kind: 'scene' },
  MainUI: { kind: 'scene' },
  MoreGameUI: { kind: 'dialog' },
  MysteryUI: { kind: 'dialog' },
  PhotoUI: { kind: 'view' },
  ResultUI: { kind: 'dialog', popsUp: false },
  SettingUI: { kind: 'dialog' },
  ShopUI: { kind: 'dialog' },
  SignUI: { kind: 'dialog' },
  TryUseUI: { kind: 'scene' },
  UnlockUI: { kind: 'dialog' },
  NativeAdDialogUI: { kind: 'dialog', popsUp: false },
  TryUseDialogUI: { kind: 'dialog' },
  UnlockNewDialogUI: { kind: 'dialog' },
  FloatAdUI: { kind: 'view' },
  FullAdUI: { kind: 'view' },
  FullAd_1UI: { kind: 'view' },
  UIAdwardBoxUI: { kind: 'view' },
  UIAdwardEnergyUI: { kind: 'dialog' },
};

/** The behaviour of a screen that `ui` doesn't name. */
const PLAIN: ScreenKind = { kind: 'scene' };

function scriptOf(box: Box): Screen | undefined {
  return box.scripts.find((script) => 'close' in script) as Screen | undefined;
}

const POP_UP_MS = 300;
const SHRINK_MS = 160;
/** The size at which a dialog appears. */
const FIRST_SIZE_FRACTION = 0.6;
/** The size at which a dialog vanishes. */
const LAST_SIZE_FRACTION = 0.7;

function popUp(box: Box, done: () => void): void {
  box.alpha = 0;
  tweens.to(box, { alpha: 1 }, POP_UP_MS / 2);
  pop(box, FIRST_SIZE_FRACTION, POP_UP_MS, { done });
}

/** Shrinks a dialog away. Its buttons take no more touches, but it still covers the screens below until it has gone. */
function shrink(box: Box, done: () => void): void {
  for (const child of box.children) if (child instanceof Box && child.name !== 'mengban') child.touchable = false;
  tweens.to(box, { scaleX: LAST_SIZE_FRACTION, scaleY: LAST_SIZE_FRACTION, alpha: 0 }, SHRINK_MS, {
    ease: eases.quadIn,
    done,
    replace: true,
  });
}

export const screens = new Screens();
