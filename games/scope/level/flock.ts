import { clock, type Node3D, Script } from '#engine';

/** Where a balloon is at a time: its distance from the middle of the booth to the right and up, in metres. */
type Flight = (part: number, seconds: number) => [x: number, y: number];

/** Leads one of the balloons of a fair that the player knows. */
export class Flock extends Script<Node3D> {
  declare owner: Node3D;
  /** The look of the scene, 1 to 3. */
  look = 1;
  /** The place of the balloon among the others, 0 to 1. */
  part = 0;

  onUpdate(): void {
    const [x, y] = FLIGHTS[this.look - 1](this.part, clock.now / 1000);
    this.owner.position.x = x;
    this.owner.position.y = MIDDLE_METRES + y;
  }
}

/** Gives all balloons of a scene the flight that belongs to a look. */
export function leadBalloons(nodes: Node3D[], look: number): void {
  const balloons = look ? nodes.filter(({ name }) => /^balloon\d$/.test(name)) : [];
  for (const [i, balloon] of balloons.entries()) balloon.addScript(Flock, { look, part: i / balloons.length });
}

const { PI, sin, cos } = Math;

/** How balloons fly when the fair comes back: as a ring of fish, in the figures of eight of bats, up and down like baubles. */
const FLIGHTS: Flight[] = [
  (part, seconds) => [2.3 * cos(2 * PI * (part + seconds / 13)), 1.35 * sin(2 * PI * (part + seconds / 13))],
  (part, seconds) => [2.2 * sin(2 * PI * (part + seconds / 11)), 1.3 * sin(4 * PI * (part + seconds / 11) + 9 * part)],
  (part, seconds) => [2.3 * (((part * 6) % 3) - 1), 1.35 * cos(2 * PI * (part * 2.5 + seconds / (5 + 4 * part)))],
];
/** The height of the middle of the booth. */
const MIDDLE_METRES = 3.25;
