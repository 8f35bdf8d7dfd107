import { expect, test } from 'vitest';
import type { RuntimeHost } from '#runtimes';
import { Tester } from '#testing/browser';

/** The developer page, with the hall's stand-ins for the hosts and for the publisher's servers. */
test.each<[RuntimeHost, exhibit: string, list: string, jump: string | undefined, report: string]>([
  ['wx', 'promoFull', 'mainAdList', 'wx.navigateToMiniProgram', 'appad_new/collect'],
  ['oppo', 'moreGames', 'list', 'qg.navigateToMiniGame', 'export/report'],
  ['qq', 'moreGames', 'list', undefined, 'export/report'],
])(
  'on %s, a list of promoted games fills and scrolls, and a tap opens one',
  async (host, exhibit, list, jump, report) => {
    const tester = await Tester.open('wardrobe', { runtime: { host }, query: `show=${exhibit}` });
    const { y } = await tester.until(`${list}/icon`, 'shown');
    const before = (await tester.reports(report)).length;
    await tester.untilTrue('The list moves', async () => (await tester.find(`${list}/icon`))?.y !== y);
    const shown = (await tester.list()).find(({ name, visible }) => name === 'icon' && visible);
    await tester.tap(shown ?? list);
    await tester.untilTrue('the report of the jump', async () => (await tester.reports(report)).length > before);
    if (jump) expect(tester.asked(jump)).toBe(1);
    expect(tester.errors).toEqual([]);
    await tester.close();
  },
);
