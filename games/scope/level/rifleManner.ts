import { type Camera, eases, type Node3D, tweens } from '#engine';
import { inflate } from './inflate';

/** What is a rifle's own, by its `playerId`. They all hit alike. */
interface Manner {
  name: string;
  /** What its victims do. */
  motto: string;
  /** How far the view is thrown up, in degrees, and to the side. */
  kick: number;
  roll: number;
  /** Its victims hop, in metres, turn round, and swell to so many times their size. */
  hop: number;
  turns: number;
  swell: number;
}

export const MANNERS: Manner[] = [
  { name: '老猎枪', motto: '打中就倒，老实可靠', kick: 0, roll: 0, hop: 0, turns: 0, swell: 0 },
  { name: '旋风', motto: '打得坏蛋转圈圈', kick: 0.4, roll: 2, hop: 0.2, turns: 2, swell: 0 },
  { name: '大白鲨', motto: '打得坏蛋蹦老高', kick: 1, roll: 0, hop: 1.3, turns: 0, swell: 0 },
  { name: '打气筒', motto: '打得坏蛋鼓成球', kick: 0.7, roll: -1.5, hop: 1, turns: 0, swell: 2.9 },
  { name: '火龙', motto: '打得坏蛋边跳边转', kick: 1.3, roll: 2.5, hop: 0.9, turns: 3, swell: 0 },
  { name: '外星枪', motto: '又鼓又跳又转圈', kick: 1.8, roll: -3, hop: 1.1, turns: 1, swell: 2.1 },
];

/** How long a kick takes to die down, and how long a victim is in the air, in ms. */
const [KICK, FLIGHT] = [420, 640];

/** Throws the view up. */
export function kickView(camera: Camera, rifle: number): void {
  const { kick, roll } = MANNERS[rifle] ?? MANNERS[0];
  const { angles } = camera;
  tweens.stopAll(angles);
  angles.x = kick;
  angles.z = roll;
  tweens.to(angles, { x: 0, z: 0 }, KICK, { ease: eases.elasticOut });
}

/** Adds the rifle's own touch to a fall. Who lives in a building can't hop: his figure itself is what falls. */
export function flourish(figure: Node3D, rifle: number, canHop: boolean): void {
  const { hop, turns, swell } = MANNERS[rifle] ?? MANNERS[0];
  const { position, angles } = figure;
  if (hop && canHop) {
    const { y } = position;
    const fall = () => tweens.to(position, { y }, FLIGHT / 2, { ease: eases.quadIn });
    tweens.to(position, { y: y + hop }, FLIGHT / 2, { ease: eases.quadOut, done: fall });
  }
  if (turns) tweens.to(angles, { y: angles.y + 360 * turns }, FLIGHT, { ease: eases.quadOut });
  if (swell) inflate(figure, swell);
}
