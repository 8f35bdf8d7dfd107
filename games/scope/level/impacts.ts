import { type Node3D, Ray, Vector3 } from '#engine';
import { placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import type { LevelManager } from './levelManager';
import { NpcComponent } from './npcComponent';
import { scarePenguins } from './penguins';
import { react } from './reactions';
import { type Surface, seenScenery } from './scenery';
import { hitTheSky } from './sky';

/** Beyond this distance nothing would be seen, in metres. */
const FARTHEST = 90;
const MOST_MARKS = 12;
/** From the feet to the middle of a person. */
const UP = new Vector3(0, 1, 0);
/** How near a bullet's way, a friend who falls and an explosion frighten people, in metres. */
const FRIGHT = { bullet: 5, fall: 7, boom: 12 };
/** Whoever stands in an explosion, as the player sees it, is knocked over: its radius and depth, in metres. */
const BLAST = { radius: 2.6, depth: 8 };
/** When friends raise the alarm after a fall, which the player is to see first, in ms. */
const AFTER_FALL = 900;

/** Shows where bullets end that hit nobody. */
export class Impacts {
  private marks: Node3D[] = [];

  constructor(private readonly level: LevelManager) {}

  /** A miss: the scenery that is seen under the cross is hit, whatever the rules take for the ground there. */
  showMiss(ray: Ray, isWater: boolean): void {
    if (this.dropLoad(ray)) return;
    const surface = this.find(ray, FARTHEST);
    if (!surface && ray.direction.y > 0) hitTheSky(ray);
    if (!surface || this.burst(surface)) return;
    react(surface);
    scarePenguins(this.level.owner, ray);
    this.frighten((place) => ray.distanceToPoint(place) < FRIGHT.bullet);
    if (!isWater) this.leaveMark(surface);
  }

  /** A bullet goes through dynamite on its way to a target. */
  passThrough(ray: Ray, target: Vector3): void {
    const surface = this.find(ray, target.distanceTo(ray.origin));
    if (surface) this.burst(surface);
  }

  /** Somebody has been hit, and his friends see it. */
  showFall(point: Vector3): void {
    this.frighten((place) => place.distanceTo(point) < FRIGHT.fall, AFTER_FALL);
  }

  private dropLoad(ray: Ray): boolean {
    return this.level.npcSurvivalArray.some((person) => person.getScript(NpcComponent)?.dropLoadIfHit(ray));
  }

  private find(ray: Ray, farthest: number): Surface | null {
    const surface = seenScenery(this.level.owner, ray);
    return surface && surface.point.distanceTo(ray.origin) <= farthest ? surface : null;
  }

  /** Dynamite goes up, and is gone. */
  private burst({ node }: Surface): boolean {
    if (node.name !== 'tnt') return false;
    this.level.txDestroyAddArray(SceneWorld.createFx('boom', null, placeOf(node).setY(node.worldPosition.y + 0.4)));
    SoundPlayer.playSound('boom');
    node.active = false;
    this.blow(placeOf(node));
    return true;
  }

  private blow(center: Vector3): void {
    const eye = placeOf(SceneWorld.mainCamera);
    const sight = new Ray(eye, center.clone().sub(eye).normalize());
    const isNear = (place: Vector3) => place.distanceTo(center) < BLAST.depth;
    for (const person of this.level.npcSurvivalArray) {
      const middle = placeOf(person).add(UP);
      if (isNear(middle) && sight.distanceToPoint(middle) < BLAST.radius) person.getScript(NpcComponent)?.singe();
    }
    this.frighten((place) => place.distanceTo(center) < FRIGHT.boom);
  }

  private frighten(isNear: (place: Vector3) => boolean, signAfter = 0): void {
    for (const person of this.level.npcSurvivalArray) {
      if (isNear(placeOf(person))) person.getScript(NpcComponent)?.startle(signAfter);
    }
  }

  private leaveMark({ node, point, normal }: Surface): void {
    const mark = SceneWorld.createFx('mark', null, point.clone().addScaledVector(normal, 0.02));
    if (!mark) return;
    mark.lookAt(placeOf(mark).sub(normal));
    mark.reparent(node); // which may move
    this.marks.push(mark);
    if (this.marks.length > MOST_MARKS) this.marks.shift()?.destroy();
  }
}
