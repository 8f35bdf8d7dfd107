import { createHash } from 'node:crypto';
import { describe, expect, test, vi } from 'vitest';
import { type Fault, LOGIN_CODE } from '#runtimes';
import { type ChannelName, type FakeRequest, openPage, recorder, SECRET, wait } from './testPage';
import type { AdLists, AdRow } from './types';

const CHANNELS: ChannelName[] = ['wx', 'oppo', 'vivo', 'tt', 'qq'];
const [AD, ACCOUNT, PLATFORM] = ['ad', 'account', 'platform'].map((server) => `https://${server}.example/api`);
const CODE = encodeURIComponent(LOGIN_CODE);

const sign = (text: string) => `sign=${createHash('md5').update(`${text}${SECRET}`).digest('hex')}`;
const lines = (requests: FakeRequest[]) => requests.map(({ line }) => line);
const signedByApkId = `apk_id=game&timestamp=1000&${sign('apk_id:gametimestamp:1000')}`;

test.each<[string, string]>([
  ['wx', 'init navigate2Mini isFromLink'],
  ['oppo', 'init navigate2Mini isFromLink isExportValid'],
  ['vivo', 'navigate2Mini'],
  ['tt', 'init showMoreGamesModal'],
  ['qq', 'init isFromLink'],
  ['WX', 'navigate2Mini'],
])('beside login, configuration and lists, the channel "%s" has: %s', async (channel, expected) => {
  const { sdk } = await openPage('wx', { conf: { channel } });
  const operations = ['init', 'navigate2Mini', 'isFromLink', 'isExportValid', 'showMoreGamesModal'];
  expect(operations.filter((name) => name in sdk).join(' ')).toBe(expected);
});

describe('login and configuration', () => {
  test.each<[ChannelName, login: string, id: unknown, configuration: string]>([
    [
      'wx',
      `${ACCOUNT}/app_login/index code=${CODE}&appid=game`,
      'o',
      `${ACCOUNT}/list_config/index appid=game&scene=1001`,
    ],
    ['oppo', `${PLATFORM}/oppo_login/index code=${CODE}&apk_id=game`, 7, `${PLATFORM}/list_config/index apk_id=game`],
    ['vivo', `${PLATFORM}/vivo_login/index code=${CODE}&apk_id=game`, 7, `${PLATFORM}/list_config/index apk_id=game`],
    [
      'tt',
      `${PLATFORM}/jrtt_login/index appid=game&code=${CODE}&anonymous_code=anonymous`,
      'o',
      `${PLATFORM}/list_config/index apk_id=game`,
    ],
    ['qq', `${PLATFORM}/qq_login/index code=${CODE}&appid=game`, 'o', `${PLATFORM}/list_config/index ${signedByApkId}`],
  ])('on %s', async (channel, login, id, configuration) => {
    const { sdk, requests, logged } = await openPage(channel);
    const { heard, success, fail } = recorder();
    sdk.loadCfg(success, fail);
    sdk.login(success, fail);
    await wait();
    expect(lines(requests)).toEqual([configuration, login]);
    await requests[0].answer({ code: 200, data: { yk_switch: 1 } });
    await requests[1].answer({ code: 200, data: { openid: 'o', user_id: 7 } });
    expect(heard).toEqual([
      ['success', { yk_switch: 1 }],
      ['success', id],
    ]);
    expect(JSON.stringify(logged)).not.toMatch(/stand-in&|invented/);
  });

  const REASONS = {
    wx: '微信登陆失败',
    oppo: 'oppo登陆失败',
    vivo: expect.stringMatching(/^{.*}$/),
    tt: '头条登陆失败',
    qq: 'QQ登陆失败',
  };
  const FAULTS: Fault[] = ['missing', 'throws', 'fails', 'silent', 'empty'];

  test.each(CHANNELS.flatMap((channel) => FAULTS.map((fault) => [channel, fault] as const)))(
    'on %s, a login that is "%s" fails once',
    async (channel, fault) => {
      const { sdk, requests } = await openPage(channel, { faults: { login: fault } });
      const { heard, success, fail } = recorder();
      sdk.login(success, fail);
      await wait(300_000);
      expect({ heard, requests }).toEqual({ heard: [['fail', REASONS[channel]]], requests: [] });
    },
  );

  type Answers = { success(result: object): void; fail(...reason: unknown[]): void };
  const version = (platformVersionCode: number) => ({ getSystemInfoSync: () => ({ platformVersionCode }) });

  test.each<[string, ChannelName, Record<string, unknown>, string]>([
    ['vivo 1052 authorizes', 'vivo', { ...version(1052), login: undefined }, `code=${CODE}&apk_id=game`],
    ['vivo 1053 logs in', 'vivo', { ...version(1053), authorize: undefined }, `code=${CODE}&apk_id=game`],
    [
      'vivo 1052 gives the error code',
      'vivo',
      { ...version(1052), authorize: ({ fail }: Answers) => fail('no', 201) },
      '201',
    ],
    ['vivo gives the refusal', 'vivo', { login: () => Promise.reject({ code: 9 }) }, '{"code":9}'],
    ['vivo without a token', 'vivo', { login: async () => ({ data: {} }) }, '{"errMsg":"no token"}'],
    [
      'oppo with another code',
      'oppo',
      { login: ({ success }: Answers) => success({ code: 1, data: { token: 't' } }) },
      'oppo登陆失败',
    ],
    [
      'tt, anonymous',
      'tt',
      { login: ({ success }: Answers) => success({ anonymousCode: 'a' }) },
      'appid=game&code=&anonymous_code=a',
    ],
  ])('%s', async (_, channel, runtime, bodyOrReason) => {
    const { sdk, requests } = await openPage(channel, { runtime });
    const { heard, success, fail } = recorder();
    sdk.login(success, fail);
    await wait();
    expect([...requests.map(({ body }) => body), ...heard.map(([, reason]) => reason)]).toEqual([bodyOrReason]);
  });

  test("a refusal gives the server's reason, and a login reply without an id fails", async () => {
    const { sdk, requests } = await openPage('qq');
    const { heard, success, fail } = recorder();
    sdk.loadCfg(success, fail);
    sdk.login(success, fail);
    await wait();
    await requests[0].answer({ code: 500, msg: 'closed', data: {} });
    await requests[1].answer({ code: 200, data: { user_id: 7 } });
    expect(heard).toEqual([
      ['fail', 'closed'],
      ['fail', expect.any(Error)],
    ]);
  });
});

