import { Box, type Constructor, Picture } from '#engine';
import { clearScene } from './manager';

/** A picture with a class of its own, which layouts name. */
export class RuntimeImgBase extends withHooks(Picture) {}

/** A node with a class of its own, which layouts name, and with other nodes in it. */
export class RuntimeImgViwe extends withHooks(Box) {}

function withHooks<Kind extends Constructor<Box>>(Base: Kind) {
  return class extends Base {
    private awoken = false;

    /** Called once, when the node first comes to the stage. */
    vynOnAwake(): void {}
    /** Called each time the node leaves the stage. */
    vynOnDisable(): void {}

    /** Ends the node's own tweens, timers and events. */
    vynClear(): void {
      clearScene(this);
    }

    protected override wake(): void {
      super.wake();
      if (this.awoken || !this.live) return;
      this.awoken = true;
      this.vynOnAwake();
    }

    protected override sleep(): void {
      const wasLive = this.live;
      super.sleep();
      if (!wasLive) return;
      this.vynClear();
      this.vynOnDisable();
    }
  };
}
