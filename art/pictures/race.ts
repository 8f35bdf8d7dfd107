/** The slide: a swimmer overtakes on the last leg, before him the leader with the crown and the stands at the pool. */
import type { Texture } from 'pixi.js';
import { Quaternion, Vector3 } from 'three';
import { files, type Model, Node3D, type ParticleData, Scene3D, type StagePoint, stage, textureFrom } from '#engine';
import { aim, animate, picture, put, show, spray, words } from './kit';
import type { Moment } from './main';

/** Where on the slide, in metres. */
const HERE = 1143;

/** Number, metres ahead, degrees to the side, clip, name. */
const RACERS: [number, number, number, string, string?][] = [
  [1, 0, 8, 'speed_swim'],
  [10, -0.3, -27, 'swim', '小浪花'],
  [9, 2.8, 28, 'swim', '海盗船长'],
  [8, 4.8, -24, 'speed_swim'],
  [12, 7.2, 14, 'speed_swim', '喵喵公主'],
];

const LEADER = '喵喵公主';

const race: Moment = {
  width: 720,
  after: 0.5,
  async build() {
    const scene = stage.add(new Scene3D());
    const line = await Line.load('huadao_01');
    await buildPark(scene, line);
    const rig = scene.add(new Node3D());
    line.place(rig, HERE, 0);
    const camera = aim(scene, 62, { at: [0, 2.4, -5], angles: [-16, 180, 0] });
    rig.add(camera);
    const tags = [];
    for (const [number, ahead, lane, clip, name] of RACERS) {
      const racer = await put(scene, `cast/swimmer-player${String(number).padStart(2, '0')}.glb`, { scale: 0.9 });
      line.place(racer, HERE + ahead, lane);
      await animate(racer, 'cast/clips-race.glb', clip, number * 0.13);
      await splash(racer);
      if (name === LEADER) await put(racer.search('Point_King'), 'things/race/huangguan_01.glb', { scale: 1.5 });
      if (name) tags.push(tag(name, camera.toStage(racer.search('Point_King'))));
    }
    for (let i = 0; i < 6; i += 1) {
      const coin = await put(scene, 'things/race/HS_jinbi_01.glb', { scale: 0.65 });
      line.place(coin, HERE + 2.4 + i * 1.7, 2);
      coin.children[0].angles.y = 30 * i;
    }
    await show(...tags, ...hud());
  },
};

async function buildPark(scene: Scene3D, line: Line): Promise<void> {
  const track = await put(scene, 'things/race/huadao_01.glb');
  const skin = (await files.load<Texture>('things/race/huadao_02.jpg')) as Texture;
  (track.search('huadao') as Model).ownMaterial.texture = await textureFrom(skin);
  await put(track.search('Sky'), 'things/race/sky_beach.glb');
  await put(track.search('End'), 'things/race/end_beach.glb');
  const pad = await put(scene, 'things/race/jiasu_01.glb');
  line.place(pad, HERE + 17, 18);
}

/** Foam and drops at both sides, and a wake that stays behind. */
async function splash(racer: Node3D): Promise<void> {
  for (const side of [-1, 1]) {
    const hand = [side * 0.42, 0, 0.2] as const;
    await spray(racer, { at: hand, angles: [35, side * 60, 0] }, 'puff', { ...WATER, rate: 40, speed: [1, 2.2] });
    await spray(racer, { at: hand, angles: [55, side * 60, 0] }, 'drop', { ...WATER, rate: 30, speed: [1.6, 3] });
    const foot = [side * 0.18, 0, -0.4] as const;
    const wake: ParticleData = { ...WATER, spread: 4, gravity: 0, life: [0.3, 0.5], grow: [0.6, 1.5] };
    await spray(racer, { at: foot, angles: [0, side * 12, 0] }, 'puff', { ...wake, rate: 26, speed: 3.4 });
  }
}

const WATER: ParticleData = {
  colors: ['#ffffff', '#d4f4ff'],
  life: [0.2, 0.4],
  radius: 0.07,
  spread: 30,
  gravity: 5,
  size: [0.07, 0.18],
  fade: [1, 0.9, 0],
};

function tag(name: string, { x, y, depth }: StagePoint) {
  const above = name === LEADER ? 58 : 28; // her crown stays free
  return words(name, Math.max(20, 34 - depth * 0.8), x, y - above, { outline: 6, outlineColor: '#1f5fb8' });
}

function hud() {
  return [
    picture('race/game/progress_bg', 360, 107),
    picture('race/game/progress_front', 320, 107, { width: 392, grid: [11, 14, 11, 14] }),
    picture('race/game/img_campion', 556, 100),
    picture('race/game/img_point', 512, 84),
    words('第4名', 72, 360, 186, { outline: 14, outlineColor: '#ff7a1a' }),
    picture('race/ui_main/img_coin_bg', 615, 187, { width: 150, grid: [26, 27, 26, 27] }),
    picture('race/ui_main/sp_jinbi', 552, 187, { scaleX: 0.9, scaleY: 0.9 }),
    words('26', 34, 628, 186),
    picture('race/game/magnets', 84, 1180),
    picture('race/game/spurt', 636, 1180),
    picture('race/game/ad', 122, 1132),
    picture('race/game/ad', 674, 1132),
    picture('race/game/img_guide', 360, 1330),
  ];
}

/** The middle line of a slide. */
class Line {
  static async load(name: string): Promise<Line> {
    return new Line((await files.load<Path>(`things/race/${name}.json`)) as Path);
  }

  constructor(private readonly path: Path) {}

  /** Lays something on the water, so many degrees to the side. */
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

export default race;
