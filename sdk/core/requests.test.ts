/*
 * Checks how requests end and what they carry, with `requests` standing in for the network: a test
 * makes a call, answers or breaks the request by hand, and looks at the callbacks. The tests share
 * one SDK, started once, except the last, which loads its own with other settings. Callbacks come
 * after promises, so most tests wait for them with `vi.waitFor`.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openPage, requests, TestRequest } from '../testPage';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];

beforeAll(async () => {
  ({ SdkManager: sdk } = await openPage());
  vi.spyOn(console, 'error').mockReturnValue();
  await sdk.init();
  // Faked only after `init` has ended, so that the start itself runs on the real clock.
  vi.useFakeTimers();
});
// Empties the list in place, as `requests[0]` has to be the first request of the test that runs.
beforeEach(() => requests.splice(0));
afterAll(() => vi.useRealTimers());

const FAILED = '{"msg":"请求错误","code":-1}';
const NO_ANSWER = { code: 500, data: null };

// After the way it ends, a row holds the text that a GET hands back, what the callback of a POST
// gets, and whether the POST resolves to true. Undefined means that the POST's callback isn't
// called: a refusal or an error status is told by the result alone.
test.each([
  ['is answered', () => requests[0].answer(200, '{"code":200}'), '{"code":200}', '{"code":200}', true],
  ['is refused', () => requests[0].answer(200, '-1'), FAILED, undefined, false],
  ['gets an error', () => requests[0].answer(404, 'no'), FAILED, undefined, false],
  ['is lost', () => requests[0].onerror(), FAILED, NO_ANSWER, false],
  ['takes too long', () => vi.advanceTimersByTime(5000), FAILED, NO_ANSWER, false],
])('a request that %s', async (_, end, got, posted, taken) => {
  const heard = vi.fn();
  sdk.sdk.setDataForHttpGet('/a', heard);
  end();
  await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith(got));

  // `end` acts on `requests[0]`, so the finished GET must go before the POST is made. The 5000 ms
  // of the last row cover both limits, 3000 for a GET and 5000 for a POST.
  requests.length = 0;
  const answered = vi.fn();
  const post = sdk.sdk.setDataForHttpPust('/a', '{}', answered);
  end();
  expect(await post).toBe(taken);
  expect(answered.mock.calls).toEqual(posted === undefined ? [] : [[posted]]);
});

// The reply's code is compared as a number, so the text "200" is a success and comes back as 200.
// A wrong code inside a good answer gives 501, a bad HTTP status 502, and just the POST's message
// names the code.
test.each([
  ['GET', 200, '{"code":"200","data":7,"msg":"ok"}', { code: 200, data: 7, msg: 'ok' }],
  ['GET', 200, '{"code":201}', { code: 501, msg: '服务器返回code异常' }],
  ['POST', 200, '{"code":201}', { code: 501, msg: '服务器返回code异常:201' }],
  ['GET', 200, '<html>', { code: 501, msg: '服务器返回异常' }],
  ['GET', 500, '', { code: 502, msg: '服务器返回status异常:500' }],
] as const)('%s, status %s, %s', async (method, status, body, result) => {
  const [success, fail, complete] = [vi.fn(), vi.fn(), vi.fn()];
  sdk.sdk.request({ url: '/a', method, success, fail, complete });
  requests[0].answer(status, body);
  await vi.waitFor(() => expect(complete).toHaveBeenCalledOnce());
  expect([success.mock.calls, fail.mock.calls]).toEqual(result.code === 200 ? [[[result]], []] : [[], [[result]]]);
});

test('the servers get their headers in order, and the device only where it is wanted', async () => {
  const { SdkNetUtils } = await import('./netUtils');
  const { SdkUtils } = await import('./utils');
  SdkUtils.setOpenid('玩家');
  sdk.sdk.setDataForHttpGet('/a', () => {});
  sdk.sdk.setDataForHttpGet(SdkNetUtils.getLoginUrl(), () => {});
  SdkUtils.post('/events/x', { level: 1 });
  vi.advanceTimersByTime(0);
  const full = ['Cache-Control', 'Content-Type', 'channel', 'platform', 'versionCode', 'language', 'country'];
  const who = ['umid', 'uuid', 'userTag', 'openid'];
  // `Object.keys` keeps the order in which the headers were set, so this compares order as well as
  // names. The device comes with the login address and with `SdkUtils.post`, not with a plain GET.
  expect(requests.map(({ headers }) => Object.keys(headers))).toEqual([
    [...full, ...who],
    [...full, ...who, 'device'],
    ['Content-type', 'channel', 'platform', 'umid', 'uuid', 'device'],
  ]);
  expect(requests[0].headers.openid).toBe('\\u73a9\\u5bb6'); // a browser refuses headers in other letters
  expect(requests[2]).toMatchObject({ url: '/server/log/mini/events/x', body: '{"level":1}' });
});

test('a header that the browser refuses ends the request as a failure', async () => {
  const fail = vi.fn();
  // Throws for one header only, so that later requests get theirs again.
  vi.spyOn(TestRequest.prototype, 'setRequestHeader').mockImplementationOnce(() => {
    throw new SyntaxError('no header');
  });
  sdk.sdk.request({ url: '/a', headers: { 'a b': '' }, fail });
  await vi.waitFor(() => expect(fail).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ code: 502 })));
});

test('nothing is sent to servers that the settings do not name', async () => {
  const { default: settings } = await import('#settings');
  // `doMock` affects only imports that come after it, so the page is opened next: records.ts reads
  // its server once, while it loads.
  vi.doMock('#settings', () => ({ default: { ...settings, apiServer: '', logServer: '', eventServer: '' } }));
  const { SdkManager, runMs } = await openPage();
  void SdkManager.init();
  // Turns the reports on, so that the empty list at the end isn't just the work of a switch.
  Object.assign(SdkManager, { adTrackLog: true, reportFlag: 1 });
  SdkManager.onGameStart('level', 1);
  SdkManager.onGameSuccess();
  SdkManager.adTrackPust('show', 'video');
  SdkManager.assetsReport({ eventType: 'cost', content: 1, source: 'shop', action: 'buy' });
  SdkManager.DotManager.gameMain();
  await runMs(1000);
  expect(requests).toEqual([]);
});
