import { clock } from '../../frame';
import { stage } from '../../screen/stage';
import type { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';
import coins from './coins';
import dance from './dance';
import interface_ from './interface';

/**
 * Twelve dancers, 200 gems and a full screen of interface at once: what a phone has to bear at the most. With `idle` in the
 * address all plays on, but no script changes anything.
 */
const everything: Exhibit = {
  async show() {
    await coins.show();
    const gems = stage.children[0] as Scene3D;
    await dance.show();
    const dancers = stage.children[1] as Scene3D;
    for (const gem of gems.children.slice(1)) dancers.add(gem);
    gems.destroy();
    await interface_.show();
    if (location.search.includes('idle'))
      for (const node of [...dancers.children, ...stage.children]) clock.stopAll(node);
  },
};

export default everything;
