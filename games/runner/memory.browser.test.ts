import type { CDPSession } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { Tester } from './tester/tester';

test('twenty rounds of home, run, result and shop leave nothing behind, in the heap or on the GPU', async () => {
  const tester = await Tester.open({ 'Stamina/num': 200 });
  onTestFinished(() => tester.phone.close());
  const { page } = tester.phone;
  const session = await page.context().newCDPSession(page);
  await page.evaluate(countGpuThings);
  const heap: number[] = [];
  const gpu: number[] = [];
  for (let round = 1; round <= 20; round += 1) {
    await playRound(tester);
    gpu.push(await page.evaluate(() => window.gpuThings));
    if (round === 1 || round === 20) heap.push(await dataInHeap(session));
  }
  expect(heap[1] / heap[0]).toBeLessThan(1.1);
  expect(gpu[19] - gpu[9]).toBeLessThan(10); // less than one a round; in the first ones, new things still come into sight
  expect(gpu[0]).toBeGreaterThan(0);
  expect(tester.phone.errors).toEqual([]);
}, 900_000);

/** Always the first level, and one picture of each screen. */
async function playRound(tester: Tester): Promise<void> {
  const leave = async (button: string) => {
    await tester.until(button);
    await tester.draw();
    await tester.tap(button);
  };
  await tester.tap('imgStart');
  await tester.until('Levels/btnReturn');
  await tester.draw();
  expect(await tester.play(Infinity)).toBe('won');
  await leave('Victory/btnDirect');
  await tester.atHome();
  await tester.phone.page.evaluate(() => localStorage.setItem('Game/level', '1'));
  await leave('btnSkin');
  await leave('Skin/btnReturn');
  await tester.atHome();
  await tester.draw();
}

/** The bytes of all that is still reachable, without machine code, of which the browser makes more for a long while. */
async function dataInHeap(session: CDPSession): Promise<number> {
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

/** Runs in the page: counts what is made on the GPU from now on and not deleted. */
function countGpuThings(): void {
  const context = WebGL2RenderingContext.prototype as unknown as Record<string, (...call: unknown[]) => unknown>;
  window.gpuThings = 0;
  for (const kind of ['Texture', 'Buffer', 'Program', 'Framebuffer', 'Renderbuffer', 'VertexArray']) {
    for (const [verb, change] of Object.entries({ create: 1, delete: -1 })) {
      const original = context[verb + kind];
      context[verb + kind] = function (...call) {
        window.gpuThings += change;
        return original.apply(this, call);
      };
    }
  }
}

declare global {
  interface Window {
    gpuThings: number;
  }
}
