/** The pictures of the scope sniper's screens. */
import { colour } from '../kit/paint';
import { icon, sign } from '../kit/paintIcons';
import { bar, board, button, card, dot, pill, plate, rays, track } from '../kit/paintParts';
import { at, circle, fade, flat, line, path, polar, rect, rimmed, tone } from '../kit/paintToy';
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
  YELLOW,
} from './draw';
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
  wordButton,
} from './pieces';

const TITLE = '神枪出击';
const ACCENT = colour('scope.edge');
const ON_SCREEN = '#1b6f78';
/** Around the lens; layouts fill the rest of the screen with it, at the same opacity of 0.82. */
const DARK = '#1d1838';

export const scope: Pictures = {
  'First/bg.png': backdrop(town, 720, 1680),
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
  'UIRes/repeat/check_text.png': draw(caption, 260, 34, '观看视频获得道具', ON_SCREEN),
  'UIRes/repeat/nothank.png': draw(caption, 210, 58, '不用了，谢谢', ON_SCREEN),
  'UIRes/repeat/mask.png': compose(16, 16, flat('#14203ac4', rect(0, 0, 16, 16))),

  // In the level
  'UIRes/game/Image_game_05.png': compose(62, 72, card(62, 72, '#fff', '#cfeff0', 16), icon('suspect', 31, 33, 54)),
  'UIRes/game/Image_game_06.png': compose(
    62,
    72,
    card(62, 72, '#fff', '#c9c6d6', 16),
    `<g opacity=".4">${icon('suspect', 31, 33, 54)}</g>`,
    icon('cross', 31, 34, 50),
  ),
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
  'UIRes/game/btn_radar.png': draw(signButton, 108, 112, ACCENT, 'radar'),
  'UIRes/game/fire.png': draw(trigger, 190, 196, false),
  'UIRes/game/fire_pressed.png': draw(trigger, 190, 196, true),
  'UIRes/game/bullet.png': draw(thing, 36, 62, 'bullet'),
  'UIRes/game/bullet_empty.png': compose(36, 62, `<g opacity=".35">${icon('bullet', 18, 31, 36, 62, 0)}</g>`),
  'UIRes/game/sight.png': draw(sight, 120, 120),
  'UIRes/game/scope.png': draw(lens, 720, 1000),
  'UIRes/game/tip_bg.png': stretchable(draw(pill, 460, 74, INK, 0.65), 36, 37, 36, 37),
  'UIRes/game/tip_start.png': draw(caption, 420, 56, '点击屏幕开始任务', ON_SCREEN),
  'UIRes/game/level_bg.png': draw(badge, 220, 64, ACCENT),

  // Chests, win
  'UIRes/box/title.png': draw(titled, 520, 140, ORANGE, '幸运宝箱'),
  'UIRes/box/cell.png': draw(card, 190, 190, '#a6dcd8', '#f2fffd', 30),
  'UIRes/box/cell_open.png': draw(card, 190, 190, YELLOW, '#fff3c9', 30),
  'UIRes/box/key.png': draw(thing, 60, 68, 'key'),
  'UIRes/box/key_empty.png': draw(thing, 60, 68, 'keyEmpty'),
  'UIRes/box/add.png': draw(wordButton, 330, 116, ORANGE, '再来三把', 'video'),
  'UIRes/box/leave.png': draw(caption, 150, 56, '离开', ON_SCREEN),
  'UIRes/box/tips.png': draw(caption, 320, 50, '选择宝箱打开', ON_SCREEN),
  'UIRes/win/title.png': draw(titled, 600, 156, RED, '任务完成'),

  // Rifles and their trial
  'UIRes/shop/title.png': draw(titled, 500, 134, ORANGE, '枪械库'),
  'UIRes/shop/item.png': draw(card, 210, 220, '#a6dcd8', '#f2fffd', 30),
  'UIRes/shop/select.png': draw(selection, 220, 230),
  'UIRes/shop/show.png': draw(card, 400, 280, '#a6dcd8', '#dff6f3', 34),
  'UIRes/shop/buy.png': draw(button, 170, 68, ORANGE),
  'UIRes/shop/add.png': draw(wordButton, 170, 68, GREEN, '获取', 'video'),
  'UIRes/shop/use.png': draw(wordButton, 170, 68, BLUE, '装备'),
  'UIRes/shop/used.png': draw(wordButton, 170, 68, BLUE, '使用中', undefined, 'grey'),
  'UIRes/shop/tips_title.png': draw(titled, 440, 124, ORANGE, '金币不足'),
  'UIRes/shop/tips_get.png': draw(wordButton, 320, 116, ORANGE, '免费获取', 'video'),
  'UIRes/push/title.png': draw(titled, 460, 126, ORANGE, '新枪试用'),
  'UIRes/push/try.png': draw(wordButton, 320, 116, ORANGE, '免费试用', 'video'),

  // Sign-in
  'UIRes/sign/title.png': draw(titled, 500, 134, ORANGE, '每日签到'),
  'UIRes/sign/item.png': draw(card, 190, 200, '#a6dcd8', '#f2fffd', 28),
  'UIRes/sign/item_today.png': draw(card, 190, 200, ORANGE, '#fff0bd', 28),
  'UIRes/sign/item7.png': draw(card, 400, 200, ORANGE, '#fff0bd', 28),
  'UIRes/sign/get.png': draw(thing, 90, 82, 'tick', 8),
  'UIRes/sign/btn.png': draw(wordButton, 300, 112, ORANGE, '签到领取'),

  // Tasks
  'UIRes/renwu/title.png': draw(titled, 500, 134, ORANGE, '每日任务'),
  'UIRes/renwu/Image_renwu_12.png': draw(thing, 76, 76, 'coin'),
  'UIRes/renwu/Image_renwu_13.png': draw(thing, 76, 76, 'target'),
  'UIRes/renwu/Image_renwu_14.png': draw(thing, 76, 76, 'bullet'),
  'UIRes/renwu/Image_renwu_15.png': draw(thing, 76, 76, 'suspect'),
  'UIRes/renwu/item.png': stretchable(draw(card, 600, 140, '#a6dcd8', '#f2fffd', 28), 34, 34, 38, 34),
  'UIRes/renwu/icon_bg.png': draw(card, 96, 96, '#a6dcd8', '#dff6f3', 24),
  'UIRes/renwu/bar_bg.png': draw(track, 260, 30),
  'UIRes/renwu/bar.png': draw(bar, 252, 22, GREEN),
  'UIRes/renwu/get.png': draw(wordButton, 150, 68, ORANGE, '领取'),
  'UIRes/renwu/add.png': draw(wordButton, 170, 68, GREEN, '双倍', 'video'),
  'UIRes/renwu/done.png': draw(bubble, 120, 54, '已完成'),

  // Pause and settings
  'UIRes/set/title.png': draw(titled, 420, 120, ORANGE, '设置'),
  'UIRes/set/pause.png': draw(titled, 420, 120, ORANGE, '暂停'),
  'UIRes/set/continue.png': draw(wordButton, 300, 112, ORANGE, '继续游戏'),
  'UIRes/set/return.png': draw(wordButton, 300, 112, BLUE, '返回主页'),
  ...switches(),
};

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

