import { clock, type Node3D, Script } from '#engine';

/** The position of a balloon at a time, in metres to the right of the middle of the booth and above it. */
type Flight = (phase: number, seconds: number) => [x: number, y: number];

/** Moves a balloon of the fair in the looks that aren't the original one. */
export class Flock extends Script<Node3D> {
  declare owner: Node3D;
  /** The look of the scene, 1 to 3. */
  look = 1;
  /** The phase of the balloon in the common flight, from 0 to 1. */
  phase = 0;

  onUpdate(): void {
    const [x, y] = FLIGHTS[this.look - 1](this.phase, clock.now / 1000);
    this.owner.position.x = x;
    this.owner.position.y = MIDDLE_METRES + y;
  }
}

/** Gives the balloons of a scene the flight of a look. */
export function leadBalloons(nodes: Node3D[], look: number): void {
  const balloons = look ? nodes.filter(({ name }) => /^balloon\d$/.test(name)) : [];
  for (const [i, balloon] of balloons.entries()) balloon.addScript(Flock, { look, phase: i / balloons.length });
}

const { PI, sin, cos } = Math;

/** The flight of each look: in a ring like fish, in figures of eight like bats, up and down like baubles. */
const FLIGHTS: Flight[] = [
  (phase, seconds) => [2.3 * cos(2 * PI * (phase + seconds / 13)), 1.35 * sin(2 * PI * (phase + seconds / 13))],
  (phase, seconds) => [
    2.2 * sin(2 * PI * (phase + seconds / 11)),
    1.3 * sin(4 * PI * (phase + seconds / 11) + 9 * phase),
  ],
  (phase, seconds) => [2.3 * (((phase * 6) % 3) - 1), 1.35 * cos(2 * PI * (phase * 2.5 + seconds / (5 + 4 * phase)))],
];
/** The height of the middle of the booth. */
const MIDDLE_METRES = 3.25;
