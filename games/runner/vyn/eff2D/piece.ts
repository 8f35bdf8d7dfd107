import { clock, Picture } from '#engine';
import { colour, type RGBA } from '../color';
import type { ColorFilter } from '../colorFilter';
import * as VynTimer from '../timer';
import { randomGetOne } from '../tools/arr';
import { type Range, randomOneBySection } from '../tools/num';

/** Two colours; each channel is drawn between them. */
export type Colors = [RGBA, RGBA];

/** A range that callers may leave out, or give as null. */
export type Span = Range | null;
export type Urls = string[] | null;
export type Tint = Colors | null;
export type Pair = [x: number, y: number];

/** A picture of an effect. Its pivot is its middle, and it takes no touches. */
export class Piece extends Picture {
  filters?: ColorFilter[];
  /** The flags of its phases. Its timer moves the piece: `clock.stopAll(moveCaller)` stops it where it is. */
  moveCaller?: object;

  constructor() {
    super();
    this.touchable = false;
  }

  /** A piece without a height is as high as it is wide. */
  protected takeSizeFrom(width: Range, height: Range | null | undefined): void {
    this.width = randomOneBySection(...width);
    this.height = height ? randomOneBySection(...height) : this.width;
    this.pivotX = this.width / 2;
    this.pivotY = this.height / 2;
  }

  protected takePictureFrom(urls: string[] | null | undefined, usual: string): void {
    this.picture = urls ? (randomGetOne(urls) ?? null) : usual;
  }

  protected takeColorFrom([from, to]: Colors): void {
    const [red, green, blue, alpha] = from.map((channel, i) => randomOneBySection(channel ?? 1, to[i] ?? 1));
    colour(this, [red, green, blue, alpha]);
  }
}

/** Calls `step` in every frame until the piece is destroyed, except while the framework's timers are stopped. */
export function play<Kind extends Piece>(piece: Kind, caller: object, step: () => void): Kind {
  piece.moveCaller = caller;
  VynTimer.frameLoop(1, caller, () => (piece.destroyed ? clock.stopAll(caller) : step()));
  return piece;
}

/** Calls `step` in every frame until the piece is destroyed, also while the framework's timers are stopped. */
export function playOn<Kind extends Piece>(piece: Kind, caller: object, step: () => void): Kind {
  piece.moveCaller = caller;
  clock.everyFrames(1, caller, () => (piece.destroyed ? clock.stopAll(caller) : step()));
  return piece;
}

export function remove(piece: Piece, caller: object): void {
  piece.destroy();
  clock.stopAll(caller);
}

/** Goes on to another phase. */
export function turn<Phase extends string>(phases: Record<Phase, boolean>, from: Phase, to: Phase): void {
  phases[from] = false;
  phases[to] = true;
}
