import { type Box, clock, eases, tweens } from '#engine';

/** Lets nodes fall into their places, one after the other. Their size isn't touched, since buttons change it when pressed. */
export function dropIn(nodes: Box[], each = 0): void {
  nodes.forEach((node, i) => {
    const { y } = node;
    node.set({ y: y - 90, alpha: 0 });
    tweens.to(node, { y }, 380, { delay: i * each, ease: eases.backOut });
    tweens.to(node, { alpha: 1 }, 160, { delay: i * each });
  });
}

/** Now and then one of the nodes rocks, to be noticed, until `owner` stops its timers. */
export function rockNowAndThen(owner: object, nodes: () => Box[]): void {
  clock.every(1400, owner, () => {
    const waiting = nodes();
    const node = waiting[Math.floor(Math.random() * waiting.length)];
    if (node) rock(node, [7, -6, 4, 0]);
  });
}

function rock(node: Box, [rotation, ...others]: number[]): void {
  const done = () => others.length > 0 && rock(node, others);
  tweens.to(node, { rotation }, 90, { ease: eases.quadOut, done });
}
