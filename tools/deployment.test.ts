import { expect, test } from 'vitest';
import local from '../deployments/local';
import type { Settings } from '../deployments/settings';
import { settingsFaults, settingsOf } from './deployment';

const script = { address: 'https://host.example/bridge.js', digest: 'sha384-abc' };

test.each<[changes: Partial<Settings>, faults: string[]]>([
  [{ logServer: 'https://log.example', imageServer: '', hostBridge: script }, []],
  [{ logServer: 'http://log.example' }, ['logServer is a plain-HTTP address']],
  [
    { publisher: { ...local.publisher, adServer: 'HTTP://ads.example' } },
    ['publisher.adServer is a plain-HTTP address'],
  ],
  [{ hostBridge: { ...script, digest: '' } }, ['hostBridge has no digest']],
  [{ testGames: ['http://games.example/'] }, []],
])('settings with %j have the faults %j', (changes, faults) => {
  expect(settingsFaults({ ...local, ...changes })).toEqual(faults);
});

test.each(['nowhere', 'settings', '../tools/build', ''])('there is no deployment "%s"', async (name) => {
  await expect(settingsOf(name)).rejects.toThrow(/^There is no deployment/);
});
