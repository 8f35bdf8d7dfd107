import { once, type Recipe } from '../recipe';
import { inRoom } from '../synth/room';
import type { Sound } from '../synth/signal';
import { coins } from '../synth/things';
import { type Shape, speak, sung } from '../synth/voice';

// What no game asks for by its own name.
export const common: Record<string, Recipe> = {
  'coins.mp3': once(-19, () => inRoom(coins(34, 0.9), 0.2, { seconds: 0.4 })),
  'groan1.mp3': once(-24, () => groan(0.9, [0, 110], [0.35, 165], [1.1, 90])),
  'groan2.mp3': once(-24, () => groan(1.05, [0, 190], [0.2, 150], [0.5, 215], [1, 130])),
  'groan3.mp3': once(-23, () => groan(0.78, [0, 75], [0.5, 105], [1.3, 65])),
};

/** A zombie that has lost its way, its spoon or its mother. */
function groan(head: number, ...points: [number, number][]): Sound {
  const end = points[points.length - 1][0];
  const mouth: Shape[] = [
    [0, 'm', 0],
    [0.12, 'u', 0.8],
    [end * 0.4, 'q', 1],
    [end * 0.7, 'o', 0.9],
    [end * 0.9, 'u', 0.5],
    [end, 'm', 0],
  ];
  return inRoom(speak({ head, rough: 0.5, breath: 0.25 }, sung(0.03, ...points), ...mouth), 0.25, { seconds: 0.6 });
}
