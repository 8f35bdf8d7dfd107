/**
 * For whatever has no picture of its own yet: all toy things, all signs, and for each game the parts of a screen in its
 * accent colour.
 */
import { colour } from '../kit/paint';
import { SIGNS, type Sign, sign, THINGS, type Thing } from '../kit/paintIcons';
import { bar, board, button, card, knob, pill, ribbon, type State, tab, track } from '../kit/paintParts';
import { compose, draw, INK, ORANGE, type Pictures, stretchable } from './draw';
import { particles } from './particles';
import { badge, numbers, selection, shout, thing } from './pieces';

const GAMES = ['runner', 'race', 'dressup', 'zombie', 'scope'];
const STATES: State[] = ['normal', 'pressed', 'grey'];

export const kit: Pictures = {
  ...Object.fromEntries(Object.keys(THINGS).map((name) => [`things/${name}.png`, draw(thing, 96, 96, name as Thing)])),
  ...Object.fromEntries(
    Object.keys(SIGNS).map((name) => [`signs/${name}.png`, compose(64, 64, sign(name as Sign, 32, 31, 60, INK))]),
  ),
  ...particles,
  ...Object.fromEntries(GAMES.flatMap((game) => Object.entries(parts(game, colour(`${game}.accent`))))),
};

function parts(game: string, accent: string): Pictures {
  const buttons = STATES.flatMap((state) => [
    [`${game}/button_wide_${state}.png`, stretchable(draw(button, 280, 110, accent, state), 45, 52, 54, 52)],
    [`${game}/button_small_${state}.png`, stretchable(draw(button, 160, 72, accent, state), 30, 34, 38, 34)],
    [`${game}/button_square_${state}.png`, draw(button, 96, 100, accent, state, 0.6)],
    [`${game}/button_round_${state}.png`, draw(button, 72, 74, accent, state, 1)],
  ]);
  return {
    ...Object.fromEntries(buttons),
    [`${game}/board.png`]: stretchable(draw(board, 180, 190, accent), 60, 60, 66, 60),
    [`${game}/card.png`]: stretchable(draw(card, 96, 100, accent), 26, 26, 30, 26),
    [`${game}/card_chosen.png`]: stretchable(draw(card, 96, 100, ORANGE, '#fff1c2'), 26, 26, 30, 26),
    [`${game}/selection.png`]: stretchable(draw(selection, 120, 120), 44, 44, 34, 34),
    [`${game}/ribbon.png`]: draw(ribbon, 480, 132, accent),
    [`${game}/tab.png`]: draw(tab, 160, 76, accent, false),
    [`${game}/tab_chosen.png`]: draw(tab, 160, 76, accent, true),
    [`${game}/badge.png`]: stretchable(draw(badge, 120, 56, accent), 22, 27, 30, 27),
    [`${game}/plate.png`]: stretchable(draw(pill, 120, 48), 23, 24, 23, 24),
    [`${game}/track.png`]: stretchable(draw(track, 120, 36), 17, 18, 17, 18),
    [`${game}/bar.png`]: stretchable(draw(bar, 112, 26, accent), 12, 14, 12, 14),
    [`${game}/knob.png`]: compose(62, 62, knob(62, accent)),
    [`${game}/digits.png`]: draw(numbers, 832, 84, '0123456789+-x', accent),
    [`${game}/go.png`]: draw(shout, 360, 190, 'GO!', accent),
  };
}
