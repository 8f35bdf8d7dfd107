import { openUrl, readChunk } from './download';
import { withTimeout } from './timeout';

/**
 * Fetches a pack and cuts it into its files, each as soon as its bytes have arrived. That takes a weak phone half a second,
 * so it is done in a worker, while the page reads its script.
 *
 * The pack is a gzip stream: a line of JSON with the names and lengths, then the files one after the other.
 */
export class Unpacker {
  private files = new Map<string, Bytes>();
  private remaining?: string[];
  private notify = () => {};

  constructor(address: string) {
    this.unpack(address).catch(() => {
      console.warn(`${address} could not be loaded; its files are fetched one by one.`);
      this.remaining = [];
      this.notify();
    });
  }

  /**
   * Hands over the files that have come since the last time. Unless the pack has ended, it waits for one, but only for a
   * while: a large file may take minutes, and the page has to hear that it is on its way.
   */
  async deliver(): Promise<Delivery> {
    if (!this.files.size && this.remaining?.length !== 0) {
      await withTimeout(new Promise<void>((done) => (this.notify = done)), LONGEST_WAIT_MS).catch(() => {});
    }
    const { files, remaining } = this;
    this.files = new Map();
    return { files, remaining: remaining && [...remaining] };
  }

  private async unpack(address: string): Promise<void> {
    const answer = await openUrl(address);
    if (!answer.ok || !answer.body) throw new Error(answer.statusText);
    const stream = new ByteReader(answer.body.pipeThrough(new DecompressionStream('gzip')).getReader());
    const contents: [string, number][] = JSON.parse(new TextDecoder().decode(await stream.line()));
    this.remaining = contents.map(([path]) => path);
    for (const [path, length] of contents) {
      const bytes = await stream.read(length);
      this.files.set(path, bytes);
      this.remaining.shift();
      this.notify();
    }
  }
}

const LONGEST_WAIT_MS = 5000;

export interface Delivery {
  files: Map<string, Bytes>;
  /** The paths of the files that are still to come; undefined until the pack has listed them. */
  remaining?: string[];
}

/** The content of a file, with a buffer of its own. */
export type Bytes = Uint8Array<ArrayBuffer>;

/** Reads exact numbers of bytes from a stream of chunks. */
class ByteReader {
  private rest = new Uint8Array();

  constructor(private readonly source: ReadableStreamDefaultReader<Bytes>) {}

  async read(length: number): Promise<Bytes> {
    const whole = new Uint8Array(length);
    let filled = 0;
    while (filled < length) {
      if (!this.rest.length) this.rest = await this.next();
      const part = this.rest.subarray(0, length - filled);
      whole.set(part, filled);
      filled += part.length;
      this.rest = this.rest.subarray(part.length);
    }
    return whole;
  }

  async line(): Promise<Bytes> {
    while (!this.rest.includes(NEWLINE)) {
      const next = await this.next();
      const joined = new Uint8Array(this.rest.length + next.length);
      joined.set(this.rest);
      joined.set(next, this.rest.length);
      this.rest = joined;
    }
    const line = await this.read(this.rest.indexOf(NEWLINE));
    await this.read(1);
    return line;
  }

  private async next(): Promise<Bytes> {
    const chunk = await readChunk(this.source);
    if (!chunk) throw new Error('The pack ends too early.');
    return chunk;
  }
}

const NEWLINE = 10;
