/* The pictures of the scope sniper's screens. Those that show a model are made in `art/photos/scope.ts`. */
import { colour } from '../kit/paint';
import { icon, sign } from '../kit/paintIcons';
import { bar, board, button, card, dot, pill, rays, track } from '../kit/paintParts';
import { at, circle, flat, line, path, polar, rimmed } from '../kit/paintToy';
import { BLUE, compose, deep, draw, GREEN, INK, ORANGE, type Pictures, PURPLE, RED, stretchable, YELLOW } from './draw';
import {
  badge,
  bubble,
  caption,
  checkBox,
  logo,
  menuButton,
  numbers,
  selection,
  shout,
  signButton,
  thing,
  titled,
  videoCaption,
  wordButton,
} from './pieces';

const TITLE = '神枪高手';
const ACCENT = colour('scope.edge');
const ON_SCREEN = '#1b6f78';
/** Half the width of a reticle. */
const MIDDLE = 140;
/** Around the lens; layouts fill the rest of the screen with it, at the same opacity of 0.82. */
const DARK = '#1d1838';

/** The reticle of each rifle's scope: large enough to leave a head free. */
const RETICLES = [
  centre('#ff3b5c', ring(32)),
  centre('#2fe07a', `M40 190L${MIDDLE} 100L240 190M40 232L110 190M240 232L170 190`),
  centre('#ffd23f', 'M44 92V44H92M188 44H236V92M236 188V236H188M92 236H44V188'),
  centre('#35d6ff', ring(84) + ring(112)),
  centre('#ff8a2b', burst(12, 84, 124)),
  centre('#c07bff', `M${MIDDLE} 22L258 ${MIDDLE}L${MIDDLE} 258L22 ${MIDDLE}Z`),
];

