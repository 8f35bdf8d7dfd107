/*
 * Drives the usage tracker from outside, through `sdk.init`, the host's events and the `h_`
 * functions on `wx`, and checks the posts that come out. `start` catches the requests in `posts`
 * instead of sending them, so a post stays unanswered until the test calls its `success` or
 * `fail`. Time is simulated: `wait` moves it on, by 100 ms if no time is given, and the exact
 * times and durations rest on that. The first post is normally the launch report, which is why
 * `reports` skips it unless told to start at 0.
 */
import { expect, test, vi } from 'vitest';
import { LOGIN_CODE } from '#runtimes';
import type { WxRuntime } from '../core/runtimes';
import type { Fields } from '../core/services';
import { openPage, wait } from '../testPage';
import type { ShareRecord, TrackerFunctions } from '../types';

interface Post {
  url: string;
  header: Fields;
  data: Fields;
  success(result: { statusCode: number; data: unknown }): void;
  fail(): void;
}

/** Starts a tracker, and waits for its login. The test answers the posts by hand. */
async function start({ runtime, ...options }: Parameters<typeof openPage>[1] = {}, { hearsFirstShow = true } = {}) {
  const posts: Post[] = [];
  const page = await openPage('wx', { ...options, runtime: { request: (post: Post) => posts.push(post), ...runtime } });
  page.sdk.init(null);
  if (hearsFirstShow) page.session.emit('show', page.session.launch); // before the login code has arrived
  await wait();
  // Looked up at each call, since every new report makes another post the last one. `answer`
  // therefore replies to the newest post and leaves older ones open.
  const last = () => posts[posts.length - 1];
  const answer = (data: unknown, statusCode = 200) => last().success({ statusCode, data });
  const reports = (from = 1) => posts.slice(from).map(({ data }) => data);
  return { ...page, wx: page.hostObject as unknown as WxRuntime & TrackerFunctions, posts, last, answer, reports };
}

const USER = { userInfo: { avatarUrl: 'https://a.example/the-longest-part/0' }, rawData: 'raw', errMsg: 'ok' };
const answering = (result: unknown) => (call: { success(result: unknown): void }) => call.success(result);

test('launch, hide, show and error are reported with the device and the state of the game', async () => {
  const runtime = { getUserInfo: answering(USER) };
  // The white space inside and around the id must be gone in the report, where `ak` is "game".
  const { wx, session, posts, reports } = await start({ conf: { appId: ' ga me\n' }, runtime });
  const uu = wx.getStorageSync('h_stat_uuid');
  expect(uu).toMatch(/^[0-9a-f]{32}$/);
  expect(posts).toMatchObject([{ url: 'https://ad.example/api/app_jump/in', header: { se: '', op: '', img: '' } }]);
  expect(posts[0].data).toEqual({
    ...{ br: 'hall', md: 'stand-in', pr: 2, sw: 360, sh: 780, ww: 360, wh: 780, lang: 'zh_CN', wv: '13.0.0' },
    ...{
      sv: 'Android 11',
      wvv: 'android',
      wsdk: '3.0.0',
      bh: '',
      bt: '',
      wf: '',
      nt: 'wifi',
      lat: '',
      lng: '',
      spd: '',
    },
    ...{ ev: 'init', rq_c: 0, cd: LOGIN_CODE, ifo: true, ak: 'game', uu, v: '1.0.0', st: 1_000_519, ufo: '', ec: 0 },
    wsr: session.launch,
  });
  // The tracker starts and hears its first show at the same moment, T. The hide comes at T+100
  // (`dr` 100), the show at T+200 (`sm` 200), the error at T+300 and the last hide at T+400, which
  // is 200 after the latest show. The show also sets the report count back, so `rq_c` runs 1, 0,
  // 1, 2.
  for (const [event, detail] of [['hide'], ['show', { scene: 1089 }], ['error', 'broken'], ['hide']] as const) {
    session.emit(event, detail);
    await wait();
  }
  expect(reports()).toMatchObject([
    { ev: 'hide', dr: 100, rq_c: 1, ifo: true },
    { ev: 'show', sm: 200, rq_c: 0, ifo: false, wsr: { scene: 1089 }, ufo: '' },
    { ev: 'event', tp: 'h_error_message', ct: 'broken', rq_c: 1, ec: 1 },
    { ev: 'hide', dr: 200, rq_c: 2, ufo: '' },
  ]);
  // Only the first hide asks for the user, so it alone carries `ufo`, without `rawData` and
  // `errMsg`. The image token is the longest part of the address between slashes.
  expect({ ufo: posts[1].data.ufo, img: posts[1].header.img }).toEqual({
    ufo: { userInfo: USER.userInfo },
    img: 'the-longest-part',
  });
  expect(wx.getStorageSync('h_ifo')).toBe(false);
});