describe('lists', () => {
  const ROW = { id: 7, link_name: 'a', link_des: 'b', link_img: 'c', link_page: 'p', link_path: 'q', link_appid: 'x' };
  const COMPLETED = { ...ROW, app_icon: 'c', app_title: 'a', app_desc: 'b', link_id: 7, pkg_name: 'p', path: 'q' };

  test.each<[ChannelName, request: string, lifetime: number, row: AdRow]>([
    ['wx', `${AD}/appad_new/index appid=game&timestamp=1000&${sign('appid:gametimestamp:1000')}`, 600_000, ROW],
    ['oppo', `${PLATFORM}/apk_ad/index apk_id=game`, 600_000, COMPLETED],
    ['vivo', `${PLATFORM}/apk_ad/index apk_id=game`, 600_000, COMPLETED],
    ['tt', `${PLATFORM}/apk_ad/index ${signedByApkId}`, 1000, { ...COMPLETED, app_id: 'x' }],
    ['qq', `${PLATFORM}/apk_ad/index ${signedByApkId}`, 1000, { ...COMPLETED, app_id: 'x' }],
  ])('on %s, callers share one request and then the cache', async (channel, request, lifetime, row) => {
    const { sdk, requests } = await openPage(channel);
    const got: [string, AdLists][] = [];
    const ask = (caller: string) => sdk.loadAd((lists) => got.push([caller, lists]));
    ask('first');
    ask('second');
    const rows = [ROW, null, 'no row'];
    await requests[0].answer({ code: 500, data: channel === 'wx' ? { 'position-2': rows } : rows });
    await wait(lifetime - 1);
    ask('cached');
    expect(lines(requests)).toEqual([request]);
    expect(got.map(([caller]) => caller)).toEqual(['first', 'second', 'cached']);
    expect(new Set(got.map(([, lists]) => lists)).size).toBe(1);
    expect(got[0][1].promotion).toEqual([row]);
    await wait(1);
    ask('too late');
    expect({ answers: got.length, requestCount: requests.length }).toEqual({ answers: 3, requestCount: 2 });
  });

  test('wx takes its ten lists from their positions, in random order, and rounds the timestamp', async () => {
    const { sdk, requests } = await openPage('wx');
    const lists: AdLists = {};
    await wait(1);
    sdk.loadAd((loaded) => Object.assign(lists, loaded));
    expect(requests[0].body).toContain('timestamp=1001&');
    const data = Object.fromEntries(Array.from({ length: 14 }, (_, id) => [`position-${id}`, [{ id }]]));
    const many = Array.from({ length: 40 }, (_, i) => ({ id: 9, app_id: i }));
    await requests[0].answer({ data: { ...data, 'position-9': many } });
    expect(
      Object.entries(lists)
        .map(([name, rows]) => `${name} ${rows[0].id}`)
        .join(', '),
    ).toBe(
      'more 1, promotion 2, indexFloat 3, banner 4, indexLeft 7, gameFloat 8, endPage 9, indexLeftFloat 11, backAd 12, iosLinkAd 13',
    );
    expect(lists.endPage).not.toEqual(many);
    expect(lists.endPage).toEqual(expect.arrayContaining(many));
  });

  test('a callback that throws or asks again leaves no other caller waiting', async () => {
    const { sdk, requests } = await openPage('oppo');
    const [last, again] = [vi.fn(), vi.fn()];
    sdk.loadAd(() => expect.unreachable());
    sdk.loadAd(() => sdk.loadAd(again));
    sdk.loadAd(last);
    await requests[0].answer('', 503);
    await requests[1].answer({ data: [ROW] });
    expect({ last: last.mock.calls, again: again.mock.calls }).toEqual({
      last: [[{ promotion: [] }]],
      again: [[{ promotion: [COMPLETED] }]],
    });
  });
});

