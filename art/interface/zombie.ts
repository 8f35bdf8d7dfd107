/* The pictures of the zombie sniper's screens. */
import { colour } from '../kit/paint';
import { icon } from '../kit/paintIcons';
import { board, button, card, dot, knob, pill, rays, track, twinkles } from '../kit/paintParts';
import { at, circle, fade, flat, line, path, polar, rect, veil } from '../kit/paintToy';
import { words } from '../kit/paintWords';
import {
  BLUE,
  backdrop,
  compose,
  deep,
  draw,
  GREEN,
  INK,
  ORANGE,
  type Pictures,
  PURPLE,
  RED,
  stretchable,
} from './draw';
import {
  badge,
  bubble,
  caption,
  checkBox,
  logo,
  selection,
  shout,
  signButton,
  spinner,
  thing,
  titled,
  wordButton,
} from './pieces';

const TITLE = '僵尸狙击';
/**
 * Looked up in the kit by its key, not written out here. It paints the pause button, the board of
 * the weapon shop and the knob of the settings.
 */
const ACCENT = colour('zombie.edge');
/**
 * The outline of captions that stand without a button of their own, such as those in the settings
 * and beside the check box.
 */
const ON_SCREEN = '#4a3a86';

/**
 * Maps the path of each picture to its drawing, in the order of the screens. The crosshair and the
 * upgrades come as groups from functions that build their own paths. The table is built while the
 * module loads, so the constants above have to exist before it.
 */