test('the first launch ends when the game comes back, also for a tracker that started after the first show', async () => {
  // Without a first show, it is the hide that tells the tracker that the game was already visible.
  // The show after it then counts as a return.
  const { session, reports } = await start({}, { hearsFirstShow: false });
  for (const event of ['hide', 'show'] as const) {
    session.emit(event);
    await wait();
  }
  expect(reports()).toMatchObject([
    { ev: 'hide', ifo: true },
    { ev: 'show', ifo: false },
  ]);
});

test('a later start has the same install id, and is not a first launch', async () => {
  const { sdk, posts } = await start();
  // The second tracker finds the id that the first one stored, so its launch isn't new.
  sdk.init(null);
  await wait();
  expect(posts[1].data).toMatchObject({ ev: 'init', uu: posts[0].data.uu, ifo: false });
});

// Each row gives the faults of the page and the reports expected from a launch and a hide. The
// number of reports must match too: an empty list means that nothing is sent, and `{}` stands for
// a report whose content doesn't matter. With failing user information the hide is missing,
// because its report waits for an answer that never comes; a missing permission still lets it out
// with an empty `ufo`.
test.each<[string, Parameters<typeof start>[0], Fields[]]>([
  ['a failed login', { faults: { login: 'fails' } }, []],
  ['no server', { server: '' }, []],
  ['no HTTPS', { server: 'http://ad.example' }, []],
  [
    'no storage',
    { faults: { getStorageSync: 'throws', setStorageSync: 'throws' } },
    [{ uu: 'uuid_getstoragesync' }, {}],
  ],
  ['full storage', { faults: { setStorageSync: 'throws' } }, [{ uu: expect.stringMatching(/^\w{32}$/) }, {}]],
  ['no device', { faults: { getSystemInfoSync: 'throws', getNetworkType: 'fails' } }, [{ ev: 'init', nt: '' }, {}]],
  ['no permission', { runtime: { getSetting: answering({ authSetting: {} }) } }, [{}, { ev: 'hide', ufo: '' }]],
  ['failing user information', { faults: { getUserInfo: 'fails' } }, [{ ev: 'init' }]],
])('a launch and a hide with %s', async (_, options, expected) => {
  const { session, reports } = await start(options);
  session.emit('hide');
  await wait();
  expect(reports(0)).toMatchObject(expected);
});

test("the server's answer is merged into later reports once it has an openid", async () => {
  const { wx, answer, last } = await start();
  // An answer without an openid must leave no trace in the next report.
  answer({ group: 'a' });
  wx.h_SendEvent('one');
  expect(last().data.group).toBeUndefined();
  // `JSON.parse` makes `__proto__` an ordinary own key, which an object literal wouldn't. A merge
  // by plain assignment would turn it into the prototype, where `evil` can be read but isn't
  // serialized, so both ways are checked below. The merged `v` also wins over the tracker's own
  // version.
  answer(JSON.parse('{"openid":"o","v":"2","__proto__":{"evil":1}}'));
  wx.h_SendEvent('two');
  answer('<html>', 502);
  wx.h_SendEvent('three');
  expect(last().data).toMatchObject({ tp: 'three', openid: 'o', v: '2' });
  expect({ evil: last().data.evil, isSent: JSON.stringify(last().data).includes('evil') }).toEqual({
    evil: undefined,
    isSent: false,
  });
});

test('the last report is repeated as often as the server asks, through failures and one answer without a period', async () => {
  const { answer, last, posts } = await start();
  // The period comes in seconds and may be a text: "30" means 30,000 ms. A failure keeps it, and
  // so does a single answer of 0. Each repeat has a fresh time and count.
  const outcomes = [() => answer({ rtime: '30' }), () => last().fail(), () => answer({ rtime: 0 })];
  for (const end of outcomes) {
    const count = posts.length;
    const time = Date.now();
    end();
    await wait(30_000);
    expect(posts.slice(count)).toMatchObject([{ data: { ev: 'init', st: time + 30_000, rq_c: count } }]);
  }
  // This is the second 0 in a row, which ends the repeats: the launch report and three repeats
  // make four posts.
  answer({ rtime: 0 });
  await wait(100_000);
  expect(posts).toHaveLength(4);
});

test('a repeat keeps what was merged into its report', async () => {
  const { wx, answer, reports } = await start();
  answer({ openid: 'o' });
  wx.h_SendEvent('one');
  // The answer to the event sets the period, so after one second the event is repeated, not the
  // launch report.
  answer({ rtime: 1 });
  await wait(1000);
  expect(reports()).toMatchObject(Array(2).fill({ tp: 'one', openid: 'o' }));
});

test('200 posts are in flight at most; one that gets no answer gives up its place', async () => {
  const { wx, posts, last } = await start();
  // The unanswered launch report takes one of the 200 places, so events 1 to 199 go out and 200 to
  // 202 wait. One failure lets event 200 go. Within ten seconds the silent posts give up their
  // places, and the last two follow, which makes 203.
  for (let i = 1; i <= 202; i += 1) wx.h_SendEvent(`${i}`);
  expect(posts).toHaveLength(200);
  posts[5].fail();
  expect({ postCount: posts.length, tp: last().data.tp }).toEqual({ postCount: 201, tp: '200' });
  await wait(10_000);
  expect(posts).toHaveLength(203);
});

