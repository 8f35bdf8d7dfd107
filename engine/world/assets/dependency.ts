import { files } from '../../files/files';

/** Loads what a file names. When that fails, so does the file. */
export function dependency<Kind>(path: string, file: string): Promise<Kind> {
  return files.require<Kind>(resolvePath(path, file), file);
}

function resolvePath(path: string, file: string): string {
  const resolved = new URL(path, new URL(encodeURI(file), 'file:///')).pathname.slice(1);
  return decodeURI(/\.\w+$/.test(resolved) ? resolved : `${resolved}.glb`);
}
