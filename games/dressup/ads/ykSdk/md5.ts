import { escaped } from './core/escaped';

/** The MD5 digest (RFC 1321) of a text in UTF-8, as 32 lower-case hexadecimal digits. Browsers don't offer it. */
export function md5(text: string): string {
  const message = padded(utf8(text));
  let state = INITIAL_STATE;
  for (let offset = 0; offset < message.byteLength; offset += BLOCK_BYTES) {
    state = digestBlock(state, new DataView(message, offset, BLOCK_BYTES));
  }
  const bytes = state.flatMap((word) => [0, 8, 16, 24].map((shift) => (word >>> shift) & 0xff));
  return bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
}

const BLOCK_BYTES = 64;
const LENGTH_BYTES = 8;
const INITIAL_STATE = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
const SINES = Array.from({ length: 64 }, (_, step) => Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32));

interface Round {
  mix(b: number, c: number, d: number): number;
  /** Step i reads word (first + stride × i) mod 16 of the block. */
  first: number;
  stride: number;
  rotations: number[];
}

const ROUNDS: Round[] = [
  { mix: (b, c, d) => (b & c) | (~b & d), first: 0, stride: 1, rotations: [7, 12, 17, 22] },
  { mix: (b, c, d) => (b & d) | (c & ~d), first: 1, stride: 5, rotations: [5, 9, 14, 20] },
  { mix: (b, c, d) => b ^ c ^ d, first: 5, stride: 3, rotations: [4, 11, 16, 23] },
  { mix: (b, c, d) => c ^ (b | ~d), first: 0, stride: 7, rotations: [6, 10, 15, 21] },
];

/** Chat apps have no `TextEncoder` on phones. */
function utf8(text: string): Uint8Array {
  const bytes = escaped(text).match(/%..|./g) ?? [];
  return Uint8Array.from(bytes, (byte) => (byte.length > 1 ? Number(`0x${byte.slice(1)}`) : byte.charCodeAt(0)));
}

/** Appends a one bit, zeros, and the length in bits, so that whole blocks result. */
function padded(bytes: Uint8Array): ArrayBuffer {
  const message = new ArrayBuffer(Math.ceil((bytes.length + 1 + LENGTH_BYTES) / BLOCK_BYTES) * BLOCK_BYTES);
  const view = new DataView(message);
  new Uint8Array(message).set(bytes);
  view.setUint8(bytes.length, 0x80);
  view.setUint32(message.byteLength - LENGTH_BYTES, bytes.length * 8, true);
  return message;
}

function digestBlock(state: number[], block: DataView): number[] {
  let [a, b, c, d] = state;
  SINES.forEach((sine, step) => {
    const { mix, first, stride, rotations } = ROUNDS[step >> 4];
    const sum = (a + mix(b, c, d) + sine + block.getUint32(((first + stride * step) % 16) * 4, true)) | 0;
    const bits = rotations[step % 4];
    [a, b, c, d] = [d, (b + ((sum << bits) | (sum >>> (32 - bits)))) | 0, b, c];
  });
  return [a, b, c, d].map((word, i) => (word + state[i]) | 0);
}
