/* What the oldest web views that we serve (2021) lack and the renderers use. Imported before them. */
for (const { prototype } of [Array, String, Uint8Array, Uint16Array, Uint32Array, Float32Array]) {
  if ('at' in prototype) continue;
  Object.defineProperty(prototype, 'at', {
    value(this: ArrayLike<unknown>, index: number) {
      return this[index < 0 ? this.length + index : index];
    },
    configurable: true,
    writable: true,
  });
}
