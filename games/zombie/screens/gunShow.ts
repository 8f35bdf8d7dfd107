import { type GunEntry, newGun } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import type { GunShowLayout } from '../layouts';
import { firepowerOf } from './gunStats';
import { gunPicture, packagePicture } from './packagePicture';

/** The show for a new gun, or for one that gets its upgraded look. The shop stays usable. */
export class GunShow {
  constructor(private readonly view: GunShowLayout) {}

  /** Shows how the plain gun shakes and bursts into the upgraded one. */
  evolve(gun: GunEntry): void {
    this.play('evolution_title', newGun(gun.id), gun, `全新外观\n火力 ${firepowerOf(gun)}`);
    PlimsyTools.playSound('evolution');
  }

  /** Shows how the grey gun from the list bursts into colour. */
  welcome(gun: GunEntry): void {
    this.play('newGun_title', gun, gun, `火力 ${firepowerOf(gun)}`);
  }

  stop(): void {
    this.view.show.stop();
    this.view.visible = false;
  }

  private play(title: string, before: GunEntry, after: GunEntry, news: string): void {
    const { view } = this;
    view.title.picture = packagePicture(title);
    view.before.picture = gunPicture(before);
    view.before.grey = before === after;
    view.after.picture = gunPicture(after);
    view.news.text = news;
    view.visible = true;
    view.show.play(0, false, { done: () => this.stop() });
  }
}
