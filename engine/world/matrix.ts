/**
 * Multiplies two affine matrices, a * b, into four columns of `stride` floats from `offset` on. This is our hottest
 * code; three.js would also compute the last row, which never changes.
 */
export function multiplyAffine(
  a: ArrayLike<number>,
  b: ArrayLike<number>,
  out: number[] | Float32Array,
  offset = 0,
  stride = 4,
): void {
  for (let from = 0, to = offset; from < 16; from += 4, to += stride) {
    const x = b[from];
    const y = b[from + 1];
    const z = b[from + 2];
    const w = b[from + 3];
    out[to] = a[0] * x + a[4] * y + a[8] * z + a[12] * w;
    out[to + 1] = a[1] * x + a[5] * y + a[9] * z + a[13] * w;
    out[to + 2] = a[2] * x + a[6] * y + a[10] * z + a[14] * w;
  }
}
