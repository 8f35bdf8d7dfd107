/*
 * Takes one open form through refused input, failed requests and at last success. The form is
 * shared, so order matters: the sending that succeeds destroys it and must come last. `send` fills
 * in the fields, taps the button and plays the server.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import { partOf, requests } from '../../testPage';
import { openViews } from '../testViews';

let page: Awaited<ReturnType<typeof openViews>>;
let form: Box;
const resolved = vi.fn();

beforeAll(async () => {
  vi.useFakeTimers();
  // Without a secure context the form would send its request to `NOWHERE` instead of the server.
  vi.stubGlobal('isSecureContext', true);
  page = await openViews({ isVerified: true });
  void page.SdkManager.Verified(resolved);
  // Status 3 stands for a player not yet known, so the form opens.
  requests[requests.length - 1].answer(200, JSON.stringify({ code: 200, data: { authenticationStatus: 3 } }));
  await page.runMs(100);
  form = partOf(page.SdkManager.sdkRoot, 'verifiedPre/panel');
});
afterAll(() => vi.useRealTimers());

/** Sends the form. Returns what the player is shown, after the server has answered. */
async function send(name: string, id: string, status = 0, reply: unknown = ''): Promise<string> {
  const toast = vi.spyOn(page.SdkManager, 'showToast').mockReturnValue();
  const before = requests.length;
  partOf(form, 'nameEditBox').set({ text: name });
  partOf(form, 'idEditBox').set({ text: id });
  click(form, 'btn');
  // Input that fails the form's own checks makes no request, and there is nothing to wait for.
  if (requests.length > before) {
    expect({ touchable: partOf(form, 'btn').touchable, text: partOf(form, 'btn/text').text }).toEqual({
      touchable: false,
      text: '认证中...',
    });
    // With status 0 the request stays unanswered, and the 11 seconds outlast its timeout of 10.
    if (status) requests[before].answer(status, reply);
    await page.runMs(11_000);
  }
  return `${toast.mock.calls.map(([text]) => text)} ${(form.find('btn') as Box | null)?.touchable}`;
}

const id = '110101199003070070';

test('the form stays until the player is known, and can always be sent again', async () => {
  expect(await send('', id)).toBe('名字不能为空 true');
  expect(await send('李雷', '123')).toBe('请填写有效的身份证号码 true');
  expect(await send('李雷', id)).toBe('实名认证失败！ true');
  expect(await send('李雷', id, 200, 'no JSON')).toBe('实名认证失败！ true');
  // The code is compared as a number, so the text "500" also brings up the server's own message.
  expect(await send('李雷', id, 200, '{"code":"500","msg":"请稍后"}')).toBe('请稍后 true');
  expect(await send('李雷', id, 200, '{"code":200,"data":{"authenticationStatus":1}}')).toBe('实名认证失败！ true');
  expect(resolved).not.toHaveBeenCalled();
  // A status of "0" counts like 0. Its result isn't compared, as the button is gone with the form.
  await send('李雷', id, 200, '{"code":200,"data":{"authenticationStatus":"0"}}');
  expect({ resolvedCalls: resolved.mock.calls.length, destroyed: form.destroyed }).toEqual({
    resolvedCalls: 1,
    destroyed: true,
  });
  expect(localStorage.getItem('Tamber_ageAppropriateOk')).toBe('true');
});
