import { beforeAll, expect, test, vi } from 'vitest';
import { openPage } from '../testPage';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];
let before: typeof sdk;

beforeAll(async () => {
  ({ SdkManager: sdk } = await openPage());
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
  before = { ...sdk };
});

test.each([
  // Numbers as texts, and what isn't one
  [{ trackNum: ' 30 ' }, 'trackNum', 30],
  [{ trackNum: '' }, 'trackNum', 0],
  [{ trackNum: '0x10' }, 'trackNum', 100],
  [{ trackNum: [5] }, 'trackNum', 100],
  [{ trackNum: null }, 'trackNum', 0],
  [{ videoMark_delay_time: 'soon' }, 'videoMark_delay_time', Number.NaN],
  // A text "0" is set, a number 0 isn't
  [{ ad_track_log: '0' }, 'adTrackLog', '0'],
  [{ closeShortcut: '0' }, 'canShowShortcut', false],
  [{ closeShortcut: 0 }, 'canShowShortcut', true],
  [{ Push_delay_display: 'later' }, 'pushDelayDisplay', Number.NaN],
  [{ Push_delay_display: 0 }, 'pushDelayDisplay', 0],
  // What is missing
  [{}, 'strengthenMode', 0],
  [{}, 'pushDelayDisplay', 2000],
  [{ isLog: null }, 'isLog', 1],
  // Lists in texts
  [{ autoSpots: 'v,nat' }, 'autoSpots', ['v', 'nat']],
  [{ adControls: { adGridChest: 'on', show: 0 } }, 'adControlsShow', 0],
] as const)('%j sets %s to %j', (gameConfig, field, value) => {
  Object.assign(sdk, { [field]: before[field] });
  sdk.setOnlineDataGameConfig(gameConfig);
  expect(sdk[field]).toEqual(value);
});

test.each([
  [{ serverVersion: '1' }, false, true],
  [{ serverVersion: '0' }, true, false],
  [{}, true, false],
])('%j: under review %s, prompts for ads %s', (config, isShenhe, isStrengthen) => {
  sdk._isShenhe = true;
  sdk.setOnlineDataGameConfig({ strengthenMode: 1, ...config });
  expect({ isShenhe: sdk.isShenhe(), isStrengthen: sdk.isStrengthen() }).toEqual({ isShenhe, isStrengthen });
});
