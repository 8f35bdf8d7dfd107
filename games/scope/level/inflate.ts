import { clock, eases, type Node3D, tweens } from '#engine';
import { MathTools } from '../core/mathTools';

/** What grows, and what hangs on it and keeps its size. */
const [BELLY, REST] = ['hips', ['neck', 'lCollar', 'rCollar', 'lUpperLeg', 'rUpperLeg']];
/** How long the air goes in, stays and leaves, in ms. */
const [IN, FULL, OUT] = [200, 480, 420];

/** A trunk is higher than wide; how much of the growth goes into its height. */
const HEIGHT = 0.5;

/** Blows somebody up like a ball, to so many times his width, and lets the air out again. */
export function inflate(figure: Node3D, size: number): void {
  resize(figure, size, IN, eases.backOut);
  clock.once(IN + FULL, figure, () => resize(figure, 1, OUT, eases.elasticOut));
}

function resize(figure: Node3D, width: number, time: number, ease: (part: number) => number): void {
  const height = 1 + (width - 1) * HEIGHT;
  const grow = (name: string, x: number, y: number) => {
    const scale = MathTools.getNodeByName(figure, name)?.scale;
    if (scale) tweens.to(scale, { x, y, z: x }, time, { ease });
  };
  grow(BELLY, width, height);
  for (const name of REST) grow(name, 1 / width, 1 / height);
}
