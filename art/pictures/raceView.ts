/* Views of the race's maps for its screens: `?show=raceView&map=3`, or with `&poster` the loading screen's picture. */
import { Node3D, Scene3D, stage } from '#engine';
import { aim, put } from './kit';
import type { Moment } from './main';
import { Park, part } from './race/park';

/** For each map: the distance along the slide that shows it best, and a slide texture that suits its world. */
const VIEWS = [
  [270, 2],
  [300, 7],
  [470, 1],
  [312, 3],
  [300, 9],
  [690, 7],
  [690, 2],
  [690, 5],
  [742, 6],
  [690, 4],
];

const query = new URLSearchParams(location.search);

const raceView: Moment = {
  width: 720,
  after: 0.5,
  async build() {
    const scene = stage.add(new Scene3D());
    const map = Number(query.get('map'));
    const [distance, texture] = VIEWS[map - 1];
    const park = await Park.build(scene, map, texture);
    const stand = scene.add(new Node3D());
    park.place(stand, distance, 0);
    stand.angles.x = stand.angles.z = 0;
    stand.add(query.has('poster') ? await poster(park, distance) : overview(scene));
  },
};

function overview(scene: Scene3D): Node3D {
  return aim(scene, 66, { at: [0, 5.5, -6], angles: [-17, 180, 0] }).set({ near: 0.5, far: 2200 });
}

/** Racers who come at the camera, one of them through the air. */
async function poster(park: Park, distance: number): Promise<Node3D> {
  const leader = await park.addRacer(1, distance, -6, 'speed_swim');
  await put(part(leader, 'Point_King'), 'things/race/huangguan_01.glb');
  await park.addRacer(12, distance - 1.7, 27);
  await park.addRacer(8, distance - 2.4, -28, 'speed_swim');
  await park.addRacer(2, distance - 5, 5);
  const flyer = await park.addRacer(4, distance - 1.5, 12, 'fly');
  part(flyer, 'wake').active = false;
  flyer.position.y += 1.9;
  return aim(park.scene, 62, { at: [0, 1.5, 4.4], angles: [-5, 0, -5] }).set({ near: 0.5, far: 2200 });
}

export default raceView;
