import { type Label, Script } from '#engine';
import { SceneWorld } from './sceneWorld';
import { UserDataStore } from './userDataStore';

/** How long a number runs to its new value, in units. */
const RUN = 60;

/** Shows the player's gold on a label. What he has won counts up when the coins fly in; what he has paid is gone at once. */
export class GoldCounter extends Script<Label> {
  declare owner: Label;

  /** What the HUD showed last: the next one goes on from there. */
  static last: number | undefined;

  private gold = 0;
  private shown = GoldCounter.last ?? UserDataStore.getUserData('gold');
  /** In a unit. */
  private speed = 0;

  onAwake(): void {
    this.refresh();
  }

  /** The player's gold has changed. */
  refresh(): void {
    this.gold = UserDataStore.getUserData('gold');
    this.speed = (this.gold - this.shown) / RUN;
    this.show(Math.min(this.shown, this.gold));
  }

  onUpdate(): void {
    const level = SceneWorld.levelManager;
    if (!this.isBehind || !level || level.goldFly.isScattering) return;
    this.show(Math.min(this.gold, this.shown + this.speed * UserDataStore.frameOffsetValue));
  }

  /** There is gold that the player has not seen coming. */
  get isBehind(): boolean {
    return this.shown < this.gold;
  }

  private show(gold: number): void {
    this.shown = GoldCounter.last = gold;
    this.owner.text = Math.round(gold);
  }
}
