import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism, totalmem } from 'node:os';
import type { Page } from './pages';
import { path } from './project';

/**
 * Builds pages side by side, each in a process of its own, since one build keeps little more than one core busy. Without a
 * deployment they are built for the hall.
 */
export async function buildPages(pages: Page[], deployment = ''): Promise<void> {
  const waiting = [...pages];
  const builders = Math.min(availableParallelism(), Math.ceil(totalmem() / BUILD_BYTES));
  const buildOn = async () => {
    for (let page = waiting.shift(); page; page = waiting.shift()) await build(page, deployment);
  };
  await Promise.all(Array.from({ length: builders }, buildOn));
}

/** The most memory that one build takes, with room for the rest of the system. */
const BUILD_BYTES = 2.5e9;

async function build({ folder, source }: Page, deployment: string): Promise<void> {
  const command = ['--import', 'tsx', 'tools/pageBuilder.ts', folder, deployment];
  const [code] = await once(spawn(process.execPath, command, { cwd: path(''), stdio: 'inherit' }), 'exit');
  if (code !== 0) throw new Error(`${source} could not be built.`);
}
