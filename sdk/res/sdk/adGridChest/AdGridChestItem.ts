import { Box, clock, Label, Picture, type Point, Puppet, Script, tweens } from '#engine';
import type { Prize } from '../../../manager/rewards';

/** One of the nine chests. */
export class AdGridChestItem extends Script<Box> {
  declare owner: Box;
  index = 0;
  isOpen = false;
  /** The prize that it shows: first a preview, and its own once it is open. */
  data?: Prize;

  private cell: Point = { x: 0, y: 0 };

  onDestroy(): void {
    clock.stopAll(this);
  }

  /** Shows what chests can hold, then closes it and shuffles it with the others. */
  preview(prize: Prize): void {
    this.cell = { x: this.owner?.x ?? 0, y: this.owner?.y ?? 0 };
    this.showPrize(prize);
    clock.once(PREVIEW_MS, this, () => {
      tweens.to(this.part('award'), { scaleX: 0, scaleY: 0 }, AWARD_MS, { done: () => this.shut() });
      if (this.owner)
        tweens.to(this.owner, { x: 0, y: 0 }, GATHER_MS, { delay: GATHER_MS, done: () => this.comeBack() });
    });
  }

  /** Opens the chest; `done` runs when the prize is seen. */
  open(prize: Prize, done: () => void): void {
    this.showMark(false);
    const chest = this.owner.getChild('baoxiang', Puppet);
    const reveal = () => {
      chest.play('animation4');
      this.showPrize(prize);
      tweens.to(this.part('award'), { scaleX: 1, scaleY: 1 }, AWARD_MS, { done });
    };
    chest.play('animation2', false);
    if (chest.isPlaying) chest.once('stopped', this, reveal);
    else reveal(); // its file could not be loaded
  }

  /** Shows or hides the mark which says that this chest opens for a video. */
  showMark(isShown: boolean): void {
    this.part('ad').visible = isShown && !this.isOpen;
  }

  private shut(): void {
    this.owner.getChild('baoxiang', Puppet).play('animation', false, 0, 1);
  }

  private comeBack(): void {
    if (this.owner) tweens.to(this.owner, this.cell, RETURN_MS, { delay: RETURN_MS });
  }

  private showPrize(prize: Prize): void {
    this.data = prize;
    this.owner.getChild('award/icon', Picture).set({ picture: prize.icon });
    this.owner.getChild('award/num', Label).set({ text: `x${prize.num}` });
  }

  private part(path: string): Box {
    return this.owner.getChild(path, Box);
  }
}

const PREVIEW_MS = 1000;
const AWARD_MS = 300;
const GATHER_MS = 500;
const RETURN_MS = 300;

/** The time from the preview until all chests stand closed in their places. */
export const SHUFFLE_MS = PREVIEW_MS + 2 * GATHER_MS + 2 * RETURN_MS;
