import type { CDPSession } from 'playwright-core';
import { Tester } from './tester';
import type { Tour } from './tour';

export interface Memory {
  /** The bytes of data on the heap, compiled code aside. */
  heap: number;
  /** The WebGL objects by kind. */
  gpu: Record<string, number>;
}

interface TwentyRounds {
  /** The memory in use after the warm-up and at the end. */
  warm: Memory;
  end: Memory;
  /** The WebGL objects by kind, after each round. */
  gpu: Memory['gpu'][];
  errors: string[];
}

/** Plays twenty rounds, with a drawing at each stop. */
export async function playTwentyRounds(tour: Tour): Promise<TwentyRounds> {
  const tester = await Tester.open(tour.game, { ...tour.options, skipsDrawCalls: true });
  const gpu: Memory['gpu'][] = [];
  const play = async (rounds: number): Promise<Memory> => {
    for (let round = 0; round < rounds; round += 1) {
      await tour.round(tester, () => tester.draw());
      await tour.rewind?.(tester);
      gpu.push(await tester.page.evaluate(() => window.agent.gpuObjects()));
    }
    return { heap: await dataOnHeap(tester.session), gpu: gpu[gpu.length - 1] };
  };
  try {
    return { warm: await play(WARM_UP_ROUNDS), end: await play(ROUNDS - WARM_UP_ROUNDS), gpu, errors: tester.errors };
  } finally {
    await tester.close();
  }
}

const ROUNDS = 20;
/** The rounds before the measured ones: they fill pools and caches. */
const WARM_UP_ROUNDS = 5;

/** The bytes of all that is still reachable, without machine code, of which the browser makes more for a long while. */
export async function dataOnHeap(session: CDPSession): Promise<number> {
  let text = '';
  const take = ({ chunk }: { chunk: string }) => (text += chunk);
  session.on('HeapProfiler.addHeapSnapshotChunk', take);
  await session.send('HeapProfiler.takeHeapSnapshot');
  session.off('HeapProfiler.addHeapSnapshotChunk', take);
  const { snapshot, nodes } = JSON.parse(text);
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const size = fields.indexOf('self_size');
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (!['code', 'native'].includes(types[0][nodes[at]])) bytes += nodes[at + size];
  }
  return bytes;
}
