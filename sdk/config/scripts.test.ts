import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import local from '../../deployments/local';
import type { PageGlobals } from '../core/page';
import { configScripts } from './scripts';

function pageOf(game: Parameters<typeof configScripts>[1], order = (names: string[]) => names): PageGlobals {
  const page: PageGlobals & { window?: object } = {};
  page.window = page;
  const scripts = configScripts(local, game);
  createContext(page);
  for (const name of order(Object.keys(scripts))) runInContext(scripts[name], page);
  return page;
}

test('a page has a record for each host, in whatever order its scripts run', () => {
  const { VessikAd = {} } = pageOf('runner');
  const hosts = ['alipay', 'huawei', 'kuaishou', 'oppo', 'qq', 'tt', 'vivo', 'wx'];
  expect(Object.keys(VessikAd)).toEqual(hosts);
  expect(pageOf('runner', (names) => names.reverse()).VessikAd).toEqual(VessikAd);
  expect(hosts.map((host) => VessikAd[host].template?.length)).toEqual([undefined, 0, undefined, 2, 3, 0, 5, 3]);
  expect(VessikAd.wx.ISBN).toBeUndefined();
});

test('games differ only in what they are at the short-video host', () => {
  const { VessikAd: race = {}, ...raceData } = pageOf('race');
  const { VessikAd: scope = {}, ...scopeData } = pageOf('scope');
  const differing = (one: object, other: object) =>
    Object.entries(one).flatMap(([key, value]) =>
      key !== 'window' && JSON.stringify(value) !== JSON.stringify((other as Record<string, unknown>)[key]) ? key : [],
    );
  expect(differing(race, scope)).toEqual(['kuaishou']);
  expect(differing(raceData, scopeData)).toEqual(['kuaishouqGameId', 'kuaishouGameVersion']);
  expect({ race: race.kuaishou.protocoltype, scope: scope.kuaishou.protocoltype }).toEqual({ race: '2', scope: '1' });
});