describe('bad input', () => {
  test.each<[string, (request: FakeRequest) => unknown]>([
    ['no data', (request) => request.answer({ code: 200 })],
    ['data that is null', (request) => request.answer({ code: 200, data: null })],
    ['data that is a text', (request) => request.answer({ code: 200, data: 'rows' })],
    ['no JSON', (request) => request.answer('<html>')],
    ['an error status', (request) => request.answer({ code: 200, data: [{}] }, 503)],
    ['a lost connection', (request) => request.onerror()],
    ['no reply', () => {}],
  ])('%s: each caller hears of it once, and nothing is cached', async (_, misbehave) => {
    const { sdk, requests } = await openPage('wx');
    const { heard, success, fail } = recorder();
    const listed = vi.fn();
    sdk.loadAd(listed);
    sdk.loadCfg(success, fail);
    sdk.login(success, fail);
    await wait();
    for (const request of requests) await misbehave(request);
    await wait(10_000);
    expect(heard).toEqual(Array(2).fill(['fail', expect.any(Error)]));
    expect(listed.mock.calls.map(([lists]) => Object.values(lists))).toEqual([Array(10).fill([])]);
    sdk.loadAd(listed);
    expect(requests).toHaveLength(4);
  });

  test.each([
    ['no server', { server: '' }, []],
    ['no secret', { conf: { secret: '' } }, ['qq_jump', 'qq_login']],
    ['no HTTPS', { server: 'http://platform.example' }, ['apk_ad', 'list_config']],
    ['no known channel', { conf: { channel: '' } }, []],
  ])('with %s, what must not be sent fails unsent', async (_, options, sent) => {
    const { sdk, requests } = await openPage('qq', options);
    const { heard, success, fail, complete } = recorder();
    sdk.init?.(7);
    sdk.loadAd(complete);
    sdk.loadCfg(success, fail);
    sdk.login(success, fail);
    await wait();
    expect(requests.map(({ url }) => url.split('/')[4])).toEqual(sent);
    await wait(10_000);
    expect(heard.map(([name]) => name).sort()).toEqual(['complete', 'fail', 'fail']);
  });

  test("a page's cache that throws keeps no lists from the callers", async () => {
    const { sdk, requests } = await openPage('oppo');
    const broken = () => expect.unreachable();
    const listed = vi.fn();
    vi.stubGlobal('getCache', broken).stubGlobal('setCache', broken);
    sdk.loadAd(listed);
    await requests[0].answer({ data: [{ id: 7 }] });
    expect(listed.mock.calls).toMatchObject([[{ promotion: [{ id: 7 }] }]]);
  });

  test('on a page that has no way to send requests, they fail', async () => {
    const { sdk } = await openPage('oppo');
    const { heard, success, fail, complete } = recorder();
    vi.stubGlobal('XMLHttpRequest', undefined);
    sdk.loadCfg(success, fail);
    sdk.loadAd(complete);
    await wait();
    expect(heard).toEqual([
      ['fail', expect.any(Error)],
      ['complete', { promotion: [] }],
    ]);
  });

  test("the page's own services take the place of the built-in ones, and conf is read at each request", async () => {
    const { sdk, requests } = await openPage('qq');
    const request = vi.fn();
    vi.stubGlobal('request', request).stubGlobal('md5', (text: string) => text);
    vi.stubGlobal('conf', { appId: 'B', secret: 'S' });
    sdk.loadAd(() => {});
    const body = { apk_id: 'B', timestamp: '1000', sign: 'apk_id:btimestamp:1000s' };
    expect({ request: request.mock.calls[0].slice(0, 3), requests }).toEqual({
      request: [`${PLATFORM}/apk_ad/index`, body, 'POST'],
      requests: [],
    });
  });
});