export const scope: Pictures = {
  'First/logo.png': compose(
    520,
    240,
    logo(520, 240, TITLE, [BLUE, RED, ORANGE, '#22a398']),
    icon('target', 470, 44, 76),
  ),
  'First/bar_bg.png': draw(track, 524, 46),
  'First/bar.png': draw(bar, 500, 34, ORANGE),
  'First/Font/font01.png': draw(numbers, 832, 84, '0123456789+-x', ORANGE),
  'First/Font/font02.png': draw(numbers, 832, 84, '0123456789+-x', RED),

  'UIRes/repeat/Image_repeat_04.png': draw(thing, 60, 60, 'coin'),
  'UIRes/repeat/board.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'UIRes/repeat/gold_bg.png': stretchable(draw(pill, 200, 54), 26, 27, 26, 27),
  'UIRes/repeat/close.png': draw(signButton, 70, 72, RED, 'close'),
  'UIRes/repeat/back.png': draw(signButton, 84, 86, BLUE, 'back'),
  'UIRes/repeat/red.png': compose(40, 40, dot(40)),
  'UIRes/repeat/light.png': compose(360, 360, rays(360)),
  'UIRes/repeat/ad.png': draw(thing, 54, 40, 'video'),
  'UIRes/repeat/check_box.png': draw(checkBox, 34, 34),
  'UIRes/repeat/check_mark.png': draw(thing, 34, 30, 'tick', 9),
  'UIRes/repeat/nothank.png': draw(caption, 210, 58, '不用了，谢谢', ON_SCREEN),

  // In the level
  'UIRes/game/Image_game_07.png': compose(
    360,
    170,
    icon('target', 70, 84, 130),
    at(110, 40, shout(250, 96, '完美爆头', RED)),
  ),
  'UIRes/game/btn_shop.png': draw(menuButton, 116, 122, BLUE, 'rifle', '枪械'),
  'UIRes/game/btn_task.png': draw(menuButton, 116, 122, GREEN, 'target', '任务'),
  'UIRes/game/btn_sign.png': draw(menuButton, 116, 122, PURPLE, 'calendar', '签到'),
  'UIRes/game/btn_ad.png': draw(menuButton, 116, 122, ORANGE, 'coin', '金币'),
  'UIRes/game/btn_set.png': draw(signButton, 84, 86, ACCENT, 'settings'),
  'UIRes/game/btn_pause.png': draw(signButton, 84, 86, ACCENT, 'pause'),
  'UIRes/game/btn_radar.png': draw(radar, 116, 122),
  'UIRes/game/fire.png': draw(trigger, 190, 196, false),
  'UIRes/game/fire_pressed.png': draw(trigger, 190, 196, true),
  'UIRes/game/bullet.png': draw(thing, 36, 62, 'bullet'),
  'UIRes/game/bullet_empty.png': compose(36, 62, `<g opacity=".35">${icon('bullet', 18, 31, 36, 62, 0)}</g>`),
  'UIRes/game/sight.png': draw(sight, 120, 120),
  'UIRes/game/scope.png': draw(lens, 720, 1000),
  ...Object.fromEntries(
    RETICLES.map((reticle, i) => [`UIRes/game/reticle${i}.png`, compose(2 * MIDDLE, 2 * MIDDLE, reticle)]),
  ),
  'UIRes/game/tip_bg.png': stretchable(draw(pill, 460, 74, INK, 0.65), 36, 37, 36, 37),
  'UIRes/game/tip_start.png': draw(caption, 420, 56, '点击屏幕开始', ON_SCREEN),
  'UIRes/game/tip_hold.png': draw(caption, 460, 56, '按住红钮，拖动瞄准', ON_SCREEN),
  'UIRes/game/tip_release.png': draw(caption, 460, 56, '拖动瞄准，松手射击', ON_SCREEN),
  'UIRes/game/hand.png': draw(thing, 120, 130, 'hand'),
  'UIRes/game/drag.png': draw(dragArrow, 250, 64),
  'UIRes/game/level_bg.png': draw(badge, 220, 64, ACCENT),

  // Chests, win
  'UIRes/box/title.png': draw(titled, 520, 140, ORANGE, '幸运宝箱'),
  'UIRes/box/cell.png': draw(card, 190, 190, '#a6dcd8', '#f2fffd', 30),
  'UIRes/box/cell_open.png': draw(card, 190, 190, YELLOW, '#fff3c9', 30),
  'UIRes/box/chest.png': draw(thing, 150, 140, 'chest'),
  'UIRes/box/chest_open.png': draw(thing, 150, 140, 'chestOpen'),
  'UIRes/box/ad_bg.png': stretchable(draw(pill, 120, 50, INK, 0.65), 24, 25, 24, 25),
  'UIRes/box/key.png': draw(thing, 60, 68, 'key'),
  'UIRes/box/key_empty.png': draw(thing, 60, 68, 'keyEmpty'),
  'UIRes/box/add.png': draw(wordButton, 330, 116, ORANGE, '补满钥匙', 'video'),
  'UIRes/box/add_text.png': draw(videoCaption, 240, 56, '补满钥匙', ON_SCREEN),
  'UIRes/box/check_text.png': draw(caption, 190, 34, '看视频补满钥匙', ON_SCREEN),
  'UIRes/box/leave.png': draw(caption, 150, 56, '离开', ON_SCREEN),
  'UIRes/box/tips.png': draw(caption, 320, 50, '选一个宝箱打开', ON_SCREEN),
  'UIRes/win/title.png': draw(titled, 600, 156, RED, '闯关成功'),

  // Rifles and their trial
  'UIRes/shop/title.png': draw(titled, 500, 134, ORANGE, '枪械库'),
  'UIRes/shop/item.png': draw(card, 210, 220, '#a6dcd8', '#f2fffd', 30),
  'UIRes/shop/select.png': draw(selection, 220, 230),
  'UIRes/shop/show.png': draw(card, 400, 280, '#a6dcd8', '#dff6f3', 34),
  'UIRes/shop/buy.png': draw(button, 170, 68, ORANGE),
  'UIRes/shop/add.png': draw(wordButton, 170, 68, GREEN, '领取', 'video'),
  'UIRes/shop/use.png': draw(wordButton, 170, 68, BLUE, '装备'),
  'UIRes/shop/used.png': draw(wordButton, 170, 68, BLUE, '使用中', undefined, 'grey'),
  'UIRes/shop/tips_title.png': draw(titled, 440, 124, ORANGE, '金币不足'),
  'UIRes/shop/tips_get.png': draw(wordButton, 320, 116, ORANGE, '免费领取', 'video'),
  'UIRes/push/title.png': draw(titled, 460, 126, ORANGE, '换枪试试'),
  'UIRes/push/check_text.png': draw(caption, 190, 34, '看视频试用这把', ON_SCREEN),
  'UIRes/push/try.png': draw(wordButton, 320, 116, ORANGE, '免费试用', 'video'),

  // Sign-in
  'UIRes/sign/title.png': draw(titled, 500, 134, ORANGE, '每日签到'),
  'UIRes/sign/item.png': draw(card, 190, 200, '#a6dcd8', '#f2fffd', 28),
  'UIRes/sign/item_today.png': draw(card, 190, 200, ORANGE, '#fff0bd', 28),
  'UIRes/sign/item7.png': draw(card, 400, 200, '#a6dcd8', '#f2fffd', 28),
  'UIRes/sign/item7_today.png': draw(card, 400, 200, ORANGE, '#fff0bd', 28),
  'UIRes/sign/gold1.png': draw(coinHeap, 150, 110, 2),
  'UIRes/sign/gold2.png': draw(coinHeap, 150, 110, 3),
  'UIRes/sign/gold3.png': draw(coinHeap, 220, 150, 4),
  'UIRes/sign/get.png': draw(thing, 90, 82, 'tick', 8),
  'UIRes/sign/double.png': draw(wordButton, 300, 112, GREEN, '双倍领取', 'video'),
  'UIRes/sign/btn.png': draw(wordButton, 300, 112, ORANGE, '普通领取'),

  // Tasks
  'UIRes/renwu/title.png': draw(titled, 500, 134, ORANGE, '悬赏任务'),
  'UIRes/renwu/Image_renwu_12.png': draw(thing, 76, 76, 'coin'),
  'UIRes/renwu/Image_renwu_13.png': draw(thing, 76, 76, 'target'),
  'UIRes/renwu/Image_renwu_14.png': draw(thing, 76, 76, 'bullet'),
  'UIRes/renwu/item.png': stretchable(draw(card, 600, 140, '#a6dcd8', '#f2fffd', 28), 34, 34, 38, 34),
  'UIRes/renwu/icon_bg.png': draw(card, 96, 96, '#a6dcd8', '#dff6f3', 24),
  'UIRes/renwu/bar_bg.png': draw(track, 260, 30),
  'UIRes/renwu/bar.png': draw(bar, 252, 22, GREEN),
  'UIRes/renwu/get.png': draw(wordButton, 150, 68, ORANGE, '领取'),
  'UIRes/renwu/add.png': draw(wordButton, 180, 68, GREEN, '立即完成', 'video'),
  'UIRes/renwu/done.png': draw(bubble, 120, 54, '已完成'),

  // Pause and settings
  'UIRes/set/title.png': draw(titled, 420, 120, ORANGE, '设置'),
  'UIRes/set/pause.png': draw(titled, 420, 120, ORANGE, '暂停'),
  'UIRes/set/continue.png': draw(wordButton, 300, 112, ORANGE, '继续游戏'),
  'UIRes/set/return.png': draw(wordButton, 300, 112, BLUE, '返回主页'),
  ...switches(),
};