export const zombie: Pictures = {
  'Loading/bg.png': backdrop(night, 720, 1680),
  'Loading/logo.png': compose(
    600,
    240,
    logo(600, 240, TITLE, ['#5fa83a', '#5fa83a', ORANGE, RED]),
    icon('zombie', 62, 46, 88),
  ),
  'Loading/load.png': draw(spinner, 96, 96, '#ffffff'),

  // Home
  'Game/home_gold.png': stretchable(draw(counter, 210, 56), 27, 28, 27, 28),
  'Game/home_add.png': draw(signButton, 50, 52, GREEN, 'plus'),
  'Game/coin.png': draw(thing, 60, 60, 'coin'),
  'Game/home_level.png': draw(badge, 240, 68, ORANGE),
  'Game/home_set.png': draw(signButton, 88, 90, PURPLE, 'settings'),
  'Game/home_start.png': draw(wordButton, 360, 140, ORANGE, '开始战斗'),
  'Game/home_shop.png': compose(
    150,
    140,
    at(15, 14, button(120, 126, RED, 'normal', 0.72)),
    at(20, 88, caption(110, 40, '武器', deep(RED))),
  ),
  'Game/home_lock.png': draw(thing, 44, 48, 'lock'),
  'Game/home_level_now.png': draw(step, 96, 100, ORANGE),
  'Game/home_shade.png': draw(shade, 16, 280),
  'Game/home_level_boss.png': draw(giant, 96, 100),
  'Game/light.png': compose(360, 360, rays(360)),

  // Battle
  ...crosshair(),
  'Game/battle_zombie.png': draw(thing, 64, 64, 'zombie'),
  'Game/battle_time.png': draw(thing, 60, 62, 'clock'),
  'Game/battle_bullet.png': draw(thing, 44, 68, 'bullet'),
  'Game/battle_plate.png': stretchable(draw(counter, 170, 54), 26, 27, 26, 27),
  'Game/battle_pause.png': draw(signButton, 84, 86, ACCENT, 'pause'),
  'Game/battle_reload.png': draw(reload, 116, 120),
  'Game/battle_glass.png': draw(glass, 460, 460),
  'Game/battle_life.png': draw(thing, 64, 62, 'heart'),
  'Game/battle_lifeLost.png': draw(brokenHeart, 76, 72),
  'Game/battle_danger.png': draw(redEdge, 180, 390),
  'Game/battle_alarm.png': draw(bubble, 64, 78, '!'),
  'Game/battle_clear.png': draw(shout, 560, 190, '全部消灭', ORANGE),
  'Game/battle_lost.png': draw(shout, 560, 190, '防线失守', '#6f7fd0'),
  'Game/Font_hit.png': draw(hitNumbers, 396, 56, INK, ['#ffffff', '#ffe9a0']),
  'Game/Font_hitHead.png': draw(hitNumbers, 506, 72, '#8a1030', ['#fff35a', '#ff8a1f']),
  'Game/battle_headshot.png': draw(shout, 200, 84, '爆头', RED),

  // Results
  'Game/Ui_Success.png': compose(
    620,
    300,
    at(30, 130, titled(560, 150, RED, '战斗胜利')),
    icon('trophy', 310, 80, 156),
  ),
  'Game/Ui_Fail.png': compose(
    620,
    300,
    at(30, 96, titled(560, 150, '#7f8fd8', '战斗失败')),
    icon('zombie', 310, 64, 128),
  ),
  'Game/end_row.png': stretchable(draw(card, 420, 76, '#cfc4f5', '#f7f3ff'), 24, 24, 28, 24),

  // Weapons
  'Game/shop_bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'Game/shop_title.png': draw(titled, 500, 134, ORANGE, '武器库'),
  'Game/shop_item.png': draw(card, 240, 170, '#cfc4f5', '#f7f3ff', 28),
  'Game/shop_select.png': draw(selection, 250, 180, false),
  'Game/shop_tips.png': draw(badge, 190, 56, RED),
  'Game/shop_tipsTxt.png': draw(caption, 168, 30, '三项满20级进化', deep(RED)),
  'Game/evolution_title.png': draw(titled, 560, 150, ORANGE, '武器进化'),
  'Game/newGun_title.png': draw(titled, 560, 150, ORANGE, '获得新武器'),
  ...upgrades(),
  'Game/shop_buy.png': draw(button, 320, 116, ORANGE),
  'Game/shop_equip.png': draw(wordButton, 320, 116, GREEN, '装备'),
  'Game/shop_used.png': draw(wordButton, 320, 116, ORANGE, '使用中', undefined, 'grey'),
  'Game/guide.png': draw(thing, 120, 120, 'hand'),

  // Offers
  'Game/get_title.png': draw(titled, 460, 126, ORANGE, '免费金币'),
  'Game/get_coins.png': compose(
    220,
    190,
    icon('coin', 66, 120, 104),
    icon('coin', 154, 120, 104),
    icon('coin', 110, 70, 118),
  ),
  'Game/get_btn.png': draw(wordButton, 320, 116, ORANGE, '免费领取', 'video'),
  'Game/get_lingqu.png': draw(wordButton, 280, 116, ORANGE, '领取', 'video'),
  'Game/try_title.png': draw(titled, 460, 126, ORANGE, '武器试用'),
  'Game/try_free.png': draw(wordButton, 320, 116, ORANGE, '免费试用', 'video'),
  'Game/try_shiyong.png': draw(wordButton, 280, 116, ORANGE, '试用', 'video'),
  'Game/text_nothank.png': draw(caption, 210, 58, '不用了，谢谢', ON_SCREEN),
  'Game/check_box.png': draw(checkBox, 34, 34),
  'Game/check_mark.png': draw(thing, 34, 30, 'tick', 9),
  'Game/check_text_item.png': draw(caption, 190, 34, '看视频试用武器', ON_SCREEN),
  'Game/check_text_coin.png': draw(caption, 190, 34, '看视频领取金币', ON_SCREEN),

  // Settings and pause
  'Game/set_title.png': draw(titled, 420, 120, ORANGE, '设置'),
  'Game/pause_title.png': draw(titled, 420, 120, ORANGE, '暂停'),
  'Game/set_music.png': draw(caption, 110, 50, '音乐', ON_SCREEN),
  'Game/set_sound.png': draw(caption, 110, 50, '音效', ON_SCREEN),
  'Game/set_shock.png': draw(caption, 110, 50, '震动', ON_SCREEN),
  'Game/set_on.png': draw(track, 156, 56, GREEN),
  'Game/set_knob.png': compose(62, 62, knob(62, ACCENT)),
  'Game/btn_close.png': draw(signButton, 70, 72, RED, 'close'),
  'Game/btn_home.png': draw(signButton, 120, 124, BLUE, 'home'),
  'Game/btn_restart.png': draw(signButton, 120, 124, PURPLE, 'restart'),
  'Game/btn_continue.png': draw(signButton, 120, 124, ORANGE, 'play'),
  'Game/set_agreement.png': draw(caption, 170, 46, '用户协议', ON_SCREEN),
  'Game/set_privacy.png': draw(caption, 170, 46, '隐私政策', ON_SCREEN),
  'Game/red.png': compose(40, 40, dot(40)),
  'Game/insert_frame.png': stretchable(draw(card, 120, 120, '#cfc4f5', '#ffffff', 26), 32, 32, 36, 32),
};

