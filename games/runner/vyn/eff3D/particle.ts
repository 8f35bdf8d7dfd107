/*
 * Each exported function makes one card through `flatCard`, rolls its random numbers, and gives
 * the `Caller` one function per stage. A stage ends when a callback calls `stateSwitch`: 'move'
 * leads to 'vinish', and 'vinish' to 'end'. `starsShine` has an appear stage before these. The
 * numbers are rolled outside the stage functions, so a card keeps the same speeds and limits for
 * its whole life while two cards differ.
 */
import type { Node3D, Texture3D } from '#engine';
import type { Triple } from '../tools/d3';
import { type Range, randomNumerical } from '../tools/num';
import { type Between, Caller, type RGBA } from './caller';
import { tex2D } from './tex2D';

export { Caller };

/* Small cards in a 3D scene. Each call makes one. Speeds are metres or degrees per frame. */

type Span = Range | null;
/**
 * Elements may be null, so a `texture2D` from `tex2D` can be passed on before its picture has
 * loaded.
 */
type Textures = (Texture3D | null)[] | null;

/** Shows a card that rises in circles. */
export function spiral(
  parent: Node3D,
  position?: Triple | null,
  sectionSize?: Between<Triple> | null,
  sectionRotation?: Between<Triple> | null,
  texture?: Textures,
  colorRGBA?: Between<RGBA> | null,
  distance?: Span,
  speedY?: Span,
  angleSpeed?: Span,
  radius?: Span,
): Caller {
  const caller = flatCard(parent, position, sectionSize, sectionRotation, texture, colorRGBA);
  const height = randomNumerical(distance, [1.5, 1.5]);
  const rise = randomNumerical(speedY, [0.02, 0.02]);
  const turn = randomNumerical(angleSpeed, [6, 6]);
  const reach = randomNumerical(radius, [0.5, 0.5]);
  // The card starts invisible because the fade-in belongs to the move stage. `fade` leaves this
  // out, so its card is there from the beginning.
  caller.mat.opacity = 0;
  caller.stateSwitch('move');
  caller.moveFunc = () => {
    caller.fadeIn(0.2);
    // With the defaults, 1.5 metres at 0.02 per frame take about 75 frames, and 6 degrees per
    // frame make 450 degrees in that time, one and a quarter turns.
    caller.positionByARY(turn, reach, rise, height, () => caller.stateSwitch('vinish'));
  };
  caller.vinishFunc = () => {
    caller.fadeAway(0.15, 0, () => caller.stateSwitch('end'));
    // The circling belongs to the move stage alone. While the card fades, it gets a y step of
    // 0.002, a tenth of the default rise.
    caller.positionByTime([0, 0.002, 0]);
  };
  return caller;
}

/** Shows a card that flies straight out. */
export function explode(
  parent: Node3D,
  position?: Triple | null,
  sectionSize?: Between<Triple> | null,
  sectionRotation?: Between<Triple> | null,
  texture?: Textures,
  colorRGBA?: Between<RGBA> | null,
  distance?: Span,
  speedR?: Span,
): void {
  const caller = flatCard(parent, position, sectionSize, sectionRotation, texture, colorRGBA);
  const reach = randomNumerical(distance, [0.3, 0.6]);
  const speed = randomNumerical(speedR, [0.008, 0.012]);
  // The direction isn't a parameter, so several calls with the same arguments spread their cards
  // around the full circle.
  const angle = randomNumerical(null, [0, 360]);
  caller.mat.opacity = 0;
  caller.stateSwitch('move');
  caller.moveFunc = () => {
    caller.fadeIn(0.15);
    caller.positionARXY_R(angle, speed, reach, () => caller.stateSwitch('vinish'));
  };
  caller.vinishFunc = () => caller.fadeAway(0.15, 0, () => caller.stateSwitch('end'));
}

