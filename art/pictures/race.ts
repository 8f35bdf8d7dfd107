/* The race as its own camera sees it: the player chases the leader with the crown toward the rings. */
import { type Camera, Scene3D, type StagePoint, stage } from '#engine';
import { picture, put, show, words } from './kit';
import type { Moment } from './main';
import { Park, part } from './race/park';

/** The camera's position on the slide. */
const POSITION_METRES = 205;

/** Skin, metres ahead, degrees to the side, clip, name. */
const RACERS: [number, number, number, string, string?][] = [
  [1, 0, 2, 'speed_swim'],
  [10, -1.3, -27, 'swim'],
  [2, 0.9, 31, 'swim', '小浪花'],
  [12, 4.6, -30, 'speed_swim', '喵喵公主'],
];

const LEADER = '喵喵公主';

const race: Moment = {
  width: 720,
  after: 0.5,
  async build() {
    const scene = stage.add(new Scene3D());
    const park = await Park.build(scene, 1, 7);
    const camera = (await park.add('followCamera', POSITION_METRES)).children[0] as Camera;
    const tags = [];
    for (const [skin, ahead, lane, clip, name] of RACERS) {
      const racer = await park.addRacer(skin, POSITION_METRES + ahead, lane, clip);
      if (name === LEADER) await put(part(racer, 'Point_King'), 'things/race/huangguan_01.glb');
      if (name) tags.push(tag(name, camera.toStage(part(racer, 'Point_King'))));
    }
    for (let i = 0; i < 5; i += 1) {
      const coin = await park.add('HS_jinbi_01', POSITION_METRES + 5 + i * 2.5, 0);
      part(coin, 'coin').angles.y = 20 * i;
    }
    await show(...tags, ...hud());
  },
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

export default race;
