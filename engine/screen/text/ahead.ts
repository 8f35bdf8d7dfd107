import { clock } from '../../frame';
import { canvas } from '../../start';
import type { Node } from '../../tree/node';
import { Label } from '../nodes/label';

/**
 * Rasterizes the letters of all texts in a node ahead, also of hidden ones: one a frame, since a text that appears with many
 * new letters holds up its frame. For a label that gets its text later, pass the letters.
 *
 *     drawLettersAhead(hud.hint);
 *     drawLettersAhead(hud.praise, '太棒了！');
 */
export function drawLettersAhead(node: Node, letters?: string): void {
  if (!canvas) return; // in Node
  for (const label of labelsIn(node))
    for (const letter of new Set(letters ?? label.text)) waiting.push([label, letter]);
  clock.onceFrames(1, waiting, drawNext);
}

const waiting: [Label, letter: string][] = [];

function drawNext(): void {
  let isDrawn = false;
  while (waiting.length && !isDrawn) {
    const [label, letter] = waiting.shift() as (typeof waiting)[0];
    isDrawn = label.drawAhead(letter);
  }
  if (waiting.length) clock.onceFrames(1, waiting, drawNext);
}

function labelsIn(node: Node): Label[] {
  return [...(node instanceof Label ? [node] : []), ...node.children.flatMap(labelsIn)];
}