const LONG = 'x'.repeat(256);

// The columns are the name, the parameter, the content expected in the report and the logged
// message. `undefined` as content means that no event is sent. The long object is the exception
// among the messages: its JSON has 260 characters, which is logged, yet the event still goes out.
test.each<[string, unknown, unknown, { ct?: string } | undefined, message?: string]>([
  ['a text', 'e', LONG.slice(1), { ct: LONG.slice(1) }],
  ['an object', 'e', { a: 1 }, { ct: '{"a":1}' }],
  ['an empty text', 'e', '', {}],
  ['a long object', 'e', [LONG], { ct: `["${LONG}"]` }, '自定义事件参数不能超过255个字符'],
  ['a long name', LONG, 'p', undefined, '事件名称必须为String类型且不能超过255个字符'],
  ['a long text', 'e', LONG, undefined, '事件参数必须为String,Object类型,且参数长度不能超过255个字符'],
  ['a number', 'e', 0, undefined, '事件参数必须为String,Object类型,且参数长度不能超过255个字符'],
])('a custom event with %s', async (_, name, param, sent, message = undefined) => {
  const { wx, reports, logged } = await start();
  wx.h_SendEvent(name as string, param as string);
  expect(reports().map(({ tp, ct }) => ({ tp, ct }))).toEqual(sent ? [{ tp: name, ...sent }] : []);
  // The first logged line comes from `sdk.init`, so it is skipped.
  expect(logged.slice(1).flat()).toEqual(message ? [message] : []);
});

test('session key and openid become headers, and are not logged', async () => {
  const { wx, posts, logged } = await start({ runtime: { getUserInfo: answering(USER) } });
  // The empty key is refused with a message. For "k1" the user isn't known yet and has to be asked
  // for; for "k2" he is known, and the report has `gid` as well.
  for (const value of ['', 'k1', 'k2']) {
    wx.h_SendSession(value);
    await wait();
  }
  for (const value of ['', 'o']) wx.h_SendOpenid(value);
  const session = { tp: 'session', ct: 'session', ufo: { userInfo: USER.userInfo } };
  // The posts are checked after all the calls, so the first one must still have "k1": a later key
  // may not change the headers of an earlier post.
  expect(posts.slice(1)).toMatchObject([
    { header: { se: 'k1' }, data: session },
    { header: { se: 'k2' }, data: { ...session, gid: '' } },
    { header: { se: 'k2', op: 'o' }, data: { tp: 'openid', ct: 'openid' } },
  ]);
  expect(logged.flat()).toEqual(['ykAdSdk.init', '请传入从后台获取的session_key', 'openID不能为空']);
});

// The share information is fetched only if there is a ticket and the scene is the text "1044". The
// number 1044 or a missing ticket gives the plain content "1".
test.each([
  [
    { scene: '1044', shareTicket: 't' },
    { encryptedData: 'stand-in', iv: 'stand-in' },
  ],
  [{ scene: 1044, shareTicket: 't' }, '1'],
  [{ scene: '1044' }, '1'],
])('a show from a share with %j reports the click as %j', async (options, ct) => {
  const { session, reports } = await start();
  session.emit('show', { ...options, query: { h_share_src: 'friend' } });
  await wait();
  // The show itself is reported too, so the click is picked out by its name.
  expect(reports().filter(({ tp }) => tp === 'h_share_click')).toMatchObject([{ ct }]);
});

test('each share carries the chain of install ids once, and reports how it went', async () => {
  const { wx, session, reports } = await start({ query: 'h_share_src=a,b%26c' });
  // The ids arrive decoded, as "a" and "b&c", and are encoded one by one again, while the commas
  // between them stay bare. This install's own id comes last.
  const query = `lv=2&h_share_src=a,b%26c,${wx.getStorageSync('h_stat_uuid')}`;
  const record = { query: 'lv=2', success: vi.fn(), fail: vi.fn() };
  wx.h_ShareAppMessage(record);
  // Both shares use the same record. If the first one had changed it, the second query would hold
  // the chain twice.
  wx.h_OnShareAppMessage(() => record);
  await wait();
  const [fromMenu] = session.emit('share') as ShareRecord[];
  // The host's failure must reach both the tracker and the game's own callback, with the same
  // result.
  fromMenu.fail?.('cancelled');
  expect(fromMenu.query).toBe(query);
  const chain = { tp: 'h_share_chain', ct: { query } };
  expect(reports()).toMatchObject([chain, { tp: 'h_share_status' }, chain, { tp: 'h_share_fail' }]);
  expect({ successes: record.success.mock.calls.length, failures: record.fail.mock.calls }).toEqual({
    successes: 1,
    failures: [['cancelled']],
  });
});