describe('jumps', () => {
  const ROW = { appid: 'target', link_path: 'a', app_id: 5, app_type: 1, pkg_name: 'pkg', path: 'b', link_id: 6 };
  const collect = `user_id=u&from_id=game&to_id=5&timestamp=1001&${sign('from_id:gametimestamp:1001to_id:5user_id:u')}`;
  const toPackage = { pkgName: 'pkg', path: 'b', extraData: { lv: 2, from: 'game' } };

  test.each<[ChannelName, target: object, report: string]>([
    ['wx', { appId: 'target', path: 'a', extraData: { lv: 2 } }, `${AD}/appad_new/collect ${collect}`],
    ['oppo', toPackage, `${PLATFORM}/apk_ad/click_log apk_id=game&link_id=6&user_id=u`],
    ['vivo', toPackage, `${PLATFORM}/apk_ad/click_log apk_id=game&link_id=6&user_id=u`],
  ])('on %s, a jump is reported', async (channel, target, report) => {
    const { sdk, requests, calls, stored } = await openPage(channel);
    const { heard, success, fail, complete } = recorder();
    sdk.navigate2Mini({ ...ROW, extraData: { lv: 2 } }, 'u', success, fail, complete);
    await wait();
    await requests[0].answer('', 503);
    expect(calls.at(-1)?.args).toMatchObject([target]);
    expect({ heard, requests: lines(requests), storedCount: stored.size }).toEqual({
      heard: [['success'], ['complete']],
      requests: [report],
      storedCount: 0,
    });
  });

  test.each([
    [200, 'uploadNavigateEvent success'],
    [503, 'uploadNavigateEvent fail'],
  ])('a report whose reply is empty, with the status %i, logs "%s"', async (status, message) => {
    const { sdk, requests, logged } = await openPage('oppo');
    sdk.navigate2Mini(ROW, 'u');
    await wait();
    await requests[0].answer('', status);
    expect(logged.map(([text]) => text)).toEqual(['navigateData:{"from":"game"}', message]);
  });

  test("a missing field reaches the page's `request` as the empty text that was signed", async () => {
    const { sdk } = await openPage('wx');
    const request = vi.fn();
    vi.stubGlobal('request', request);
    sdk.navigate2Mini({ appid: 'target' }, 'u');
    await wait();
    const fields = Object.entries(request.mock.calls[0][1]).map((field) => field.join('='));
    expect(fields.join('&')).toBe(
      `user_id=u&from_id=game&to_id=&timestamp=1001&${sign('from_id:gametimestamp:1001to_id:user_id:u')}`,
    );
  });

  const REFUSALS = [
    { hasRuntime: false },
    { faults: { '*': 'fails' as const } },
    { faults: { '*': 'throws' as const } },
  ];

  test.each((['wx', 'oppo'] as const).flatMap((channel) => REFUSALS.map((how) => [channel, how] as const)))(
    'on %s with %j, a jump fails and is neither counted nor reported',
    async (channel, options) => {
      const { sdk, requests, stored } = await openPage(channel, options);
      const { heard, success, fail, complete } = recorder();
      sdk.navigate2Mini({ ...ROW, app_type: 3 }, 'u', success, fail, complete);
      await wait();
      expect({ heard, requests, storedCount: stored.size }).toEqual({
        heard: [['fail'], ['complete']],
        requests: [],
        storedCount: 0,
      });
    },
  );

  test('wx counts the jumps to rows of type 3, whatever was stored', async () => {
    const { sdk, stored } = await openPage('wx');
    stored.set('target', 'rubbish');
    for (const app_type of [3, '3', 2]) sdk.navigate2Mini({ ...ROW, app_type }, 'u');
    await wait();
    expect([...stored]).toEqual([['target', '2']]);
  });

  test("tt's box calls only the newest callbacks, and stays shut on iOS", async () => {
    const { sdk, session, calls, hostObject } = await openPage('tt');
    const [old, newest] = [recorder(), recorder()];
    sdk.showMoreGamesModal(old.success, old.fail);
    Object.assign(hostObject, { getSystemInfoSync: () => ({ platform: 'ios' }) });
    sdk.showMoreGamesModal(newest.success, newest.fail);
    await wait();
    for (const result of [{ errCode: 2 }, undefined]) session.emit('navigate', result);
    expect({ old: old.heard, newest: newest.heard }).toEqual({ old: [], newest: [['success'], ['fail']] });
    const opened = calls.filter(({ name }) => name === 'tt.showMoreGamesModal');
    expect(opened).toMatchObject([{ args: [{ appLaunchOptions: [{ extraData: { appId: 'game' } }] }] }]);
  });
});

