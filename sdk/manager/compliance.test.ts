/*
 * Opens a new page for each test and drives the compliance views on fake timers, with made-up
 * layouts and server replies. Consent and the real-name check have to hold back the start or the
 * callback until the player has answered, whereas other views may fail to load without any effect
 * on the game.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, reconnect, requests } from '../testPage';

const PANEL = 'sdkPref/privacy/privacyPanel.json';
const FORM = 'sdkPref/privacy/verifiedPre.json';

let page: Awaited<ReturnType<typeof openPage>>;
let sdk: (typeof page)['SdkManager'];

beforeEach(async () => {
  vi.useFakeTimers();
  page = await openPage();
  sdk = page.SdkManager;
  vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => vi.useRealTimers());

/** Puts a view into the game's files, as a prefab with a script. */
async function supply(path: string, name: string): Promise<void> {
  const { files, classes, Script } = await import('#engine');
  classes.register(name, class extends Script {});
  files.put(path, { name: 'view', script: name });
}

const openView = () => sdk.sdkRoot.find('view') as { scripts: { okCallBack?(): void }[] } | null;

test.each([
  ['who has not agreed yet', null, 0, true],
  ['who has not agreed, and need not', null, 1, false],
  ['who has agreed', '0', 0, false],
])('a player %s', async (_, agreed, isProtocol, isAsked) => {
  // The panel can be loaded in every row, so a missing view means that the player wasn't asked.
  await supply(PANEL, 'SDK/res/privacy/privacyPanel');
  if (agreed) localStorage.setItem('Tamber_needShowOk', agreed);
  const started = vi.fn();
  sdk.isProtocol = isProtocol;
  void sdk.init().then(started);
  await page.runMs(2000);
  expect([Boolean(openView()), started.mock.calls.length]).toEqual(isAsked ? [true, 0] : [false, 1]);
  // Agreeing leads through the real-name check to the start; where no view is open, this does
  // nothing and the start has already happened.
  openView()?.scripts[0].okCallBack?.();
  await page.runMs(100);
  expect(started).toHaveBeenCalledOnce();
});

test('while the consent panel cannot be loaded, the start waits and offers to try again', async () => {
  const started = vi.fn();
  sdk.isProtocol = 0;
  void sdk.init().then(started);
  await page.runMs(10_000);
  expect(page.stage.find('Retry')).not.toBeNull();
  await supply(PANEL, 'SDK/res/privacy/privacyPanel');
  reconnect();
  await page.runMs(100);
  // Loading the panel at last doesn't count as consent: the start still waits for the answer.
  expect([Boolean(openView()), started.mock.calls.length]).toEqual([true, 0]);
});

// Only a readable reply with a status other than 0 or 1, or with none, brings up the form. A
// failed request or a body that can't be parsed lets the player pass.
test.each([
  ['verified', 200, '{"code":200,"data":{"authenticationStatus":"1"}}', false],
  ['not verified', 200, '{"code":200,"data":{"authenticationStatus":2}}', true],
  ['unknown', 200, '{"code":200}', true],
  ['not to be found out about', 502, 'Bad gateway', false],
  ['hidden behind rubbish', 200, '<html>', false],
])('a player who is %s', async (_, status, reply, isAsked) => {
  await supply(FORM, 'SDK/res/privacy/verified');
  const { widgets } = await import('../core/widgets');
  // Without this entry the check would let the player go on even after loading the form.
  widgets.realName = { callback: () => {} };
  sdk.init();
  sdk.isVerified = 1;
  const passed = vi.fn();
  void sdk.Verified(passed);
  requests[0].answer(status, reply);
  await page.runMs(100);
  expect([Boolean(openView()), passed.mock.calls.length]).toEqual(isAsked ? [true, 0] : [false, 1]);
  // Where the form was opened, the check has put its own callback here, which stores the pass;
  // otherwise this is still the empty one and nothing is stored.
  widgets.realName.callback();
  expect(localStorage.getItem('Tamber_ageAppropriateOk')).toBe(isAsked ? 'true' : null);
});

test.each<[string, () => unknown]>([
  ['a document', () => sdk.AddPricyView(0)],
  ['the button that leads back', () => sdk.showH5ReturnBtn(page.stage)],
  ['the check box', () => sdk.showAdReceiveCheckBox(page.stage, page.stage, page.stage)],
  ['the wheel', () => sdk.showEndDuobei(page.stage, {})],
  ['the page of the side bar', () => sdk.showSliderBarPage()],
])('%s that cannot be loaded is missing, and nothing else happens', async (_, open) => {
  void sdk.init();
  // The start has to be over before the screens are counted, or its own views could change the
  // number.
  await page.runMs(2000);
  const before = page.stage.children.length;
  const done = vi.fn();
  void Promise.resolve(open()).then(done);
  await page.runMs(10_000);
  expect({ hasOffer: Boolean(page.stage.find('Retry')), screens: page.stage.children.length }).toEqual({
    hasOffer: false,
    screens: before,
  });
  expect(done).toHaveBeenCalledOnce();
});