/** To both sides. */
function dragArrow(width: number, height: number): string {
  const [y, tip] = [height / 2, 8];
  const [left, right] = [tip + 34, width - tip - 34];
  const upper = `M${tip} ${y}L${left} ${y - 24}V${y - 8}H${right}V${y - 24}`;
  const lower = `L${width - tip} ${y}L${right} ${y + 24}V${y + 8}H${left}V${y + 24}Z`;
  return rimmed(flat('#fff', path(upper + lower, 6)), 4, INK);
}

/** A switch's button; its mark lies over it while it is on. */
function switches(): Pictures {
  const looks = { music: '音乐', sound: '音效', vibration: '震动' } as const;
  const off = (width: number, height: number, shape: keyof typeof looks, text: string) =>
    button(width, height, ACCENT, 'grey', 0.7) +
    sign(shape, width / 2, height * 0.36, 72, deep('#b4adc8')) +
    at(8, height * 0.6, caption(width - 16, 38, text, deep('#b4adc8')));
  const on = (width: number, height: number, shape: keyof typeof looks, text: string) =>
    button(width, height, GREEN, 'normal', 0.7) +
    sign(shape, width / 2, height * 0.36, 72, deep(GREEN)) +
    at(8, height * 0.6, caption(width - 16, 38, text, deep(GREEN)));
  return Object.fromEntries(
    Object.entries(looks).flatMap(([shape, text]) => [
      [`UIRes/set/${shape}_off.png`, draw(off, 120, 128, shape as keyof typeof looks, text)],
      [`UIRes/set/${shape}_on.png`, draw(on, 120, 128, shape as keyof typeof looks, text)],
    ]),
  );
}

/** A pyramid of coins with so many in its lowest row. */
function coinHeap(width: number, height: number, rows: number): string {
  const size = Math.min(64, height / (1 + (rows - 1) * 0.48));
  const row = (count: number) =>
    Array.from({ length: count }, (_, i) =>
      icon(
        'coin',
        width / 2 + (i - (count - 1) / 2) * size * 0.72,
        height - size * (0.5 + (rows - count) * 0.48),
        size,
      ),
    );
  return Array.from({ length: rows }, (_, i) => row(i + 1).join('')).join('');
}

