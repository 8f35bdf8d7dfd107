import { withTimeout } from './timeout';
import type { Bytes, Delivery } from './unpacker';

/**
 * Many files in one answer, so that a slow connection is asked only once. Each file can be taken as soon as it is there,
 * while the rest is still coming.
 */
export class Pack {
  private readonly files = new Map<string, Bytes>();
  /** Unknown before the first delivery. */
  private coming?: string[];
  private awaited?: Promise<void>;

  constructor(private readonly deliver: () => Promise<Delivery>) {
    this.awaited = this.receive();
  }

  /** The bytes of a file, or null when the pack doesn't have it. Each can be taken once. */
  async take(path: string): Promise<Bytes | null> {
    while (this.coming?.includes(path) ?? true) {
      this.awaited ??= this.receive();
      await this.awaited;
    }
    const bytes = this.files.get(path);
    this.files.delete(path);
    return bytes ?? null;
  }

  private async receive(): Promise<void> {
    const { files, coming } = await withTimeout(this.deliver()).catch(() => ({ files: [], coming: [] }));
    for (const [path, bytes] of files) this.files.set(path, bytes);
    this.coming = coming;
    this.awaited = undefined;
  }
}

declare global {
  /** Started by the head of the page; gone when it could not start. */
  var packWorker: Worker | undefined;
}

export function fromWorker(): Promise<Delivery> {
  return new Promise((resolve, reject) => {
    const worker = globalThis.packWorker;
    if (!worker) return reject(new Error('The page has no worker.'));
    worker.addEventListener('error', reject);
    worker.onmessage = ({ data }: MessageEvent<Delivery>) => {
      if (!data.coming.length) worker.terminate();
      resolve(data);
    };
    worker.postMessage('more');
  });
}
