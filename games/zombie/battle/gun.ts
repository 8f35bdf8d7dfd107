import { Animator, castRay, type Hit, type Node3D } from '#engine';
import { GameData } from '../framework/gameData';
import { type GunEntry, hasUpgradedLook } from '../framework/playerData';
import { GunDip } from './gunDip';
import { ZombieScript } from './zombieScript';

/** The model of a gun in the player's hands, and its moving parts. */
export interface GunParts {
  gunObject: Node3D;
  gunAni: Animator | null;
  /** The animator that ejects cases. Not every gun has one. */
  bulletAni: Animator | null;
  /** The muzzle flash. */
  fire: Node3D | null;
  /** The muzzle. */
  gunShootPoint: Node3D | null;
  /** A point behind the muzzle, on the barrel's axis. */
  gunEndPoint: Node3D | null;
}

/** Puts the model of a gun into a node, at rest. Returns its parts, or null if the gun has no model. */
export function holdGun(gun: GunEntry, parent: Node3D): GunParts | null {
  const model = hasUpgradedLook(gun) ? GameData.getBigGunClone(gun.id - 2) : GameData.getGunClone(gun.id - 1);
  if (!model) return null;
  parent.add(model).position.set(...GUN_POSITIONS_METRES[gun.id - 1]);
  const gunAni = animatorOf(model, 'Gun');
  gunAni?.owner?.addScript(GunDip);
  gunAni?.play('Stand');
  const fire = model.find('Gun/Bone001/Fire') as Node3D | null;
  fire?.set({ active: false });
  return {
    gunObject: model,
    gunAni,
    bulletAni: animatorOf(model, 'Bullet'),
    fire,
    gunShootPoint: model.find('FirePoint') as Node3D | null,
    gunEndPoint: model.find('Point') as Node3D | null,
  };
}

/** The hit on a zombie under a point in the phone's pixels; of several, the one nearest to the gun. */
export function targetAt(gun: Node3D, x: number, y: number): Hit | undefined {
  const { scene, camera } = GameData;
  if (!scene) return undefined;
  const { x: gunX, y: gunY, z: gunZ } = gun.worldPosition;
  const distanceOf = ({ point }: Hit) => Math.hypot(point.x - gunX, point.y - gunY, point.z - gunZ);
  const hits = castRay(scene, camera.rayFromClient(x, y)).filter(({ node }) => COLLIDERS.includes(node.name));
  return hits.sort((a, b) => distanceOf(a) - distanceOf(b))[0];
}

export function zombieOf(collider: Node3D): ZombieScript | null {
  for (let node: Node3D | null = collider; node; node = node.parent3D) {
    const zombie = node.getScript(ZombieScript);
    if (zombie) return zombie;
  }
  return null;
}

function animatorOf(gun: Node3D, part: string): Animator | null {
  return gun.find(part)?.getScript(Animator) ?? null;
}

/** The position in which the player holds each gun. */
export const GUN_POSITIONS_METRES: [x: number, y: number, z: number][] = [
  [-0.05, 1.03, 0],
  [-0.09, 1, 0],
  [0, 1.05, 0],
  [0, 1, 0],
  [0, 0.72, 0],
];
const COLLIDERS = ['HeadCollider', 'ZombieCollider'];
