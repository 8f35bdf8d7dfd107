import { createLayout, type LayoutData } from '../../screen/layout';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

const screen: LayoutData = {
  left: 0,
  right: 0,
  top: 0,
  bottom: 0,
  children: [
    { type: 'Shape', name: 'dial', centerX: 0, y: 120, width: 300, height: 300, corner: 150, color: '#d9ccff' },
    {
      type: 'Shape',
      name: 'pointer',
      centerX: 0,
      y: 270,
      width: 16,
      height: 130,
      corner: 8,
      color: '#ff4f7b',
      anchorX: 0.5,
      anchorY: 1,
    },
    { type: 'Picture', name: 'first', picture: 'toys/star.png', x: 120, y: 560, anchorX: 0.5, anchorY: 0.5 },
    { type: 'Picture', name: 'second', picture: 'toys/star.png', x: 288, y: 560, anchorX: 0.5, anchorY: 0.5 },
    { type: 'Picture', name: 'third', picture: 'toys/star.png', x: 456, y: 560, anchorX: 0.5, anchorY: 0.5 },
    { type: 'Label', name: 'told', centerX: 0, y: 680, size: 30, color: '#3a2f5b', text: '' },
  ],
  timelines: {
    swing: {
      play: 'loop',
      tracks: {
        'pointer/rotation': [
          [0, -90],
          [20, 90],
          [40, -90],
        ],
      },
    },
    pop: {
      play: 'loop',
      labels: { first: 8, second: 16, third: 24 },
      tracks: {
        'first/scaleX': [
          [0, 0],
          [12, 2, 'backOut'],
          [60, 2],
        ],
        'first/scaleY': [
          [0, 0],
          [12, 2, 'backOut'],
          [60, 2],
        ],
        'second/scaleX': [
          [8, 0],
          [20, 2, 'backOut'],
        ],
        'second/scaleY': [
          [8, 0],
          [20, 2, 'backOut'],
        ],
        'third/scaleX': [
          [16, 0],
          [28, 2, 'backOut'],
        ],
        'third/scaleY': [
          [16, 0],
          [28, 2, 'backOut'],
        ],
      },
    },
  },
};

/** A pointer that swings for ever, stars that pop in one after another, and the labels that they pass. */
const timelines: Exhibit = {
  show() {
    drawToys();
    const root = stage.add(createLayout(screen));
    root.pop.on('label', root, (name: string) => {
      root.told.text = name;
    });
  },
};

export default timelines;
