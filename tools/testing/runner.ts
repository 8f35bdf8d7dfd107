import { VitestTestRunner } from 'vitest/runners';

/**
 * Vitest's runner for unit tests, with two changes:
 * - It asks the main process only once for the code of each module. Tests that open a fresh page (`vi.resetModules`) load some
 *   250 modules each, and spent most of their time on these questions.
 * - It listens to the main process between two tests. Where bots play for a minute without a pause, Vitest would otherwise
 *   believe that nobody has answered.
 */
export default class Runner extends VitestTestRunner {
  override onCollectStart(...call: Parameters<VitestTestRunner['onCollectStart']>): void {
    super.onCollectStart(...call);
    const { options } = Reflect.get(this, '__vitest_executor') as { options: Record<string, Ask> };
    for (const question of ['fetchModule', 'resolveId']) options[question] = remembering(options[question]);
  }

  override async onAfterRunTask(...call: Parameters<VitestTestRunner['onAfterRunTask']>): Promise<void> {
    super.onAfterRunTask(...call);
    await new Promise((done) => nextTurn(done));
  }
}

/** Node's own `setImmediate`, kept from before a test fakes it. */
const nextTurn = setImmediate;

type Ask = (id: string, importer?: string) => Promise<unknown>;

function remembering(ask: Ask): Ask {
  const answers = new Map<string, Promise<unknown>>();
  return (id, importer) => {
    const key = `${id} ${importer}`;
    if (!answers.has(key)) answers.set(key, ask(id, importer));
    return answers.get(key) as Promise<unknown>;
  };
}
