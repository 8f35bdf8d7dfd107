import type { Node3D, Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { stage } from '../framework/stage';

/** What a shot does to the gun in the player's hands: the slower a gun fires, the heavier is its kick. */
export class Recoil {
  /** The part of a full kick that is left. */
  private left = 0;

  constructor() {
    stage.on('shootWithCross', this, () => {
      this.left = Math.min(1, GameData.gunInfo.cd / HEAVY_SECONDS);
    });
  }

  stop(): void {
    stage.offAll(this);
  }

  /** Adds this frame's kick to a gun that is at its place. */
  move({ position, angles }: Node3D, turn: Point3D): void {
    const { left } = this;
    position.set(position.x + KICK.x * left, position.y + KICK.y * left, position.z + KICK.z * left);
    angles.set(turn.x + RISE_DEGREES * left, turn.y, turn.z);
    this.left *= DECAY;
  }
}

/** Guns with this cool-down, or a longer one, have the full kick. */
const HEAVY_SECONDS = 0.8;
/** In the space of the gun's holder. */
const KICK: Point3D = { x: 0.1, y: -0.06, z: 0.55 };
const RISE_DEGREES = 11;
/** From one frame to the next. */
const DECAY = 0.87;
