import { files } from '../../files/files';
import type { Box } from '../box';
import { filesOf, type LayoutData, type LayoutPath } from './layoutData';

/**
 * Loads a layout, or a puppet, with all the files that it names, so that `createLayout` shows it complete at once. Null when
 * any of them has failed.
 */
export function loadLayout<Root extends Box = Box>(path: LayoutPath<Root>): Promise<LayoutData<Root> | null> {
  return loadTree(path, () => true);
}

/** Loads a layout and the layouts in it, but no pictures or puppets: those are loaded when it is built. */
export function loadBareLayout(path: string): Promise<LayoutData | null> {
  return loadTree(path, (file) => file.endsWith('.json'));
}

async function loadTree<Data>(path: string, isWanted: (file: string) => boolean): Promise<Data | null> {
  const data = await files.load<Data>(path);
  const loadNamed = async (file: string) => {
    files.addDependency(path, file);
    await files.load(file);
    return NAMES_FILES.test(file) && files.get(file) ? (await loadTree(file, isWanted)) !== null : files.has(file);
  };
  const results = await Promise.all([...new Set(filesOf(data))].filter(isWanted).map(loadNamed));
  return results.every(Boolean) ? data : null;
}

/** Layouts and puppets, which name further files. */
const NAMES_FILES = /\.(json|sk)$/;
