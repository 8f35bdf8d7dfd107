/*
 * Fills a layout's lists once with made-up data, then changes a label and a bar in each frame to
 * keep the interface busy.
 */
import { clock } from '../../frame';
import type { Box } from '../../screen/box';
import { createLayout } from '../../screen/layout/layout';
import type { Label } from '../../screen/nodes/label';
import type { List } from '../../screen/nodes/list';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import layout from '../layouts/interface.json';
import { drawToys } from '../pictures';

/** A full screen of interface, some 200 nodes, with a clock and a bar that change in every frame. */
const interface_: Exhibit = {
  show() {
    drawToys();
    const icon = 'toys/star.png';
    const root = stage.add(createLayout<Root>(layout));
    root.purse.array = [1280, 46, 7].map((count) => ({ icon, count }));
    // The remainders mix the looks: items 5, 10, 15 and 20 are grey, and items 1, 4, 7 and so on
    // show their dot.
    root.shop.array = Array.from({ length: 20 }, (_, i) => ({
      icon: { picture: icon, grey: i % 5 === 4 },
      title: `No. ${i + 1}`,
      price: 50 * (i + 1),
      dot: { visible: i % 3 === 0 },
    }));
    root.menu.array = ['Shop', 'Bag', 'Home', 'Rank', 'Mail'].map((title) => ({ icon, title }));
    // The timer belongs to `root`, a child of the stage, so `everything` can stop it in its idle
    // mode.
    clock.everyFrames(1, root, () => {
      root.clock.text = (clock.now / 1000).toFixed(2);
      // Grows by 1 a frame from 60 to 539, then starts again at 60.
      root.bar.width = 60 + (clock.frame % 480);
    });
  },
};

export default interface_;

type Root = Box & { purse: List; shop: List; menu: List; clock: Label; bar: Box };
