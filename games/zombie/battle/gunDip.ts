import { clock, MathUtils, type Node3D, type Point3D, Script } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { Recoil } from './recoil';

/** Moves a gun in the player's hands. Muzzle and crosshair stay where they are, and so does the aim. */
export class GunDip extends Script<Node3D> {
  declare owner: Node3D;

  private readonly recoil = new Recoil();
  private rest: Point3D = { x: 0, y: 0, z: 0 };
  private turn: Point3D = { x: 0, y: 0, z: 0 };
  /** The depth to which the gun has sunk, as a multiple of `DIP_METRES`. */
  private depth = 0;
  /** The time since the battle was won. */
  private cheerMs = 0;

  onAwake(): void {
    const { position, angles } = this.owner;
    this.rest = { x: position.x, y: position.y, z: position.z };
    this.turn = { x: angles.x, y: angles.y, z: angles.z };
  }

  onDestroy(): void {
    this.recoil.stop();
  }

  onUpdate(): void {
    this.depth = MathUtils.damp(this.depth, this.wantedDepth(), DIP_PER_SECOND, clock.delta / 1000);
    const { rest } = this;
    const depth = this.depth - this.cheerJump();
    this.owner.position.set(
      rest.x + DIP_METRES.x * depth,
      rest.y + DIP_METRES.y * depth,
      rest.z + DIP_METRES.z * depth,
    );
    this.recoil.move(this.owner, this.turn);
  }

  /** The depth to approach: the gun sinks while it would hide a zombie, drops after a defeat, and rises after a victory. */
  private wantedDepth(): number {
    const { isWon, Death } = plugins.game;
    if (isWon) return CHEER_DIPS;
    return Death ? DEFEAT_DIPS : Number(this.hidesZombie());
  }

  /** The height to which the player waves the gun after a victory, as a multiple of `DIP_METRES`. */
  private cheerJump(): number {
    this.cheerMs = plugins.game.isWon ? this.cheerMs + clock.delta : 0;
    return CHEER_JUMP_DIPS * Math.abs(Math.sin((Math.PI * this.cheerMs) / CHEER_JUMP_MS));
  }

  private hidesZombie(): boolean {
    const { gunShootPoint: muzzle } = plugins.game;
    if (!muzzle) return false;
    const edge = PlimsyTools.worldToScreenPoint(GameData.camera, muzzle.worldPosition);
    return (GameData.ObjectList.children as Node3D[]).some(({ position: { x, z } }) => {
      if (Math.hypot(x, z) > NEAR_METRES) return false;
      const middle = PlimsyTools.worldToScreenPoint(GameData.camera, { x, y: 0.8, z });
      return middle.x > edge.x - HIDDEN_BESIDE_UNITS && middle.y > edge.y - HIDDEN_ABOVE_UNITS;
    });
  }
}

/** The offset by which the gun sinks so that it hides no zombie, in the space of its holder. */
const DIP_METRES: Point3D = { x: 0.24, y: -0.4, z: 0.15 };
const DIP_PER_SECOND = 7.7;
const DEFEAT_DIPS = 2.4;
const CHEER_DIPS = -1.1;
const CHEER_JUMP_DIPS = 0.35;
const CHEER_JUMP_MS = 430;
/** The distance up to which the gun can hide a zombie. */
const NEAR_METRES = 9.5;
/** The distance above the muzzle up to which the gun hides a zombie. */
const HIDDEN_ABOVE_UNITS = 150;
/** The distance beside the muzzle up to which the gun hides a zombie. */
const HIDDEN_BESIDE_UNITS = 110;