/** Shows a card that stays a while, then grows and fades. */
export function fade(
  parent: Node3D,
  position?: Triple | null,
  sectionSize?: Between<Triple> | null,
  stayTime?: number | null,
  alphaSpeed?: number | null,
  scaleSpeed?: number | null,
  sectionRotation?: Between<Triple> | null,
  texture?: Textures,
  colorRGBA?: Between<RGBA> | null,
): Caller {
  // Both ends of the default are equal, which leaves no room for chance: the card is 0.04 by 0.04.
  const size = sectionSize ?? [
    [0.04, 0.04, 0],
    [0.04, 0.04, 0],
  ];
  const caller = flatCard(parent, position, size, sectionRotation, texture, colorRGBA);
  caller.stateSwitch('move');
  caller.moveFunc = () => {
    // A `stayTime` of 0 counts as not given and becomes 20. The same holds for the two speeds
    // below, with 0.02.
    if (caller.time > (stayTime || 20)) caller.stateSwitch('vinish');
  };
  caller.vinishFunc = () => {
    caller.scaleX(scaleSpeed || 0.02);
    caller.fadeAway(alphaSpeed || 0.02, 0, () => caller.stateSwitch('end'));
  };
  caller.everyFrameFunc = () => keepSquare(caller);
  return caller;
}

/** Shows a star that lights up nearby, spins and goes out. */
export function starsShine(
  parent: Node3D,
  position?: Triple | null,
  scope?: Between<Triple> | null,
  scaleSpeed?: Span,
  maxScale?: Span,
  rotateSpeed?: Span,
  alphaSpeed?: Span,
  texture?: Textures,
  colorRGBA?: Between<RGBA> | null,
): Caller {
  // The texture is looked up at each call, so stars made after `loadTextures` get the picture. An
  // explicit null for texture or colour also gets the default.
  const caller = flatCard(parent, position, null, null, texture ?? [tex2D.星星5.texture2D], colorRGBA ?? DAZZLING);
  caller.scaleTheZero();
  caller.randomScopeByPosition(scope);
  caller.mat.opacity = 0;
  const most = randomNumerical(maxScale, [1, 2]);
  const growth = randomNumerical(scaleSpeed, [0.01, 0.05]);
  const spin = randomNumerical(rotateSpeed, [2, 6], true);
  const light = randomNumerical(alphaSpeed, [0.01, 0.05]);
  caller.appearFunc = () => {
    // The end of the fade-in starts the move stage, whatever the size is by then. A star that
    // grows slowly goes on from there towards `most`.
    caller.fadeIn(light, 1, () => caller.stateSwitch('move'));
    caller.scaleX(growth, 1);
    caller.rotateZ(spin);
  };
  caller.moveFunc = () => {
    caller.scaleX(growth, most, () => caller.stateSwitch('vinish'));
    caller.rotateZ(spin);
  };
  caller.vinishFunc = () => {
    // The star goes out at the rate at which it lit up, while it shrinks and turns back. The end
    // of the fade, not the size, ends this stage.
    caller.fadeAway(light, 0, () => caller.stateSwitch('end'));
    caller.scaleX(-growth);
    caller.rotateZ(-spin);
  };
  caller.everyFrameFunc = () => keepSquare(caller);
  return caller;
}

/** A colour far brighter than white. */
const DAZZLING: Between<RGBA> = [
  [15, 15, 15, 1],
  [30, 30, 30, 1],
];

/**
 * Takes the arguments of `boxInit` in their order. The card has no stage functions yet; the
 * function that asked for it must set them.
 */
function flatCard(...look: Parameters<Caller['boxInit']>): Caller {
  const caller = new Caller();
  caller.boxInit(...look);
  caller.excludeZ();
  caller.rotateTheZero();
  return caller;
}

/**
 * Copies the x scale to y, because the stages above change only x. It has to run every frame, or a
 * growing card would become a wide strip.
 */
function keepSquare({ box }: Caller): void {
  if (box) box.scale.y = box.scale.x;
}
