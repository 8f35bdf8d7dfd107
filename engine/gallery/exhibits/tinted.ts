/*
 * Registers a shader program under a name, then shows a grid of turning stars with one added
 * colour each and two large stars that ask for the program by that name.
 */
import { clock } from '../../frame';
import { Picture } from '../../screen/nodes/picture';
import { addProgram } from '../../screen/render/shaders';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

// The band travels from -0.2 to 1.4 each time uTime grows by 2. The limit of outColor.a keeps the
// brightened colour valid for premultiplied alpha.
addProgram(
  'gleam',
  `float band = fract(uTime * .5) * 1.6 - .2;
  if (abs(vPlace.x + vPlace.y * .2 - band) < .1) outColor.rgb = min(outColor.rgb * 2.55, outColor.a);`,
);

/** 300 moving stars, each with a colour of its own added to the same picture; two drawn by a program. */
const tinted: Exhibit = {
  show() {
    drawToys();
    const stars = Array.from({ length: 300 }, (_, i) => {
      const place = { x: 30 + (i % 15) * 37, y: 330 + Math.floor(i / 15) * 42, anchorX: 0.5, anchorY: 0.5 };
      // Column goes into red and row into green: star 17, in column 2 of row 1, gets 0x200800. The
      // largest row, 19, gives 0x9800 and stays clear of red.
      const addColor = ((i % 15) << 20) | (Math.floor(i / 15) << 11);
      return stage.add(new Picture().set({ picture: 'toys/dark-star.png', addColor }).set(place));
    });
    clock.everyFrames(1, stars, () => {
      for (let i = 0; i < stars.length; i += 1) stars[i].rotation = clock.frame * 2 + i;
    });
    for (const x of [30, 300]) {
      stage.add(new Picture().set({ picture: 'toys/star.png', x, y: 20, width: 250, height: 250, program: 'gleam' }));
    }
  },
};

export default tinted;