/** A zombie with a crown. */
function giant(width: number, height: number): string {
  // The face sits below the middle to make room for the crown, which is joined after it and so
  // lies on top. At 96 by 100 the face is centred at 58 and is 84 high, so it starts at 16, and
  // the crown, centred at 20, covers its top.
  const face = icon('zombie', width * 0.5, height * 0.58, width * 0.9, height * 0.84);
  return face + icon('crown', width * 0.5, height * 0.2, width * 0.62);
}

/** A button with three bullets. */
function reload(width: number, height: number): string {
  // The middle bullet is last in the list so that it is drawn in front of the other two. Math.abs
  // lowers both outer ones alike: at 116 by 120 they sit at 34.8 and 81.2 across and 58.8 down,
  // the middle one at 58 and 54.
  const bullets = [-1, 1, 0].map((side) => {
    return icon(
      'bullet',
      width * (0.5 + 0.2 * side),
      height * (0.45 + 0.04 * Math.abs(side)),
      width * 0.3,
      height * 0.56,
      4,
    );
  });
  return button(width, height, ORANGE, 'normal', 1) + bullets.join('');
}

/** The arms of the crosshair, upright and lying, and the dot in its middle; green at rest and red while firing. */
function crosshair(): Pictures {
  // A dark plate with the colour 4 inside it on all sides, to show on light and dark grounds. The
  // radii are half of the short side of 16 and of the inner 8, so the arms get round ends and the
  // square of 16 by 16 becomes a round dot.
  const arm = (width: number, height: number, paint: string) =>
    flat(INK, rect(0, 0, width, height, 8)) + flat(paint, rect(4, 4, width - 8, height - 8, 4));
  // The keys become part of the file names, as in cross_g_v.png.
  const looks = { g: '#7dffb0', r: '#ff4a5c' };
  // Two looks with three pictures each give six entries. The lying arm is the upright one with
  // width and height swapped.
  return Object.fromEntries(
    Object.entries(looks).flatMap(([name, paint]) => [
      [`Game/cross_${name}_v.png`, draw(arm, 16, 30, paint)],
      [`Game/cross_${name}_h.png`, draw(arm, 30, 16, paint)],
      [`Game/cross_${name}_dot.png`, draw(arm, 16, 16, paint)],
    ]),
  );
}

/** "-0123456789" in equal cells, with a dark outline that holds over any zombie. */
function hitNumbers(width: number, height: number, outline: string, fill: [string, string]): string {
  // The order of the signs is the order of the cells: the minus is in cell 0 and digit d in cell d
  // + 1. Whoever reads a sign from the strip depends on it.
  const letters = [...'-0123456789'];
  // The width has to be a multiple of 11 for whole cells: 396 gives 36 and 506 gives 46.
  const cell = width / letters.length;
  // The size follows the cell, not the height, so a wider strip gets larger letters: 36 gives
  // about 41.
  const size = cell * 1.14;
  // Each letter is centred in its cell; with cells of 36 the minus sits at 18 and the 9 at 378.
  // The letters are raised by 6 percent of their size from the middle of the strip.
  return letters
    .map((letter, i) => words(letter, (i + 0.5) * cell, height / 2 - size * 0.06, { size, outline, fill }))
    .join('');
}

/** The ground of a number; its light rim shows on a dark arena. */
function counter(width: number, height: number): string {
  // Both shapes have round ends of half their height. The inner radius is smaller by the same 3 as
  // the inset, so the light rim has an even width around the ends too.
  return (
    flat('#d9ceff', rect(0, 0, width, height, height / 2)) +
    flat('#2c2358', rect(3, 3, width - 6, height - 6, height / 2 - 3))
  );
}

/** The three things that a weapon can get better at. */
function upgrades(): Pictures {
  // The place in the list gives the file number, so damage is upgrade1.png, rate of fire
  // upgrade2.png and reloading upgrade3.png. The constant assertion keeps the icon names as
  // literals.
  const looks = [
    { text: '伤害', what: 'bang', paint: RED },
    { text: '射速', what: 'bullet', paint: BLUE },
    { text: '换弹', what: 'clock', paint: GREEN },
  ] as const;
  // All parts are centred on 95, half the width of the card: the caption starts at 35 and is 120
  // wide, the pill starts at 21 and is 148 wide. The pill holds no text here.
  return Object.fromEntries(
    looks.map(({ text, what, paint }, i) => [
      `Game/upgrade${i + 1}.png`,
      compose(
        190,
        220,
        card(190, 220, paint, '#ffffff', 30),
        icon(what, 95, 56, 84),
        at(35, 98, caption(120, 40, text, deep(paint))),
        at(21, 168, pill(148, 38, INK, 0.8)),
      ),
    ]),
  );
}

