/* Pictures of the zombie sniper's guns and zombies, made of their models, so that the shop shows what one gets. */
import { compose, type Pictures } from '../interface/draw';
import { at, rimmed } from '../kit/paintToy';
import { placePhoto, takePhotos } from '../kit/photos';
import type { Shot } from '../kit/studio';

const GUNS = ['1', '2', '3', '4', '5', '2_1', '3_1', '4_1', '5_1'];
/** As large as the trial screen shows a gun; the shop's list scales it down. */
const WIDTH = 420;
const HEIGHT = 250;
const MARGIN = 10;

/** Model, clip, seconds into it, and the middle and size of its photo in the crowd; the last stands in front. */
const CROWD: [string, string, number, number, number, number][] = [
  ['Zombie3', 'Run.limp', 0.2, 70, 215, 300],
  ['ZombieSwat1', 'Run.march', 0.7, 610, 215, 300],
  ['ZombieNurse1', 'Run.totter', 0.3, 190, 240, 340],
  ['ZombieFat2', 'Run.waddle', 0.6, 490, 225, 380],
  ['Zombie1', 'Attack', 0.3, 330, 250, 400],
];

export async function pictures(): Promise<Pictures> {
  const guns = await takePhotos(Object.fromEntries(GUNS.map((gun) => [gun, gunShot(gun)])));
  const zombies = await takePhotos(
    Object.fromEntries(CROWD.map(([name, clip, seconds]) => [name, zombieShot(name, clip, seconds)])),
  );
  const shop = GUNS.map((gun) => [
    `Game/shop_${gun}.png`,
    compose(WIDTH, HEIGHT, placeGun(guns[gun], MARGIN, MARGIN, WIDTH - 2 * MARGIN, 4)),
  ]);
  return {
    ...Object.fromEntries(shop),
    'Loading/crowd.png': compose(
      680,
      460,
      ...CROWD.map(([name, , , x, y, size]) => placePhoto(zombies[name], x, y, size)),
    ),
  };
}

/** From its right and a little from the front, the muzzle raised. */
function gunShot(gun: string): Shot {
  const size: Shot['size'] = [(WIDTH - 2 * MARGIN) * 3, (HEIGHT - 2 * MARGIN) * 3];
  return { model: `art/made/things/zombie/Gun${gun}_body.glb`, turn: -112, down: 16, roll: 14, size };
}

function zombieShot(name: string, clip: string, seconds: number): Shot {
  const pose = { clip, seconds, file: 'art/made/cast/clips-zombie.glb' };
  return { model: `art/made/cast/zombie-${name}.glb`, pose, size: [800, 800] };
}

function placeGun(photo: string, x: number, y: number, width: number, rim: number): string {
  const height = (width * (HEIGHT - 2 * MARGIN)) / (WIDTH - 2 * MARGIN);
  return rimmed(at(x, y, `<image href="${photo}" width="${width}" height="${height}"/>`), rim);
}
