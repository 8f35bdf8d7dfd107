import { fromWorker, Pack } from './pack';
import { withTimeout } from './timeout';
import type { Bytes } from './unpacker';

/**
 * The files of a game, by plain path. Every request is answered exactly once: with what the file holds, or with null
 * when it can't be had, which the console says once. What has been loaded stays and is answered at once.
 */
class Files {
  private readonly held = new Map<string, unknown>();
  private readonly coming = new Map<string, Promise<unknown>>();
  private readonly readers = new Map<string, Reader>();
  private readonly atlasOf = new Map<string, string>();
  private versions: Versions = {};
  private pack?: Pack;

  /** What a loaded file holds, or null. */
  get<Kind>(path: string): Kind | null {
    return (this.held.get(path) as Kind) ?? null;
  }

  /** Whatever has been loaded so far. */
  get loaded(): unknown[] {
    return [...this.held.values()];
  }

  async load<Kind>(path: string): Promise<Kind | null> {
    if (this.held.has(path)) return this.get<Kind>(path);
    const coming = this.coming.get(path) ?? this.fetch(path);
    this.coming.set(path, coming);
    await coming;
    this.coming.delete(path);
    return this.get<Kind>(path);
  }

  /** Loads files side by side; `progress` hears how much of them, 0 to 1, has been answered. */
  loadAll(paths: string[], progress?: (part: number) => void): Promise<unknown[]> {
    let answered = 0;
    return Promise.all(
      paths.map(async (path) => {
        const held = await this.load(path);
        answered += 1;
        progress?.(answered / paths.length);
        return held;
      }),
    );
  }

  /** The bytes of a file as they are, or null. Tries three times. */
  async bytes(path: string): Promise<Bytes | null> {
    const packed = await this.pack?.take(path);
    if (packed) return packed;
    for (const wait of TRIES) {
      if (wait) await new Promise((done) => setTimeout(done, wait));
      const answer = await withTimeout(fetch(this.versions[path] ?? path)).catch(() => null);
      const bytes = answer?.ok && (await withTimeout(answer.arrayBuffer()).catch(() => null));
      if (bytes) return new Uint8Array(bytes);
    }
    return null;
  }

  /** Keeps something under a path, as if it had been loaded from there. */
  put(path: string, resource: unknown): void {
    this.held.set(path, resource);
  }

  forget(path: string): void {
    this.held.delete(path);
  }

  /** Says how files with an ending such as ".json" are read. */
  reader(ending: string, read: Reader): void {
    this.readers.set(ending, read);
  }

  /** Takes files from the pack that the page is fetching, as soon as they have arrived. */
  fetchAhead(deliver = fromWorker): void {
    this.pack = new Pack(deliver);
  }

  /** The manifest that says under which name a file is delivered. */
  useVersions(manifest: Versions): void {
    this.versions = manifest;
  }

  /** The map that says in which atlas a picture lies: atlas path → [folder of the pictures, their names]. */
  useAtlases(map: Atlases): void {
    for (const [atlas, [folder, names]] of Object.entries(map)) {
      for (const name of names) this.atlasOf.set(folder + name, atlas);
    }
  }

  private async fetch(path: string): Promise<void> {
    const atlas = this.atlasOf.get(path);
    if (atlas)
      await this.load(atlas); // its reader puts the pictures under their own paths
    else await this.read(path);
    if (!this.held.has(path)) console.warn(`${path} could not be loaded.`);
  }

  private async read(path: string): Promise<void> {
    const bytes = await this.bytes(path);
    const read = this.readers.get(path.slice(path.lastIndexOf('.')));
    if (!bytes) return;
    const resource = read ? await read(bytes, path).catch((fault) => console.warn(path, fault)) : bytes;
    if (resource !== undefined) this.held.set(path, resource);
  }
}

export const files = new Files();

export type Versions = Record<string, string>;
export type Atlases = Record<string, [string, string[]]>;

type Reader = (bytes: Bytes, path: string) => Promise<unknown>;

/** Milliseconds before each try. */
const TRIES = [0, 300, 1000];

// biome-ignore lint/suspicious/noExplicitAny: the reader of a file knows what it holds
export function jsonOf(bytes: Uint8Array): any {
  return JSON.parse(decoder.decode(bytes));
}

const decoder = new TextDecoder();

files.reader('.json', async (bytes) => jsonOf(bytes));
