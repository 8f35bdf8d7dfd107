/* The particles and comic words of the race's 3D effects. Its models look for them in the folder "fx". */
import { at, circle, flat, lump, path, rect, rimmed, star } from '../kit/paintToy';
import { words } from '../kit/paintWords';
import { BLUE, compose, deep, draw, GREEN, ORANGE, type Pictures, PURPLE } from './draw';
import { glowing, particles, round } from './particles';

export const raceParticles: Pictures = {
  'fx/spark.png': particles['particles/spark.png'],
  'fx/star.png': particles['particles/star.png'],
  'fx/flash.png': particles['particles/flash.png'],
  'fx/heart.png': round(path('M32 55C12 41 7 33 7 23C7 8 26 6 32 19C38 6 57 8 57 23C57 33 52 41 32 55Z', 3)),
  'fx/ring.png': compose(64, 64, flat('none', ring(25, 6, 0.9), ring(25, 11, 0.35))),
  'fx/bubble.png': compose(
    64,
    64,
    flat('#ffffff66', circle(32, 32, 26)),
    flat('none', ring(26, 4, 0.95)),
    flat('#fff', circle(23, 21, 5), circle(31, 15, 2.5)),
  ),
  'fx/streak.png': glowing(path('M32 2C36 20 36 44 32 62C28 44 28 20 32 2Z')),
  'fx/foam.png': compose(
    64,
    64,
    flat('#fff', circle(28, 34, 20), circle(44, 24, 11), circle(54, 46, 5), circle(12, 12, 4)),
  ),
  'fx/smoke.png': compose(96, 96, lump('#fff', circle(34, 54, 24), circle(60, 56, 25), circle(48, 36, 26))),
  'fx/paper.png': compose(32, 32, flat('#fff', rect(3, 9, 26, 14, 3))),
  'fx/shield.png': draw(shield, 128, 128),
  'fx/sou.png': draw(comicWord, 160, 160, '嗖！', ORANGE),
  'fx/xiu.png': draw(comicWord, 160, 160, '咻~', PURPLE),
  'fx/linqiao.png': draw(comicWord, 160, 160, '灵巧', GREEN),
  'fx/mianyi.png': draw(comicWord, 160, 160, '免疫', BLUE),
};

function ring(radius: number, width: number, density: number): string {
  return `<circle cx="32" cy="32" r="${radius}" fill="none" stroke="#fff" stroke-width="${width}" opacity="${density}"/>`;
}

function comicWord(width: number, height: number, text: string, paint: string): string {
  const word = words(text, 0, 0, { size: width * 0.38, outline: deep(paint), rim: '#fff' });
  const bang = rimmed(flat(paint, path(star(width / 2, height / 2, width * 0.44, width * 0.33, 11), 4)), 4);
  return bang + at(width / 2, height / 2, word, 1, -10);
}

/** A bubble around a racer. */
function shield(width: number, height: number): string {
  const skin = `<radialGradient id="shield"><stop offset=".55" stop-color="#7fe6ff" stop-opacity=".1"/>
    <stop offset=".92" stop-color="#9ff0ff" stop-opacity=".75"/><stop offset="1" stop-color="#fff"/></radialGradient>`;
  const glint = `<ellipse cx="40" cy="30" rx="15" ry="7" transform="rotate(-35 40 30)" fill="#fff" opacity=".9"/>`;
  return skin + flat('url(#shield)', circle(width / 2, height / 2, width / 2 - 3)) + glint;
}
