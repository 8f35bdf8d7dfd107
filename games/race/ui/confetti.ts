/*
 * Throws 36 papers in two chained tweens: a quick burst outwards, then a slower fall that fades
 * them out. The papers are made once and hidden between uses, so `play` reuses them even while
 * they are still in flight.
 */
import { type Box, eases, type Point, Shape, tweens } from '#engine';
import { MathEx } from '../framework/mathEx';

/** Coloured paper that bursts from a spot of `parent` and falls, for a new swimmer or a gift. */
export class Confetti {
  private readonly papers: Shape[];

  constructor(parent: Box) {
    this.papers = Array.from({ length: 36 }, (_, i) =>
      parent.add(new Shape()).set({
        color: COLOURS[i % COLOURS.length],
        width: 14 + (i % 3) * 5,
        height: 12,
        corner: 3,
        anchor: 0.5,
        visible: false,
        touchable: false,
      }),
    );
  }

  play({ x, y }: Point): void {
    for (const paper of this.papers) {
      const [angle, way] = [MathEx.Random(0, 2 * Math.PI), MathEx.Random(120, 360)];
      // The burst spreads around a point 120 above the spot. A paper thrown straight up by 200
      // peaks at y - 320, and its fall of 420 ends at y + 100.
      const top = { x: x + Math.cos(angle) * way, y: y - 120 + Math.sin(angle) * way };
      paper.set({ x, y, rotation: MathEx.Random(0, 360), alpha: 1, visible: true });
      tweens.to(paper, { ...top, rotation: paper.rotation + 200 }, 450, {
        ease: eases.quadOut,
        replace: true,
        done: () => fall(paper),
      });
    }
  }
}

function fall(paper: Shape): void {
  const end = { x: paper.x + MathEx.Random(-60, 60), y: paper.y + 420, rotation: paper.rotation + 400, alpha: 0 };
  const done = () => {
    paper.visible = false;
  };
  tweens.to(paper, end, 1100, { ease: eases.quadIn, done });
}

const COLOURS = [0xff5c8a, 0xffc42e, 0x4aa8ff, 0x35cfb5, 0xa67bff, 0xff8f2e];
