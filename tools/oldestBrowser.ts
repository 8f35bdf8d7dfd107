/*
 * Guards the type check of delivered code (tsconfig.json), which must know only what Chromium 90 has. If a line here fails,
 * newer types have come in, most likely because a delivered file imports Node, vitest or test support.
 */

// @ts-expect-error Chromium 92
[].at(0);
// @ts-expect-error Chromium 93
Object.hasOwn({}, '');
// @ts-expect-error Chromium 97
[].findLast(Boolean);
