import { expect, test, vi } from 'vitest';
import { PanelManager } from '../core/panelManager';
import { Streak } from './streak';

test.each([
  { shots: 'xxxxx', stars: 0 },
  { shots: 'oxxxx', stars: 1 },
  { shots: 'oxxoxxo', stars: 1 },
  { shots: 'oxxoo', stars: 2 },
  { shots: 'oxoo', stars: 3 },
  { shots: 'ooo', stars: 3 },
])('$shots brings $stars stars, among people and on a range', ({ shots, stars }) => {
  vi.spyOn(PanelManager, 'showWords').mockReturnValue();
  const [hunt, range] = [new Streak(), new Streak()];
  for (const shot of shots) {
    hunt.count(shot === 'o' ? 'body' : null);
    range.count(null);
    if (shot === 'o') range.earn(10);
  }
  expect([hunt.stars, range.stars]).toEqual([stars, stars]);
});
