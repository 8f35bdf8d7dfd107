import type { Box } from '../../screen/box';
import { createLayout } from '../../screen/layout/layout';
import type { Label } from '../../screen/nodes/label';
import type { List } from '../../screen/nodes/list';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import layout from '../layouts/lists.json';
import { drawToys } from '../pictures';

/** A thousand rows that fling and spring, one of them selected; two rows of tiles that go sideways; a line to write in. */
const lists: Exhibit = {
  show() {
    drawToys();
    const { rows, tiles } = stage.add(createLayout<Root>(layout));
    rows.draw = ({ title }, index) => {
      title.color = index === rows.selectedIndex ? 0xe02f6b : 0x3a2f5b;
    };
    rows.array = Array.from({ length: 1000 }, (_, i) => ({
      icon: 'toys/star.png',
      title: `No. ${i + 1}`,
      price: i * 7,
    }));
    tiles.array = Array.from({ length: 30 }, (_, i) => ({ icon: { picture: 'toys/star.png', grey: i % 3 === 0 } }));
  },
};

export default lists;

type Root = Box & { rows: List<Box & { title: Label }>; tiles: List };