/** What the scope leaves to see: as wide as the screen, and round above and below. */
function lens(width: number, height: number): string {
  const [x, y, r] = [width / 2, height / 2, height / 2 - 30];
  const ring = (radius: number, paint: string, stroke: number) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${paint}" stroke-width="${stroke}"/>`;
  const hole = `M0 0H${width}V${height}H0ZM${x} ${y - r}A${r} ${r} 0 1 0 ${x + 0.1} ${y - r}Z`;
  const shine = (from: number, to: number) =>
    line(`M${polar(x, y, r + 16, from)}A${r + 16} ${r + 16} 0 0 1 ${polar(x, y, r + 16, to)}`, 5);
  const long = `M0 ${y}H${x - 46}M${x + 46} ${y}H${width}M${x} ${y - r}V${y - 46}M${x} ${y + 46}V${y + r}`;
  const marks = [-5, -4, -3, -2, 2, 3, 4, 5].map(
    (i) => `M${x + i * 58} ${y - 10}V${y + 10}M${x - 10} ${y + i * 58}H${x + 10}`,
  );
  const cross = (paint: string, stroke: number) => flat(paint, line(long + marks.join(''), stroke));
  return [
    `<defs><radialGradient id="lens"><stop offset=".82" stop-color="${DARK}" stop-opacity="0"/><stop offset="1" stop-color="${DARK}" stop-opacity=".6"/></radialGradient></defs>`,
    flat('url(#lens)', circle(x, y, r)),
    `<g opacity=".82">${flat(DARK, path(hole))}</g>`,
    ring(r + 11, tone(ACCENT, -0.12), 24) + ring(r + 13, ACCENT, 16) + ring(r, '#0f0b22', 6),
    `<g opacity=".75">${flat('#fff', shine(-26, 4), shine(9, 13))}</g>`,
    `<g opacity=".4">${cross('#fff', 8)}</g>${cross('#2c2450', 4)}`,
    flat('#fff', circle(x, y, 9)) + flat('#ff3b5c', circle(x, y, 6)),
  ].join('');
}

