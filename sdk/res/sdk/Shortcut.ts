import { Box, Script, tweens } from '#engine';

/** The hint to put the game on the phone's home screen: a heart that beats, and a finger that points at it. */
export class Shortcut extends Script<Box> {
  declare owner: Box;

  onAwake(): void {
    beat(this.owner.getChild('heartBg', Box));
    point(this.owner.getChild('figer', Box));
  }
}

function beat(halo: Box): void {
  halo.set({ alpha: 1, scaleX: 1, scaleY: 1 });
  tweens.to(halo, { alpha: 0, scaleX: 3, scaleY: 3 }, 500, { done: () => beat(halo) });
}

function point(finger: Box, distance = 20): void {
  tweens.to(finger, { y: finger.y + distance }, 500, { done: () => point(finger, -distance) });
}
