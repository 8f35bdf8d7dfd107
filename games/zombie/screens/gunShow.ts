import { type GunEntry, newGun } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { GunShowLayout } from '../layouts';
import { firepowerOf, growthOf } from './gunStats';
import { gunPicture, packagePicture } from './packagePicture';

/** The frame from which the show of a bought gun plays: it shakes for a shorter time. */
const SHORT_START = 20;

/** The moment in which a gun is new or gets its upgraded look, in front of the shop until a tap. */
export class GunShow {
  constructor(private readonly view: GunShowLayout) {
    view.on('click', this, () => {
      if (!view.show.isPlaying) view.visible = false;
    });
  }

  /** The plain gun shakes and bursts into the upgraded one. */
  evolve(gun: GunEntry): void {
    const { news, goal, gain } = this.view;
    news.text = '全新外观';
    gain.text = growthOf(gun);
    goal.visible = gain.visible = true;
    this.play('evolution_title', newGun(gun.id), gun);
    PlimsyTools.playSound('evolution');
  }

  /** The grey gun from the list bursts into colour. */
  welcome(gun: GunEntry): void {
    const { news, goal, gain } = this.view;
    news.text = `火力 ${firepowerOf(gun)}`;
    goal.visible = gain.visible = false;
    this.play('newGun_title', gun, gun, SHORT_START);
  }

  private play(title: string, before: GunEntry, after: GunEntry, start = 0): void {
    const { view } = this;
    view.title.picture = packagePicture(title);
    view.before.picture = gunPicture(before);
    view.before.grey = before === after;
    view.after.picture = gunPicture(after);
    view.visible = true;
    view.show.play(start);
    plugins.data.shortShock();
  }
}
