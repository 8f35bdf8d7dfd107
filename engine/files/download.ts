import { withTimeout } from './timeout';
import type { Bytes } from './unpacker';

/**
 * The bytes of a file, or null when the server doesn't have it. Fails when the server goes silent; a slow network may take
 * minutes.
 */
export async function download(url: string): Promise<Bytes | null> {
  const request = new AbortController();
  try {
    const response = await openUrl(url, request.signal);
    return response.ok && response.body ? await readAll(response.body.getReader()) : null;
  } catch (error) {
    request.abort(); // a hanging request would occupy one of the browser's few connections
    throw error;
  }
}

export function openUrl(url: string, signal?: AbortSignal): Promise<Response> {
  return withTimeout(fetch(url, { signal }), RESPONSE_TIMEOUT_MS);
}

/** The next bytes of a response; undefined at its end. */
export async function readChunk(source: ReadableStreamDefaultReader<Bytes>): Promise<Bytes | undefined> {
  return (await withTimeout(source.read())).value;
}

async function readAll(source: ReadableStreamDefaultReader<Bytes>): Promise<Bytes> {
  const chunks: Bytes[] = [];
  let length = 0;
  for (let chunk = await readChunk(source); chunk; chunk = await readChunk(source)) {
    chunks.push(chunk);
    length += chunk.length;
  }
  const whole = new Uint8Array(length);
  let filled = 0;
  for (const chunk of chunks) {
    whole.set(chunk, filled);
    filled += chunk.length;
  }
  return whole;
}

const RESPONSE_TIMEOUT_MS = 8000;
