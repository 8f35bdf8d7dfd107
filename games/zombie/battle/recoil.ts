import { clock, MathUtils, type Node3D, type Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { stage } from '../framework/stage';

/** The recoil of the gun in the player's hands: the slower a gun fires, the heavier its kick. */
export class Recoil {
  /** The fraction of a full kick that is left. */
  private left = 0;

  constructor() {
    stage.on('shootWithCross', this, () => {
      this.left = Math.min(1, GameData.gunInfo.cd / FULL_KICK_SECONDS);
    });
  }

  stop(): void {
    stage.offAll(this);
  }

  /** Adds the kick to the pose of a gun that has just been moved to its position. */
  move({ position, angles }: Node3D, turn: Point3D): void {
    const { left } = this;
    position.set(
      position.x + KICK_METRES.x * left,
      position.y + KICK_METRES.y * left,
      position.z + KICK_METRES.z * left,
    );
    angles.set(turn.x + RISE_DEGREES * left, turn.y, turn.z);
    this.left = MathUtils.damp(left, 0, DECAY_PER_SECOND, clock.delta / 1000);
  }
}

/** Guns with this cool-down, or a longer one, have the full kick. */
const FULL_KICK_SECONDS = 0.8;
/** The offset of a gun at a full kick, in the space of its holder. */
const KICK_METRES: Point3D = { x: 0.1, y: -0.06, z: 0.55 };
const RISE_DEGREES = 11;
const DECAY_PER_SECOND = 8.4;
