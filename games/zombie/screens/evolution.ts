import type { GunEntry } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { EvolutionLayout } from '../layouts';
import { growthOf } from './gunStats';
import { gunPicture } from './packagePicture';

/** The moment in which a gun gets its upgraded look, in front of the shop until a tap. */
export class Evolution {
  constructor(private readonly view: EvolutionLayout) {
    view.on('click', this, () => {
      if (!view.show.isPlaying) view.visible = false;
    });
  }

  play(gun: GunEntry): void {
    const { view } = this;
    view.before.picture = gunPicture({ ...gun, level: [1, 1, 1] });
    view.after.picture = gunPicture(gun);
    view.gain.text = growthOf(gun);
    view.visible = true;
    view.show.play();
    PlimsyTools.playSound('evolution');
    plugins.data.shortShock();
  }
}
