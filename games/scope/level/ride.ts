import { clock, eases, type Node3D, type Scene3D, tweens } from '#engine';

/** Throws off the thing that a person rode or hid in, and destroys it. */
export function throwOff(ride: Node3D, scene: Scene3D): void {
  ride.reparent(scene);
  const { position, angles, scale } = ride;
  const side = position.x < 0 ? -1 : 1;
  tweens.to(position, { x: position.x + side * ASIDE_METRES }, FLIGHT_MS);
  tweens.to(position, { y: position.y + UP_METRES }, FLIGHT_MS, { ease: eases.quadOut });
  tweens.to(angles, { z: angles.z - side * TURN_DEGREES }, FLIGHT_MS);
  const vanish = () => tweens.to(scale, { x: 0, y: 0, z: 0 }, VANISHING_MS, { done: () => ride.destroy() });
  clock.once(FLIGHT_MS, ride, vanish);
}

const FLIGHT_MS = 900;
const VANISHING_MS = 250;
const ASIDE_METRES = 2.4;
const UP_METRES = 3;
const TURN_DEGREES = 300;
