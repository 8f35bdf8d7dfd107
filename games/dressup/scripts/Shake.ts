import { type Box, Script, tweens } from '#engine';

/** Rocks its node from side to side while it is on the stage. */
export class Shake extends Script<Box> {
  declare owner: Box;
  isPlaying = false;

  onEnable(): void {
    this.isPlaying = true;
    this.rockTo(0);
  }

  onDisable(): void {
    this.isPlaying = false;
    tweens.stopAll(this.owner);
  }

  private rockTo(step: number): void {
    const rotation = ANGLES_DEGREES[step % ANGLES_DEGREES.length];
    tweens.to(this.owner, { rotation }, ROCK_MS, { done: () => this.isPlaying && this.rockTo(step + 1) });
  }
}

const ANGLES_DEGREES = [10, 0, -10, 0];
const ROCK_MS = 300;
