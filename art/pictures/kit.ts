/* Gives pages the files of the kit by their paths in `art/made`, and short ways to put them on the stage. */
import { Texture } from 'pixi.js';
import {
  Animator,
  Camera,
  createLayout,
  files,
  type LayoutData,
  type Node3D,
  type ParticleData,
  Particles,
  Prefab,
  type Scene3D,
  stage,
} from '#engine';

/** Pictures of the interface are shown at their size, but as sharp as the phone can. */
files.reader('.png', async (bytes, path) => {
  const resource = await createImageBitmap(new Blob([bytes]), { premultiplyAlpha: 'premultiply' });
  return Texture.from({ resource, resolution: versions[path]?.endsWith('@2x.png') ? 2 : 1 });
});

/** The interface's pictures are drawn at twice their size; layouts name them without the "@2x". */
const doubles = Object.keys(import.meta.glob('../made/interface/**/*@2x.png')).map((file) =>
  file.slice('../made/'.length),
);
/** Some models look for people in their own folder, and the race's for particles in "fx". */
const cast = Object.keys(import.meta.glob('../made/cast/*.glb')).map((file) => file.slice('../made/cast/'.length));
const versions: Record<string, string> = Object.fromEntries([
  ...['scope', 'race'].flatMap((game) => cast.map((name) => [`things/${game}/${name}`, `cast/${name}`])),
  ...doubles.map((file) => [file.replace('@2x', ''), file]),
  ...doubles.map((file) => [file.replace('@2x', '').replace('interface/race/fx/', 'fx/'), file]),
]);
useFiles({});

/** Adds files that are found elsewhere than by their paths in `art/made`: asked-for path → address. */
export function useFiles(more: Record<string, string>): void {
  files.useVersions(Object.assign(versions, more));
}

export async function load(path: string): Promise<Prefab> {
  const prefab = await files.load(path);
  if (!(prefab instanceof Prefab)) throw new Error(path);
  return prefab;
}

/** A new copy of a model, where its file has it or at another place. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what the file holds
export async function put(parent: Parent, path: string, place: Place = {}): Promise<any> {
  const node = (await load(path)).create();
  settle(node, place);
  parent.add(node);
  return node;
}

function settle(node: Node3D, { at, angles, scale }: Place): void {
  if (at) node.position.set(...at);
  if (angles) node.angles.set(...angles);
  if (scale) node.scale.set(scale, scale, scale);
}

interface Parent {
  add(node: Node3D): unknown;
}

type Triple = readonly [number, number, number];

interface Place {
  at?: Triple;
  /** Degrees. */
  angles?: Triple;
  scale?: number;
}

/** The camera through which a scene is seen. */
export function aim(scene: Scene3D, fov: number, place: Place): Camera {
  const camera = new Camera().set({ fov, near: 0.05 });
  settle(camera, place);
  scene.add(camera);
  scene.camera = camera;
  return camera;
}

/** Plays a clip of the cast's from a part of it on. */
export async function animate(figure: Node3D, clips: string, state: string, from = 0): Promise<void> {
  const states = Object.fromEntries((await load(clips)).clips.map((clip) => [clip.name, { clip }]));
  figure.addScript(Animator, { states });
  figure.getScript(Animator)?.play(state, from);
}

/** Throws particles that show one of the kit's white pictures, or soft dots, once the game runs. */
export async function spray(parent: Parent, place: Place, picture: string, data: ParticleData): Promise<void> {
  const particles = new Particles().set({ data });
  if (picture) particles.picture = await files.load<Texture>(`interface/kit/particles/${picture}.png`);
  settle(particles, place);
  sprays.push(() => parent.add(particles));
}

/** Begin together, so that chance has no part in the pictures. */
export const sprays: (() => void)[] = [];

/** A picture of the interface, its middle at a place of the stage. */
export function picture(file: string, x: number, y: number, more = {}): LayoutData {
  return { type: 'Picture', picture: `interface/${file}.png`, x, y, anchorX: 0.5, anchorY: 0.5, ...more };
}

/** White letters about a place of the stage. */
export function words(text: string, size: number, x: number, y: number, more = {}): LayoutData {
  return { type: 'Label', text, size, x, y, bold: true, color: '#ffffff', anchorX: 0.5, anchorY: 0.5, ...more };
}

/** Lays a screen over the scene, once its pictures are loaded. */
export async function show(...children: LayoutData[]): Promise<void> {
  const pictures = JSON.stringify(children).match(/interface\/[^"]+\.png/g) ?? [];
  await files.loadAll([...new Set(pictures)]);
  stage.add(Object.assign(createLayout({ children }), { left: 0, right: 0, top: 0, bottom: 0 }));
}
