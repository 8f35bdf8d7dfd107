/*
 * Feeds single statements to `faultsIn` under made-up paths, so no such file has to exist. The
 * path decides as much as the code: it tells the area, the game and whether the file is test
 * support.
 */
import { expect, test } from 'vitest';
import { faultsIn } from './imports';

// Importing `./game` fails even within its own folder, because the ban on descriptions is tested
// before the folders are compared. A test file may use packages, but still can't reach into
// another game.
test.each([
  ['games/race/ui/home.ts', "import { Box } from '#engine';", true],
  ['games/race/ui/home.ts', "import { random } from '../tools/random';", true],
  ['games/race/ui/home.ts', "import {\n  Box,\n} from '../../../engine/screen/box';", false],
  ['games/race/main.ts', "await import('../../sdk/core/ad');", false],
  ['games/race/main.ts', "import type { Role } from '../runner/role';", false],
  ['games/race/race.test.ts', "export { bot } from '../runner/bots/player';", false],
  ['games/race/race.test.ts', "import { runMs } from '#testing';", true],
  ['games/race/main.ts', "import { runMs } from '#testing';", false],
  ['games/race/main.ts', "import game from './game';", false],
  ['games/race/main.ts', 'const copy = structuredClone(row);', false],
  ['games/race/ui/home.ts', "import { Texture } from 'pixi.js';", false],
  ['games/race/race.test.ts', "import { Texture } from 'pixi.js';", true],
  ['sdk/core/ad.ts', "import { REVISION } from 'three';", false],
  ['engine/version.ts', "import { REVISION } from 'three';", true],
  ['sdk/core/ad.ts', "import type { Script } from '../../deployments/settings';", true],
  ['sdk/core/ad.ts', "import '../../engine/frame';", false],
  ['engine/frame.ts', "import '#sdk';", false],
])('%s: %j', (file, code, isAllowed) => {
  expect(faultsIn(file, code)).toHaveLength(isAllowed ? 0 : 1);
});
