/*
 * Shows three copies of one puppet that differ in speed and place. The pictures are drawn on
 * canvases first, under the names that the bones in `chest` refer to. From then on events drive
 * the puppets: a click plays `open`, and its end leads back to `wobble`.
 */
import { Puppet, type PuppetData } from '../../screen/nodes/puppet';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { draw } from '../pictures';

/** A chest whose lid is a bone: it wobbles for ever, and opens when it is tapped. */
const chest: PuppetData = {
  bones: [
    {
      name: 'chest',
      children: [
        {
          type: 'Picture',
          name: 'glow',
          picture: 'chest/glow.png',
          x: 0,
          y: -60,
          anchorX: 0.5,
          anchorY: 0.5,
          alpha: 0,
        },
        { type: 'Picture', name: 'box', picture: 'chest/box.png', x: 0, y: 0, anchorX: 0.5, anchorY: 1 },
        { type: 'Picture', name: 'lid', picture: 'chest/lid.png', x: -80, y: -78, pivotX: 0, pivotY: 60 },
      ],
    },
  ],
  clips: {
    wobble: {
      length: 1400,
      tracks: {
        'chest/rotation': [
          [0, 0],
          [100, -5],
          [200, 5],
          [300, -4],
          [400, 3],
          [500, 0],
        ],
        'chest/scaleY': [
          [0, 1],
          [80, 0.95],
          [200, 1.06],
          [400, 1, 'backOut'],
        ],
      },
    },
    open: {
      tracks: {
        'lid/rotation': [
          [0, 0],
          [350, -70, 'backOut'],
          [1500, -70],
        ],
        'chest/scaleY': [
          [0, 1],
          [80, 0.85],
          [300, 1.1],
          [500, 1],
        ],
        'glow/alpha': [
          [0, 0],
          [300, 1],
          [1500, 1],
        ],
        'glow/rotation': [
          [0, 0],
          [1500, 90],
        ],
      },
    },
  },
};

/**
 * All three share the `chest` data; what differs is set on each puppet.
 */
const puppets: Exhibit = {
  show() {
    drawChest();
    for (const [i, speed] of [1, 1.5, 2].entries()) {
      // Places them in a zigzag at x 150, 430 and 150. The touch area lists the corners of a
      // rectangle as x, y pairs, 180 wide and 140 high, reaching up from the puppet's origin.
      const place = { x: 150 + (i % 2) * 280, y: 330 + i * 200, touchArea: [-90, -140, 90, -140, 90, 0, -90, 0] };
      const puppet = stage.add(new Puppet().set({ puppet: chest, playing: 'wobble', speed }).set(place));
      // `open` is played without repeating, so it comes to an end and `stopped` can start the
      // wobble again.
      puppet.on('click', puppet, () => puppet.play('open', false));
      puppet.on('stopped', puppet, () => puppet.play('wobble'));
      // The middle chest opens without a tap, so both clips can be seen from the start.
      if (i === 1) puppet.play('open', false);
    }
  },
};

function drawChest(): void {
  draw('chest/box.png', 160, 80, (context) => {
    plank(context, 0, 0, 160, 80, '#b3642a');
    // Inset by 8 on each side, 160 by 80 becomes 144 by 64, and the darker plank below shows as a
    // frame.
    plank(context, 8, 8, 144, 64, '#d98341');
    plank(context, 62, 0, 36, 40, '#ffc736');
  });
  draw('chest/lid.png', 160, 60, (context) => {
    plank(context, 0, 0, 160, 60, '#b3642a');
    plank(context, 8, 8, 144, 44, '#e8965a');
    // The clasp is centred, as 62 + 36 + 62 = 160. It sits at the lower edge here and at the upper
    // edge of the box, so the two halves meet when the lid is shut.
    plank(context, 62, 30, 36, 30, '#ffc736');
  });
  draw('chest/glow.png', 260, 260, (context) => {
    // Moves the origin to the middle of the canvas, because `rotate` turns about the origin.
    context.translate(130, 130);
    context.fillStyle = 'rgba(255, 214, 92, .6)';
    for (let ray = 0; ray < 12; ray += 1) {
      // Rotations add up: twelve steps of 30 degrees go once round. Each ray is about 16 degrees
      // wide, which leaves gaps between them.
      context.rotate(Math.PI / 6);
      context.beginPath();
      // On an empty path the first `lineTo` just sets the starting point, and `fill` closes the
      // triangle.
      context.lineTo(0, 0);
      context.lineTo(-18, -130);
      context.lineTo(18, -130);
      context.fill();
    }
  });
}

function plank(
  context: CanvasRenderingContext2D,
  x: number,
  y: number,
  width: number,
  height: number,
  color: string,
): void {
  context.fillStyle = color;
  // Without a new path, `fill` would paint the earlier planks again in this colour.
  context.beginPath();
  context.roundRect(x, y, width, height, 12);
  context.fill();
}

export default puppets;
