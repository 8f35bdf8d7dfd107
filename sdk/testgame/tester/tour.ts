import type { Tour } from '#testing/browser';

export const tour: Tour = {
  game: 'testgame',
  async round(tester, stop) {
    await tester.tap('礼物');
    await tester.watch('Gift/btnVideo');
    await tester.until('Gift/btnClose');
    await stop('gift');
    await tester.tap('Gift/btnClose');
  },
};
