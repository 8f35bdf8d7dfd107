import { withTimeout } from './timeout';
import type { Bytes, Delivery } from './unpacker';

/**
 * The start pack: many files in one response, so that a slow connection needs one request. Each file can be taken as soon as
 * it has arrived, while the rest is downloading.
 */
export class Pack {
  private readonly files = new Map<string, Bytes>();
  /** The paths that haven't arrived yet; undefined until the pack has listed them. */
  private remaining?: string[];
  private nextDelivery?: Promise<void>;

  constructor(private readonly deliver: () => Promise<Delivery>) {
    this.nextDelivery = this.receive();
  }

  /** The bytes of a file, or null when the pack doesn't have it. Each can be taken once. */
  async take(path: string): Promise<Bytes | null> {
    while (this.remaining?.includes(path) ?? true) {
      this.nextDelivery ??= this.receive();
      await this.nextDelivery;
    }
    const bytes = this.files.get(path);
    this.files.delete(path);
    return bytes ?? null;
  }

  /** Takes files from the worker. If that doesn't answer in time, the rest is fetched one by one. */
  private async receive(): Promise<void> {
    const { files, remaining } = await withTimeout(this.deliver()).catch(() => ({ files: [], remaining: [] }));
    for (const [path, bytes] of files) this.files.set(path, bytes);
    this.remaining = remaining;
    this.nextDelivery = undefined;
  }
}

declare global {
  /** The worker that the head of the page has started; undefined when that failed. */
  var packWorker: Worker | undefined;
}

export function fromWorker(): Promise<Delivery> {
  return new Promise((resolve, reject) => {
    const worker = globalThis.packWorker;
    if (!worker) return reject(new Error('The page has no worker.'));
    worker.addEventListener('error', reject);
    worker.onmessage = ({ data }: MessageEvent<Delivery>) => {
      if (data.remaining?.length === 0) worker.terminate();
      resolve(data);
    };
    worker.postMessage('more');
  });
}
