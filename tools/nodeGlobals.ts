/* Node 20 has no `navigator`, which PixiJS reads when it is loaded. */
globalThis.navigator ??= { userAgent: 'tests' } as Navigator;
