import type { UI_EndLayout } from '../layouts';

/** The outcome of a race for the player. */
export type Ending = 'out' | 'late' | 'arrived' | 'champion' | 'teamWon' | 'teamLost';

/** Shows the title, the light and the texts of an ending on the results, and hides those of all others. */
export function showEnding(screen: UI_EndLayout, ending: Ending): void {
  const { title, nodes } = ENDINGS[ending];
  for (const name of ALL_NODES) screen[name].visible = nodes.includes(name);
  for (const image of [screen.img_win_title, screen.img_win_blue, screen.img_win_red]) image.picture = title;
}

const OF_PLACE = ['img_win_title', 'lightRank', 'text_title'] as const;

const ENDINGS: Record<Ending, { title: string; nodes: readonly EndingNode[] }> = {
  out: { title: 'end/out.png', nodes: ['img_win_red', 'lightfail', 'text_way', 'text_cheer'] },
  late: { title: 'end/late.png', nodes: OF_PLACE },
  arrived: { title: 'end/win_title.png', nodes: OF_PLACE },
  champion: { title: 'end/champion.png', nodes: OF_PLACE },
  teamWon: { title: 'end/win_blue.png', nodes: ['img_win_blue', 'lightWin', 'container_team'] },
  teamLost: { title: 'end/win_red.png', nodes: ['img_win_red', 'lightfail', 'container_team'] },
};

const ALL_NODES = [
  ...OF_PLACE,
  'img_win_blue',
  'lightWin',
  'img_win_red',
  'lightfail',
  'text_way',
  'text_cheer',
  'container_team',
] as const;
type EndingNode = (typeof ALL_NODES)[number];
