import { files } from '../../files/files';
import type { Box } from '../box';
import type { LayoutData, LayoutPath } from './layoutData';

/** Loads a layout with all the files that it names; then `createLayout` shows it at once. */
export async function loadLayout<Root extends Box = Box>(path: LayoutPath<Root>): Promise<LayoutData<Root> | null> {
  const data = await files.load<LayoutData<Root>>(path);
  if (data)
    await Promise.all(filesOf(data).map((file) => (file.endsWith('.json') ? loadLayout(file) : files.load(file))));
  return data;
}

/** The same without its pictures: they come when it is shown. */
export async function loadBareLayout(path: string): Promise<LayoutData | null> {
  const data = await files.load<LayoutData>(path);
  await Promise.all(filesOf(data).map((file) => file.endsWith('.json') && loadBareLayout(file)));
  return data;
}

/** Everything in a layout that looks like the path of a file. */
function filesOf(data: unknown, field = ''): string[] {
  if (typeof data === 'string') return field !== '$schema' && FILE.test(data) ? [data] : [];
  if (typeof data !== 'object' || data === null) return [];
  return Object.entries(data).flatMap(([name, value]) => filesOf(value, name));
}

const FILE = /\.(json|png|jpg|webp|atlas|glb)$/;
