/* One of the race's maps, put together as the game does it, for pictures. */
import type { Texture } from 'pixi.js';
import { Quaternion, Vector3 } from 'three';
import { Animator, files, type Model, type Node3D, type Scene3D, textureFrom } from '#engine';
import { put } from '../kit';

const WORLDS = ['beach', 'candy', 'jungle', 'ice', 'fair'];

export class Park {
  /** `map` runs from 1 to 10, `texture` from 1 to 9. */
  static async build(scene: Scene3D, map: number, texture: number): Promise<Park> {
    const name = `huadao_${twoDigits(map)}`;
    const world = WORLDS[(map - 1) % WORLDS.length];
    const track = await put(scene, `things/race/${name}.glb`);
    await paintSlide(track, texture);
    await put(track.search('Star'), `things/race/start_${world}.glb`);
    await put(track.search('End'), `things/race/end_${world}.glb`);
    await put(track.search('Sky'), `things/race/sky_${world}.glb`);
    return new Park(scene, track, (await files.load<Path>(`things/raceRes/animData/${name}.json`)) as Path);
  }

  private constructor(
    readonly scene: Scene3D,
    readonly track: Node3D,
    readonly path: Path,
  ) {}

  /** Puts a model of the kit on the slide. */
  async add(name: string, distance: number, lane = 0): Promise<Node3D> {
    const node = await put(this.scene, `things/race/${name}.glb`);
    this.place(node, distance, lane);
    return node;
  }

  async addRacer(skin: number, distance: number, lane: number, clip = 'swim'): Promise<Node3D> {
    const racer = await this.add(`player${twoDigits(skin)}`, distance, lane);
    racer.children[0].getScript(Animator)?.play(clip, (skin * 0.13) % 1);
    part(racer, 'wake').active = true;
    return racer;
  }

  /** Lays something on the water, `lane` degrees up the side of the channel. */
  place(node: Node3D, distance: number, lane: number): void {
    const { keys, totalDistance, pos_x, pos_y, pos_z, rot_x, rot_y, rot_z, rot_w } = this.path;
    const at = (distance / totalDistance) * (keys.length - 1);
    const k = Math.floor(at);
    const key = (n: number) => new Vector3(-pos_x[n], pos_y[n] + 1.6, pos_z[n]);
    const turn = new Quaternion(rot_x[k], rot_y[k], rot_z[k], rot_w[k]);
    turn.multiply(new Quaternion().setFromAxisAngle(new Vector3(0, 0, 1), (lane * Math.PI) / 180));
    const down = new Vector3(0, -1.7, 0).applyQuaternion(turn);
    node.position.copy(down.add(key(k).lerp(key(k + 1), at - k)));
    node.transform.setQuaternion(turn.toArray());
  }
}

/** A node that the kit's model is known to have. */
export function part(model: Node3D, name: string): Node3D {
  const node = model.search(name);
  if (!node) throw new Error(`${model.name} has no "${name}".`);
  return node;
}

/** Gives a track one of the nine slide textures. */
async function paintSlide(track: Node3D, texture: number): Promise<void> {
  const picture = await files.load<Texture>(`things/raceRes/huadaoTex/huadao_${twoDigits(texture)}.jpg`);
  (track.search('huadao') as Model).ownMaterial.texture = await textureFrom(picture as Texture);
}

function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}

interface Path {
  keys: number[];
  totalDistance: number;
  pos_x: number[];
  pos_y: number[];
  pos_z: number[];
  rot_x: number[];
  rot_y: number[];
  rot_z: number[];
  rot_w: number[];
}
