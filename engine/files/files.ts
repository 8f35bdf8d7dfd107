import { download } from './download';
import { fromWorker, Pack } from './pack';
import type { Bytes } from './unpacker';

/**
 * The files of a game, by path: `const rows = await files.load<Row[]>('tables/levels.json')`.
 *
 * Every request is answered exactly once and never throws: with the resource, or with null and a warning. A file is loaded
 * together with all files that it needs, or not at all. What has been loaded is cached; a failure never is, so asking again
 * tries again (see `needed`).
 */
class Files {
  private readonly cache = new Map<string, unknown>();
  private readonly pending = new Map<string, Promise<unknown>>();
  /** File → the files that it needs. */
  private readonly dependencies = new Map<string, Set<string>>();
  private readonly locked = new Set<string>();
  private readonly readers = new Map<string, Reader>();
  private readonly atlasOf = new Map<string, string>();
  private versions: Versions = {};
  private pack?: Pack;

  /** The resource of a loaded file, or null. */
  get<Kind>(path: string): Kind | null {
    return (this.cache.get(path) as Kind) ?? null;
  }

  has(path: string): boolean {
    return this.cache.has(path);
  }

  /** All loaded resources. */
  get loaded(): unknown[] {
    return [...this.cache.values()];
  }

  get loadedPaths(): string[] {
    return [...this.cache.keys()];
  }

  async load<Kind>(path: string): Promise<Kind | null> {
    if (this.cache.has(path)) return this.get<Kind>(path);
    const request = this.pending.get(path) ?? this.fetch(path).finally(() => this.pending.delete(path));
    this.pending.set(path, request);
    await request;
    return this.get<Kind>(path);
  }

  /** Loads files in parallel; `progress` gets the fraction that has been loaded, 0 to 1. Failed ones are null. */
  loadAll(paths: string[], progress?: (fraction: number) => void): Promise<unknown[]> {
    let count = 0;
    return Promise.all(
      paths.map(async (path) => {
        const resource = await this.load(path);
        if (this.has(path)) count += 1;
        progress?.(count / paths.length);
        return resource;
      }),
    );
  }

  /** For readers: loads a file that the file `parent` needs. Throws when that fails, which fails the parent too. */
  async require<Kind>(path: string, parent: string): Promise<Kind> {
    const resource = await this.load<Kind>(path);
    if (!this.has(path)) throw new Error(`It needs ${path}.`);
    this.addDependency(parent, path);
    return resource as Kind;
  }

  /** The raw bytes of a file, or null. Tries three times. */
  async bytes(path: string): Promise<Bytes | null> {
    const packed = await this.pack?.take(path);
    if (packed) return packed;
    for (const delay of ATTEMPT_DELAYS_MS) {
      if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
      const bytes = await download(this.versions[path] ?? path).catch(() => null);
      if (bytes) return bytes;
    }
    return null;
  }

  /** Caches a resource under a path, as if it had been loaded from there. */
  put(path: string, resource: unknown): void {
    this.cache.set(path, resource);
  }

  /** Drops a file from the cache. What only it needed goes with the next `releaseUnused`. */
  forget(path: string): void {
    this.cache.delete(path);
    this.dependencies.delete(path);
  }

  /** Exempts a file, and what it needs, from `releaseUnused`. */
  lock(path: string, isLocked = true): void {
    if (isLocked) this.locked.add(path);
    else this.locked.delete(path);
  }

  isLocked(path: string): boolean {
    return this.locked.has(path);
  }

  addDependency(parent: string, path: string): void {
    this.dependencies.set(parent, (this.dependencies.get(parent) ?? new Set<string>()).add(path));
  }

  /** Some files and all that they need, directly or not. */
  withDependencies(paths: string[]): Set<string> {
    const all = new Set(paths);
    for (const path of all) for (const dependency of this.dependencies.get(path) ?? []) all.add(dependency);
    return all;
  }

  /** Registers the function that makes resources of files with an extension such as ".json". */
  reader(extension: string, read: Reader): void {
    this.readers.set(extension, read);
  }

  /** Takes files from the pack that the page is fetching, as soon as they have arrived. */
  fetchAhead(deliver = fromWorker): void {
    this.pack = new Pack(deliver);
  }

  /** Sets the manifest that says under which name a file is delivered. */
  useVersions(manifest: Versions): void {
    this.versions = manifest;
  }

  /** Sets the map that says in which atlas a picture lies: atlas path → [folder of the pictures, their names]. */
  useAtlases(map: Atlases): void {
    for (const [atlas, [folder, names]] of Object.entries(map)) {
      for (const name of names) this.atlasOf.set(folder + name, atlas);
    }
  }

  private async fetch(path: string): Promise<void> {
    const atlas = this.atlasOf.get(path);
    if (atlas) {
      this.cache.delete(atlas); // it may be loaded although this picture has been forgotten
      await this.load(atlas); // its reader caches the pictures under their own paths
    } else {
      await this.read(path).catch((error) => console.warn(path, error));
    }
    if (!this.cache.has(path)) console.warn(`${path} could not be loaded.`);
  }

  private async read(path: string): Promise<void> {
    const bytes = await this.bytes(path);
    if (!bytes) return;
    const read = this.readers.get(path.slice(path.lastIndexOf('.')));
    this.cache.set(path, read ? await read(bytes, path) : bytes);
  }
}

export const files = new Files();

export type Versions = Record<string, string>;
export type Atlases = Record<string, [string, string[]]>;

type Reader = (bytes: Bytes, path: string) => Promise<unknown>;

const ATTEMPT_DELAYS_MS = [0, 300, 1000];

export function jsonOf<Kind>(bytes: Uint8Array): Kind {
  return JSON.parse(decoder.decode(bytes));
}

const decoder = new TextDecoder();

files.reader('.json', async (bytes) => jsonOf(bytes));
