import { clock, eases, type Node3D, tweens } from '#engine';
import { placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { showDebris } from './debris';
import type { Surface } from './scenery';
import { createProp, type Prop } from './stunts/props';
import { Wobble } from './wobble';

/** What a thing does when a bullet hits it. None of it changes the level's rules. */
interface Reaction {
  effect: string;
  sound?: string;
  /** Comes loose and falls down beside it. */
  drops?: Prop;
}

/** By the thing's name in the scenery, dynamite aside, which is gone afterwards; all else crumbles a little. */
const REACTIONS: Record<string, Reaction> = {
  safe: { effect: 'ping' },
  money_bag: { effect: 'notes' },
  gold: { effect: 'clink' },
  gem: { effect: 'glint' },
  palm: { effect: 'dust', drops: 'coconut' },
  flamingo: { effect: 'splash', sound: 'waterPoint' },
  water_tank: { effect: 'splash', sound: 'waterPoint' },
  helicopter: { effect: 'ping', sound: 'thud' },
  cannon: { effect: 'boom', sound: 'boom' },
};
/** Things without a name of their own wobble up to this radius, in metres. */
const WOBBLING = 1.8;
/** What scenery is merged into. */
const MERGED = /^(near|far|floor|land)$/;
/** How what has come loose falls, hops aside and lies there, in metres and ms. */
const DROP = { time: 480, hop: 0.7, aside: 0.9, rolling: 420, lies: 2500 };

/** Answers to a bullet that has hit the scenery. */
export function react(surface: Surface): void {
  const thing = thingOf(surface.node);
  const reaction = REACTIONS[nameOf(thing)];
  if (!reaction || reaction.effect === 'dust') showDebris('dust', surface);
  else SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx(reaction.effect, null, surface.point));
  if (reaction?.sound) SoundPlayer.playSound(reaction.sound);
  if (reaction?.drops) drop(reaction.drops, surface, placeOf(thing).y);
  const isSmall = surface.node.mesh.boundingSphere.radius * thing.scale.x < WOBBLING;
  if (reaction || (isSmall && !MERGED.test(thing.name))) Wobble.start(thing);
}

/** The whole thing, of which a model may only be the part in one material. */
function thingOf(part: Node3D): Node3D {
  const { parent3D } = part;
  return parent3D && parent3D.name === part.name && !MERGED.test(part.name) ? thingOf(parent3D) : part;
}

/** What moves has its name from the node that moves it. */
function nameOf(thing: Node3D): string {
  return thing.name === 'mover' ? (thing.parent3D?.name ?? '') : thing.name;
}

function drop(name: Prop, { point }: Surface, ground: number): void {
  const prop = createProp(name);
  if (!prop) return;
  SceneWorld.currentScene?.add(prop).position.copy(point);
  const { x } = point;
  const roll = () => {
    SoundPlayer.playSound('thud');
    tweens.to(prop.position, { x: x + DROP.aside }, DROP.rolling);
    tweens.to(prop.angles, { z: -360 }, DROP.rolling);
    const land = () => tweens.to(prop.position, { y: ground }, DROP.rolling / 2, { ease: eases.quadIn });
    tweens.to(prop.position, { y: ground + DROP.hop }, DROP.rolling / 2, { ease: eases.quadOut, done: land });
  };
  tweens.to(prop.position, { y: ground }, DROP.time, { ease: eases.quadIn, done: roll });
  clock.once(DROP.time + DROP.lies, prop, () => prop.destroy());
}
