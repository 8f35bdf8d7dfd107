import { inTime } from './patience';

/**
 * Many files in one answer, so that a slow connection is asked only once. Each file can be taken as soon as its bytes
 * are there, while the rest is still coming.
 *
 * The pack is a gzip stream: a line of JSON with the names and lengths, then the files one after the other.
 */
export class Pack {
  private readonly files = new Map<string, Promise<Bytes | null>>();
  private readonly listed: Promise<void>;

  constructor(address: string) {
    this.listed = this.open(address).catch(() =>
      console.warn(`${address} could not be loaded; its files come singly.`),
    );
  }

  /** The bytes of a file, or null when the pack doesn't have it. Each can be taken once. */
  async take(path: string): Promise<Bytes | null> {
    await this.listed;
    const bytes = this.files.get(path);
    this.files.delete(path);
    return (await bytes) ?? null;
  }

  private async open(address: string): Promise<void> {
    const answer = await inTime(fetch(address));
    if (!answer.ok || !answer.body) throw new Error(answer.statusText);
    const stream = new Stream(answer.body.pipeThrough(new DecompressionStream('gzip')).getReader());
    const contents: [string, number][] = JSON.parse(new TextDecoder().decode(await stream.line()));
    let before: Promise<unknown> = Promise.resolve();
    for (const [path, length] of contents) {
      const bytes = before.then(() => stream.read(length));
      const answered = bytes.catch(() => null); // a connection that breaks off: the file will be asked for singly
      this.files.set(path, answered);
      before = bytes;
    }
  }
}

/** The content of a file, with a buffer of its own. */
export type Bytes = Uint8Array<ArrayBuffer>;

/** Cuts what arrives in pieces of any length into the lengths asked for. */
class Stream {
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
    const { value, done } = await inTime(this.source.read());
    if (done) throw new Error('The pack ends too early.');
    return value;
  }
}

const NEWLINE = 10;
