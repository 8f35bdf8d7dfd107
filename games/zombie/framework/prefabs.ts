import { files, type Node3D, type Prefab } from '#engine';
import './downUrl';

/** A copy of a 3D prefab, such as "Ground1"; undefined until that has been loaded. */
export function createPrefab(name: string): Node3D | undefined {
  return files.get<Prefab>(prefabPath(name))?.create();
}

export function prefabPath(name: string): string {
  return `${DownUrl.resUrl}3D/${name}.prefab`;
}
