import type { Label } from '../../screen/label';
import { createLayout, type Layout } from '../../screen/layout';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

const row = {
  type: 'Picture',
  picture: 'toys/panel.png',
  grid: [22, 22, 22, 22],
  width: 536,
  height: 90,
  children: [
    { type: 'Picture', name: 'icon', x: 20, y: 13 },
    { type: 'Label', name: 'title', x: 100, centerY: 0, size: 30, bold: true, color: '#3a2f5b' },
    { type: 'Label', name: 'price', right: 24, centerY: 0, size: 28, color: '#b85c00' },
  ],
};

const tile = {
  type: 'Picture',
  picture: 'toys/button.png',
  grid: [30, 30, 30, 30],
  width: 130,
  height: 130,
  children: [{ type: 'Picture', name: 'icon', centerX: 0, centerY: 0 }],
};

/** A thousand rows that fling and spring, one of them selected; two rows of tiles that go sideways; a line to write in. */
const lists: Exhibit = {
  show() {
    drawToys();
    const screen = createLayout({
      left: 0,
      right: 0,
      top: 0,
      bottom: 0,
      children: [
        { type: 'List', name: 'rows', x: 20, top: 20, bottom: 440, width: 536, scroll: 'y', gapY: 8, cell: row },
        { type: 'List', name: 'tiles', x: 20, bottom: 130, width: 536, height: 268, scroll: 'x', rows: 2, cell: tile },
        { type: 'Shape', x: 20, bottom: 40, width: 536, height: 60, color: '#ffffff', corner: 14 },
        { type: 'Input', name: 'line', x: 20, bottom: 40, width: 536, height: 60, prompt: 'Write here', size: 28 },
      ],
    });
    const { rows, tiles } = screen;
    Object.assign(rows, {
      selectable: true,
      draw: (cell: Layout, index: number) => colour(cell, index === rows.selectedIndex),
    });
    rows.array = Array.from({ length: 1000 }, (_, i) => ({
      icon: 'toys/star.png',
      title: `No. ${i + 1}`,
      price: `${i * 7}`,
    }));
    Object.assign(tiles, { gapX: 8, gapY: 8 });
    tiles.array = Array.from({ length: 30 }, (_, i) => ({ icon: { picture: 'toys/star.png', grey: i % 3 === 0 } }));
    stage.add(screen);
  },
};

function colour(cell: Layout, isSelected: boolean): void {
  cell.addColor = 0;
  (cell.title as Label).color = isSelected ? 0xe02f6b : 0x3a2f5b;
}

export default lists;
