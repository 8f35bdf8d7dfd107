/* Pictures that belong to no game: white ones for particles, and the buttons of the SDK's test game. */
import { colour } from '../kit/paint';
import { button, type State } from '../kit/paintParts';
import { draw, type Pictures, stretchable } from './draw';
import { particles } from './particles';

const STATES: State[] = ['normal', 'pressed', 'grey'];

export const kit: Pictures = {
  ...particles,
  ...Object.fromEntries(
    STATES.map((state) => [
      `race/button_wide_${state}.png`,
      stretchable(draw(button, 280, 110, colour('race.accent'), state), 45, 52, 54, 52),
    ]),
  ),
};