describe('where the player came from', () => {
  const launch = (options: object) => ({ runtime: { getLaunchOptionsSync: () => options } });

  test.each<[ChannelName, object, report?: string]>([
    [
      'oppo',
      { query: 'referrer=a&path=p' },
      'oppo_in/index from_id=a&oppo_id=game&user_id=7&from_path=p&from_page=games.a',
    ],
    [
      'oppo',
      launch({ referrerInfo: { extraData: { from: 'a' } } }),
      'oppo_in/index from_id=a&oppo_id=game&user_id=7&from_path=0&from_page=0',
    ],
    ['oppo', {}, undefined],
    [
      'tt',
      { query: 'referrer=a&b=1' },
      `jrtt_jump/index appid=game&from_id=a&user_id=7&from_path=${encodeURIComponent('{"b":"1"}')}`,
    ],
    ['tt', launch({}), 'jrtt_jump/index appid=game&from_id=0&user_id=7&from_path=0'],
    ['tt', { conf: { uploadLog: false } }, undefined],
    ['tt', { hasRuntime: false }, undefined],
    ['qq', { query: 'referrer=a', conf: { uploadLog: false } }, 'qq_jump/index appid=game&from_id=a&user_id=7'],
    ['qq', { query: 'scene=2016' }, 'qq_jump/index appid=game&from_id=2016&user_id=7'],
    ['qq', { hasRuntime: false }, 'qq_jump/index appid=game&from_id=1038&user_id=7'],
  ])('%s with %j reports %s, but never without a user', async (channel, options, report) => {
    const { sdk, requests } = await openPage(channel, options);
    sdk.init(null);
    sdk.init(7);
    expect(lines(requests)).toEqual(report ? [`${PLATFORM}/${report}`] : []);
  });

  test.each<[ChannelName, object, boolean]>([
    ['wx', { scene: 1047 }, true],
    ['wx', { scene: '1047' }, false],
    ['wx', { scene: 1044, query: { customLink: '' } }, true],
    ['wx', { scene: 1044, query: { customLink: null } }, false],
    ['qq', { scene: 1047 }, false],
    ['qq', { query: { customLink: 1 } }, true],
    ['oppo', { query: { customLink: 1 } }, false],
  ])('on %s, the launch %j is from a link: %s', async (channel, options, expected) => {
    expect((await openPage(channel, launch(options))).sdk.isFromLink()).toBe(expected);
  });
});
