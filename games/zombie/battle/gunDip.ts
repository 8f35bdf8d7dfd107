import { type Node3D, type Point3D, Script } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { Recoil } from './recoil';

/**
 * Moves a gun in the player's hands: it kicks at each shot, sinks while it would hide a zombie, drops with a lost battle and
 * rises with a won one. Muzzle and crosshair, which aim, stay where they are.
 */
export class GunDip extends Script<Node3D> {
  declare owner: Node3D;

  private readonly recoil = new Recoil();
  private rest: Point3D = { x: 0, y: 0, z: 0 };
  private turn: Point3D = { x: 0, y: 0, z: 0 };
  private depth = 0;
  /** The frames since the battle was won. */
  private cheer = 0;

  onAwake(): void {
    const { position, angles } = this.owner;
    this.rest = { x: position.x, y: position.y, z: position.z };
    this.turn = { x: angles.x, y: angles.y, z: angles.z };
  }

  onDestroy(): void {
    this.recoil.stop();
  }

  onUpdate(): void {
    const { isWon, Death } = plugins.game;
    const wanted = isWon ? CHEER_HEIGHT : Death ? DROP : Number(this.hidesZombie());
    this.depth += (wanted - this.depth) * EASE;
    this.cheer = isWon ? this.cheer + 1 : 0;
    const { rest } = this;
    const depth = this.depth - CHEER_JUMP * Math.abs(Math.sin((Math.PI * this.cheer) / CHEER_FRAMES));
    this.owner.position.set(rest.x + DIP.x * depth, rest.y + DIP.y * depth, rest.z + DIP.z * depth);
    this.recoil.move(this.owner, this.turn);
  }

  private hidesZombie(): boolean {
    const { gunShootPoint: muzzle } = plugins.game;
    if (!muzzle) return false;
    const edge = PlimsyTools.worldToScreenPoint(GameData.camera, muzzle.worldPosition);
    return (GameData.ObjectList.children as Node3D[]).some(({ position: { x, z } }) => {
      if (Math.hypot(x, z) > NEAR) return false;
      const middle = PlimsyTools.worldToScreenPoint(GameData.camera, { x, y: 0.8, z });
      return middle.x > edge.x - HIDDEN_BESIDE && middle.y > edge.y - HIDDEN_ABOVE;
    });
  }
}

/** How far the gun sinks, in the space of its holder. */
const DIP: Point3D = { x: 0.24, y: -0.4, z: 0.15 };
/** The part of the way that it moves in a frame. */
const EASE = 0.12;
/** In dips: how far it falls when a zombie has reached the player, and where a won battle holds it and lets it jump. */
const DROP = 2.4;
const CHEER_HEIGHT = -1.1;
const CHEER_JUMP = 0.35;
const CHEER_FRAMES = 26;
/** A zombie nearer than this can be behind the gun. */
const NEAR = 9.5;
/** How far above and beside the muzzle the gun hides something, on the stage. */
const HIDDEN_ABOVE = 150;
const HIDDEN_BESIDE = 110;
