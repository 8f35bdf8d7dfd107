/*
 * Puts faulty settings before the checks that a deployment passes: on values, on types and on the
 * name. The value cases lay changes over the local deployment and count or compare the faults, so
 * they also need the local settings to be free of faults. The type case has the compiler read a
 * deployment written to the cache.
 */
import { beforeAll, expect, test } from 'vitest';
import local from '../deployments/local';
import type { Settings } from '../deployments/settings';
import { settingsOf, typeFaults } from './deployment';
import { allPages, type Page } from './pages';
import { path, writeInOneGo } from './project';
import { settingsFaults } from './settingsFaults';

/**
 * Base64 writes 3 bytes as 4 characters: the 32 bytes of SHA-256 take 43 and one "=", the 48 bytes
 * of SHA-384 exactly 64.
 */
const SHA256 = `sha256-${'A'.repeat(43)}=`;
const SHA384 = `sha384-${'A'.repeat(64)}`;
const script = { address: 'https://host.example/bridge.js', digest: SHA384 };
/**
 * Without `runner`, `others` leaves a delivered game unregistered.
 */
const { runner, ...others } = local.registrations.games;

let pages: Page[];
beforeAll(async () => {
  pages = (await allPages()).filter(({ isDelivered }) => isDelivered);
});

test.each<[changes: Partial<Settings>, faults: string[]]>([
  [{ logServer: 'https://log.example', imageServer: '', hostBridge: script }, []],
  [{ logServer: 'http://log.example' }, ['logServer is a plain-HTTP address']],
  [
    { publisher: { ...local.publisher, adServer: 'HTTP://ads.example' } },
    ['publisher.adServer is a plain-HTTP address'],
  ],
  [{ testGames: ['http://games.example/'] }, []],
  [{ logServer: 'log.example' }, [`logServer doesn't begin with "https://"`]],
  [{ logServer: 'https://log.example/' }, ['logServer ends with a slash']],
  [{ hostBridge: { ...script, address: '../bridge.js' } }, []],
  [{ hostBridge: { ...script, address: 'bridge.js' } }, [expect.stringMatching(/^hostBridge.address doesn't begin/)]],
  [{ registrations: { ...local.registrations, games: others } }, ['registrations.games has no "runner"']],
  [{ companies: [{ ...local.companies[0], email: '' }] }, ['companies.0.email is empty']],
  [{ outsideGames: { keltra: '', liquid: '' } }, []],
  [
    { outsideGames: { keltra: '', liquid: 'hall/outside/keltra' } },
    ['outsideGames.liquid: hall/outside/keltra has no manifest.json with the lists "initial" and "game"'],
  ],
  [
    { outsideGames: { keltra: 'hall/outside/keltra/Build', liquid: '' } },
    [expect.stringMatching(/^outsideGames.keltra: .* has no Build.web.loader.js, .*, Build.web.wasm$/)],
  ],
])('settings with %j have the faults %j', (changes, faults) => {
  // The spread is shallow: a case that changes one nested field has to bring its siblings along,
  // as `publisher` does. The whole list is compared, so a further fault fails the case too.
  expect(settingsFaults({ ...local, ...changes }, pages)).toEqual(faults);
});

// The shortened digest has 60 characters, which make 45 bytes instead of 48; the renamed one has
// 64 where SHA-256 needs 44.
test.each([
  [SHA256, true],
  [`${SHA384} ${SHA384}`, true],
  ['', false],
  ['sha384-', false],
  ['sha384-SHA2-384(bridge.js)= 0a1b2c', false],
  [SHA384.slice(0, -4), false],
  [SHA384.replace('sha384', 'sha256'), false],
  [`${SHA384} `, false],
  [`${SHA384} ${SHA256}`, false], // browsers heed only the stronger kind
])('a browser can check a script by the digest "%s": %s', (digest, isRight) => {
  expect(settingsFaults({ ...local, hostRuntime: { ...script, digest } }, pages)).toHaveLength(isRight ? 0 : 1);
});

test('wrong types are listed with their file, line and field', () => {
  const file = '.cache/deployment/broken.ts';
  const settings = `import local from '../../deployments/local';
import type { Settings } from '../../deployments/settings';
const settings: Settings = {
  ...local,
  apiServer: 5,
  companies: [],
  hostBridge: { address: '' },
};
export default settings;`;
  writeInOneGo(path(file), settings);
  expect(typeFaults(file)).toEqual([
    expect.stringMatching(/^.cache\/deployment\/broken.ts, line 5, "apiServer": .*'number'/),
    expect.stringMatching(/line 6, "companies": /),
    expect.stringMatching(/line 7, "hostBridge": Property 'digest' is missing/),
  ]);
});

// `settings` is a file in that folder but no deployment; `../tools/build` exists too, and
// importing it would start a build.
test.each(['nowhere', 'settings', '../tools/build', ''])('there is no deployment "%s"', async (name) => {
  await expect(settingsOf(name)).rejects.toThrow(/^There is no deployment/);
});