/** A sunny town seen from a roof. */
function town(width: number, height: number): string {
  const horizon = height * 0.56;
  const sky = fade('#3f9df7', '#8fd0ff', '#d5efff', '#fff3df');
  const house = (x: number, wide: number, tall: number, wall: string, roof: string) => {
    const panes = Array.from({ length: Math.floor(tall / 40) * 2 }, (_, i) =>
      rect(x + wide * (i % 2 ? 0.58 : 0.18), horizon - tall + 18 + Math.floor(i / 2) * 38, wide * 0.24, 20, 3),
    );
    return (
      flat(wall, rect(x, horizon - tall, wide, tall + 60, 4)) +
      flat('#9fd6f5', ...panes) +
      flat(roof, rect(x - 5, horizon - tall - 10, wide + 10, 15, 5))
    );
  };
  const cloud = (x: number, y: number, scale: number) =>
    at(x, y, flat('#fff', circle(-22, 0, 14), circle(0, -8, 20), circle(22, 0, 15), rect(-34, -2, 70, 16, 8)), scale);
  return [
    sky.defs,
    flat(sky.paint, rect(0, 0, width, horizon + 40)),
    `<g opacity=".95">${cloud(70, 150, 1.2)}${cloud(280, 100, 1)}${cloud(210, 230, 0.7)}</g>`,
    house(-20, 84, 150, '#ffd9b0', '#ff8a5c') +
      house(70, 64, 220, '#ffe9c9', '#2fb7a8') +
      house(140, 88, 130, '#ffc9c2', '#ff5a4f') +
      house(236, 60, 196, '#e3dcff', '#8f7bff') +
      house(302, 80, 150, '#ffe0a8', '#ff9d1f'),
    flat(
      '#8fd6a0',
      path(`M-10 ${horizon + 34}C90 ${horizon + 14} 270 ${horizon + 18} ${width + 10} ${horizon + 34}V${height}H-10Z`),
    ),
    flat(
      '#e9e4f5',
      path(`M${width * 0.36} ${horizon + 26}H${width * 0.62}L${width * 1.02} ${height}H${width * 0.04}Z`),
    ),
    icon('suspect', width * 0.44, horizon + 62, 44, 50, 0) + icon('suspect', width * 0.62, horizon + 112, 60, 68, 0),
    plate('#b9aee0', { x: -20, y: height - 150, width: width + 40, height: 200, radius: 20 }),
    plate('#d9d1f2', { x: -20, y: height - 158, width: width + 40, height: 40, radius: 12 }),
    icon('rifle', width * 0.5, height - 170, 190, 190, 0),
  ].join('');
}
