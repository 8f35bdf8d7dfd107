import { type Box, Script, tweens } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** A node, or the widget of a layout package that wraps one. */
export type Button = Box | { displayObject: Box; x: number; y: number; visible: boolean };

/**
 * Makes a button appear late, so that the offer beside it is seen first: `new FastDelayDisplay(closeButton)`. A layout may
 * also attach it to a button.
 */
export class FastDelayDisplay extends Script<Box> {
  constructor(public btn?: Button) {
    super();
    if (btn) appearLate(btn);
  }

  onAwake(): void {
    if (this.btn || !this.owner || !SdkManager._inited) return;
    this.btn = this.owner;
    appearLate(this.btn);
  }
}

function appearLate(button: Button): void {
  const box = 'displayObject' in button ? centred(button) : button;
  const growth = growing.get(box) ?? new Growth(box);
  growing.set(box, growth);
  growth.fraction = 0;
  const done = () => growing.delete(box);
  tweens.to(growth, { fraction: 1 }, 200, { delay: SdkManager.getBtnDalayDisplay(), replace: true, done });
}

/**
 * A button that grows to the size that it had, also when it is sent away again while it is still small. It takes no
 * touches meanwhile: a press effect would take the size of that moment for its own.
 */
class Growth {
  private readonly fullX: number;
  private readonly fullY: number;
  private readonly touchable: boolean;
  private reached = 1;

  constructor(private readonly box: Box) {
    this.fullX = box.scaleX;
    this.fullY = box.scaleY;
    this.touchable = box.touchable;
  }

  get fraction(): number {
    return this.reached;
  }
  set fraction(fraction: number) {
    this.reached = fraction;
    this.box.scaleX = this.fullX * fraction;
    this.box.scaleY = this.fullY * fraction;
    this.box.touchable = this.touchable && fraction >= 1;
  }
}

const growing = new WeakMap<Box, Growth>();

/** Makes a wrapped button grow from its middle, without moving it. Returns its box. */
function centred(button: Exclude<Button, Box>): Box {
  const box = button.displayObject;
  if (box.pivotX !== 0) return box;
  box.pivotX = box.width / 2;
  box.pivotY = box.height / 2;
  button.x += box.pivotX;
  button.y += box.pivotY;
  return box;
}
