import { clock, eases, Picture, type Point, stage, tweens } from '#engine';
import { VynEff2D } from '../../../vyn/vyn';

/** Animates the icon of a raised skill from its card to the girl, with stars behind it. `done` is called at the end. */
export function flyUpgrade(icon: Picture['picture'], from: Point, to: Point, done: () => void): void {
  const lead = fly({ picture: icon }, 1.1, from, to, 0);
  for (let i = 1; i <= STAR_COUNT; i += 1) {
    const aside = { x: from.x + ((i * 37) % 70) - 35, y: from.y + ((i * 23) % 40) - 20 };
    fly({ picture: VynEff2D.SkinUrl.星星8, addColor: 0xffd84a }, 0.5 + (i % 3) * 0.2, aside, to, i * STAR_GAP_MS);
  }
  clock.once(FLIGHT_MS, lead, done);
}

function fly(look: Partial<Picture>, size: number, { x, y }: Point, to: Point, delay: number): Picture {
  const piece = new Picture().set({ ...look, anchorX: 0.5, anchorY: 0.5, touchable: false, zOrder: 90, x, y });
  piece.scale(size);
  piece.visible = !delay;
  clock.once(delay, piece, () => (piece.visible = true));
  tweens.to(piece, { x: to.x, rotation: 200 }, FLIGHT_MS, { delay, ease: eases.quadIn });
  tweens.to(piece, { y: to.y, scaleX: size / 2, scaleY: size / 2 }, FLIGHT_MS, { delay, done: () => piece.destroy() });
  return stage.add(piece);
}

const STAR_COUNT = 10;
const STAR_GAP_MS = 22;
const FLIGHT_MS = 420;