/** A level on the way through the home screen. */
function step(width: number, height: number, paint: string): string {
  // Just the ground; no number is drawn on it.
  return button(width, height, paint, 'normal', 1);
}

/** The dark of the evening that rises behind the lower buttons. */
function shade(width: number, height: number): string {
  // Each pair is a place along the gradient and the opacity there. The dark starts from nothing at
  // the top, so the upper edge of the picture does not show as a line.
  const stops = veil('#2a1f5c', [0, 0], [0.35, 0.62], [1, 0.85]);
  // An SVG gradient runs from left to right by default; x2 of 0 and y2 of 1 turn it downwards. The
  // id has to match the url in the fill below.
  const dusk = `<linearGradient id="shade" x2="0" y2="1">${stops}</linearGradient>`;
  return `<defs>${dusk}</defs><rect width="${width}" height="${height}" fill="url(#shade)"/>`;
}

/** A red glow from the edges, to be stretched over the screen. */
function redEdge(width: number, height: number): string {
  // The inner 60 percent of the radius stay clear, so the middle of the screen remains free to aim
  // in, and the red then rises steeply.
  const stops = veil('#ff2a3c', [0.6, 0], [0.8, 0.35], [1, 0.95]);
  // The radius is a share of the picture's box, so the glow becomes an ellipse in a tall picture.
  // A corner is 0.707 from the middle, nearly the full 0.72, and gets almost the strongest red;
  // the middle of a side, at 0.5, gets a faint one.
  const glow = `<radialGradient id="redEdge" r=".72">${stops}</radialGradient>`;
  return `<defs>${glow}</defs><rect width="${width}" height="${height}" fill="url(#redEdge)"/>`;
}

/** A blow on glass: cracks that run from one point to the sides and get thinner, and webs between them. */
function glass(size: number): string {
  const RAYS = 11;
  // Shares of the whole size, not of its half. At 460 the rings lie at 25.3, 69, 128.8 and 220.8,
  // and the last still fits within the half of 230.
  const rings = [0.055, 0.15, 0.28, 0.48].map((part) => part * size);
  // Gives the point where a ray meets a ring, moved off by remainders of fixed products. It looks
  // random, yet the same i and ring give the same point each time, so cracks, webs and shards meet
  // exactly.
  const corner = (i: number, ring: number, aside = 0) => {
    // The factor runs from 0.66 to 1, so a point never lies outside its ring. For i = 3 and ring =
    // 2, 233 % 35 = 23 gives 0.89 and a reach of about 114.6. Here i enters the factor unwrapped,
    // so a caller that goes round past the last ray has to wrap it first, as the webs do.
    const [ray, reach] = [i % RAYS, rings[ring] * (0.66 + ((i * 37 + ring * 61) % 35) / 100)];
    // Eleven rays of 32.7 degrees nearly fill the circle, and the two remainders add up to 30
    // more. The aside is a distance along the arc: divided by the reach it is an angle in radians,
    // and 57 turns that roughly into degrees. So 5 aside at a reach of 100 is 2.85 degrees.
    const turn = ray * 32.7 + ((ray * 53) % 15) + ((ray * 29 + ring * 43) % 17);
    return polar(size / 2, size / 2, reach, turn + (aside / reach) * 57);
  };
  const all = Array.from({ length: RAYS }, (_, i) => i);
  // Runs out along one side of the ray and back along the other. The asides shrink from 5 to 4 to
  // 3 and are 0 at the last ring, so the crack ends in a point.
  const crack = (i: number) =>
    `M${corner(i, 0, -5)}L${corner(i, 1, -4)}L${corner(i, 2, -3)}L${corner(i, 3)}L${corner(i, 2, 3)}L${corner(i, 1, 4)}L${corner(i, 0, 5)}Z`;
  // Joins neighbouring rays on the three inner rings. Each web whose i + ring divides by 3 is left
  // out, 11 of 33, so that the rings look broken; the remainder joins ray 10 to ray 0.
  const webs = all.flatMap((i) =>
    [0, 1, 2].filter((ring) => (i + ring) % 3).map((ring) => `M${corner(i, ring)}L${corner((i + 1) % RAYS, ring)}`),
  );
  // The field between a ray and the next, from the first ring to the third. The next ray is not
  // wrapped here, which holds for the chosen 0, 3, 6 and 8, as they stay below the last ray.
  const shard = (i: number) => `M${corner(i, 0)}L${corner(i, 2)}L${corner(i + 1, 2)}L${corner(i + 1, 0)}Z`;
  const lines = [path(all.map(crack).join('')), line(webs.join(''), 3)];
  // From back to front: a few pale shards, a dark copy of the lines moved by 2.5 and 4 to give
  // depth, the bright lines, and last the dark hole, which covers the inner ends of the cracks.
  return [
    `<g opacity=".3">${flat('#ffffff', path([0, 3, 6, 8].map(shard).join('')))}</g>`,
    `<g opacity=".6" transform="translate(2.5 4)">${flat('#2a2350', ...lines)}</g>`,
    flat('#f4fbff', ...lines),
    flat('#2a2350', path(`M${all.map((i) => corner(i, 0)).join('L')}Z`)),
  ].join('');
}