function radar(width: number, height: number): string {
  return [
    button(width, height, ACCENT, 'normal', 0.72),
    sign('radar', width / 2, height * 0.36, width * 0.6, deep(ACCENT)),
    at(width * 0.04, height * 0.62, caption(width * 0.92, height * 0.32, '雷达', deep(ACCENT))),
  ].join('');
}

function trigger(width: number, height: number, pressed: boolean): string {
  return (
    button(width, height, RED, pressed ? 'pressed' : 'normal', 1) +
    sign('aim', width / 2, height * 0.45 + (pressed ? 3 : 0), width * 0.74, deep(RED))
  );
}

/** The fine cross in the middle of the screen. */
function sight(width: number, height: number): string {
  const [x, y] = [width / 2, height / 2];
  const arms = line(
    `M${x} 12V${y - 16}M${x} ${y + 16}V${height - 12}M12 ${y}H${x - 16}M${x + 16} ${y}H${width - 12}`,
    5,
  );
  return rimmed(flat('#fff', arms) + flat(RED, circle(x, y, 5.5)), 1.6, INK);
}

/** The picture in the scope: as wide as the screen, and round above and below. The cross is in its middle. */
function lens(width: number, height: number): string {
  const [x, y, r] = [width / 2, height / 2, height / 2 - 50];
  const hole = `M0 0H${width}V${height}H0ZM${x} ${y - r}A${r} ${r} 0 1 0 ${x + 0.1} ${y - r}Z`;
  return [
    `<defs><radialGradient id="lens"><stop offset=".78" stop-color="#1a5f8a" stop-opacity="0"/><stop offset="1" stop-color="${DARK}" stop-opacity=".55"/></radialGradient></defs>`,
    flat('url(#lens)', circle(x, y, r)),
    `<g opacity=".82">${flat(DARK, path(hole))}</g>`,
    reticle(x, y, r),
    bezel(x, y, r),
  ].join('');
}

/** Thick posts that narrow to hairs with range dots, and leave the head in the middle free. */
function reticle(x: number, y: number, r: number): string {
  const dots = [2, 3, 4, 5].map((i) => circle(0, -i * r * 0.085, 4.5));
  const post = path(`M-6 ${-r}H6V${-r * 0.57}L0 ${-r * 0.52}L-6 ${-r * 0.57}Z`);
  const arms = (paint: string, hair: number) =>
    [0, 90, 180, 270].map((turn) => at(x, y, flat(paint, line(`M0 -30V${-r}`, hair), post, ...dots), 1, turn)).join('');
  return [`<g opacity=".45">${arms('#fff', 6)}</g>${arms('#1d1838', 2.6)}`].join('');
}

/** Lines around a dot on which the shot goes. */
function centre(paint: string, lines: string): string {
  const drawn = (stroke: string, width: number) =>
    `<path d="${lines}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  const dot = (radius: number) => circle(MIDDLE, MIDDLE, radius);
  return `<g opacity=".7">${drawn('#1d1838', 10)}</g>${drawn(paint, 6)}${flat('#fff', dot(7)) + flat(paint, dot(5))}`;
}

function ring(radius: number): string {
  return `M${MIDDLE - radius} ${MIDDLE}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`;
}

/** Strokes that point away from the middle. */
function burst(count: number, from: number, to: number): string {
  const end = (radius: number, i: number) => polar(MIDDLE, MIDDLE, radius, (360 / count) * (i + 0.5));
  return Array.from({ length: count }, (_, i) => `M${end(from, i)}L${end(to, i)}`).join('');
}

/** The metal ring around a lens of radius `r`, 48 wide, with a scale. */
export function bezel(x: number, y: number, r: number): string {
  const ring = (out: number, paint: string, stroke: number) =>
    `<circle cx="${x}" cy="${y}" r="${r + out}" fill="none" stroke="${paint}" stroke-width="${stroke}"/>`;
  const ticks = Array.from(
    { length: 120 },
    (_, i) => `M${polar(x, y, r + 15, i * 3)}L${polar(x, y, r + (i % 5 ? 23 : 32), i * 3)}`,
  );
  const shine = (from: number, to: number) =>
    line(`M${polar(x, y, r - 22, from)}A${r - 22} ${r - 22} 0 0 1 ${polar(x, y, r - 22, to)}`, 9);
  return [
    ring(23, '#0f0b22', 50) + ring(25, '#3d3a66', 34) + ring(41, '#5d5a94', 4) + ring(6, ACCENT, 7),
    flat('#c9cdf0', line(ticks.join(''), 2.4)),
    `<g opacity=".35">${flat('#fff', shine(-42, -18), shine(-14, -11))}</g>`,
  ].join('');
}