/** A life that is lost: a heart in two halves. */
function brokenHeart(width: number, height: number): string {
  // Five points from top to bottom at quarters of the height, swinging about the middle. Both
  // halves use this one edge, so they fit together.
  const edge = [0.5, 0.58, 0.44, 0.57, 0.48].map((x, i) => `${x * width} ${(i * height) / 4}`).join('L');
  // The clip follows the jagged edge down and closes along the side at x. It lies inside the
  // turned group, so the cut turns with its half. The turn is about the middle of the bottom, so
  // the halves part at the top and stay joined below. Each side needs its own id.
  const half = (side: 'left' | 'right', x: number, turn: number) =>
    `<clipPath id="${side}Half"><path d="M${edge}L${x} ${height}L${x} 0Z"/></clipPath>` +
    `<g transform="rotate(${turn} ${width / 2} ${height})"><g clip-path="url(#${side}Half)">${icon('heart', width / 2, height / 2, width * 0.84, height * 0.84)}</g></g>`;
  return half('left', 0, -6) + half('right', width, 6);
}

/** A small town at dusk; the loading screen puts its crowd of zombies in front. */
function night(width: number, height: number): string {
  // The line where sky and field meet; at a height of 1680 it is at 1176. The houses stand on it.
  const ground = height * 0.7;
  const sky = fade('#3f3690', '#7a5fc0', '#e58fa0', '#ffb37a');
  const field = fade('#8f80b8', '#5d4f90');
  const house = (x: number, wide: number, tall: number, paint: string) => {
    // One entry is a row of two windows, and there is a row for each full 34 of the height: a
    // house of 150 gets four.
    const panes = Array.from(
      { length: Math.floor(tall / 34) },
      (_, i) =>
        rect(x + wide * 0.2, ground - tall + 16 + i * 34, 10, 14, 2) +
        rect(x + wide * 0.6, ground - tall + 16 + i * 34, 10, 14, 2),
    );
    // The filter works on rows, so every other one is lit, starting at the top. The wall goes 8
    // below the ground, where the field covers its foot, and the roof sticks out 5 on both sides.
    return `${flat(paint, rect(x, ground - tall, wide, tall + 8, 5), path(`M${x - 5} ${ground - tall}L${x + wide / 2} ${ground - tall - 26}L${x + wide + 5} ${ground - tall}Z`, 4))}<g opacity=".85">${flat('#ffd98a', ...panes.filter((_, i) => i % 2 === 0))}</g>`;
  };
  // The field has to follow the houses to hide their feet. The houses end at 366 and the moon,
  // with its halo, stands at 0.74 of the width, so it stays clear of the roofs.
  return [
    sky.defs + field.defs,
    flat(sky.paint, rect(0, 0, width, ground)),
    `<g opacity=".35">${flat('#fff3cf', circle(width * 0.74, 170, 62))}</g>${flat('#fff3cf', circle(width * 0.74, 170, 44))}`,
    `<g opacity=".8">${twinkles([
      [60, 80, 6],
      [130, 160, 5],
      [210, 60, 7],
      [320, 60, 5],
      [40, 240, 5],
      [190, 250, 4],
    ])}</g>`,
    house(-10, 70, 150, '#5a4a94') +
      house(66, 54, 92, '#6a58a6') +
      house(128, 74, 190, '#54458c') +
      house(210, 58, 110, '#6a58a6') +
      house(276, 90, 168, '#5a4a94'),
    flat(
      field.paint,
      path(`M-10 ${ground + 4}C80 ${ground - 10} 260 ${ground - 8} ${width + 10} ${ground + 4}V${height}H-10Z`),
    ),
  ].join('');
}
