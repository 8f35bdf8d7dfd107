/* The pictures of the dress-up painting game's screens. Those that show its models come from `art/photos/dressup.ts`. */
import { colour } from '../kit/paint';
import { icon, sign, type Thing } from '../kit/paintIcons';
import { bar, board, button, card, inset, jelly, pill, plate, rays, track } from '../kit/paintParts';
import { at, circle, fade, flat, path, rect, rimmed, tone } from '../kit/paintToy';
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
  type Sketch,
  stretchable,
} from './draw';
import {
  badge,
  bubble,
  caption,
  checkBox,
  halo,
  logo,
  menuButton,
  shout,
  signButton,
  thing,
  titled,
  videoCaption,
  wordButton,
} from './pieces';

const TITLE = '彩绘衣橱';
const ACCENT = colour('dressup.accent');
const ON_SCREEN = '#a5447a';
/** Behind the names of promoted games. */
const GAME_COLOURS = [ACCENT, ORANGE, GREEN, BLUE, PURPLE, RED, '#22b3a6', '#e0a020', '#8f6bd8'];

/**
 * The entries are drawn while the module loads. They can use the helpers further down only because
 * those are function declarations; as constants they would not be ready yet. The colours above, on
 * the other hand, must stay above. Where two entries had the same path, the later one would win,
 * which also goes for the paths that `offer` spreads in. The numbers after a `stretchable` sketch
 * are the corner sizes from the top, right, bottom and left, and should be at least as large as
 * the rounded corners they protect.
 */
export const dressup: Pictures = {
  // Loading
  'load/loading-02.png': draw(track, 424, 46),
  'load/loading-03.png': stretchable(draw(bar, 400, 34, ACCENT), 0, 17, 0, 17),

  // Home screen
  'main/home-01.png': compose(
    430,
    190,
    logo(430, 190, TITLE, [ACCENT, PURPLE, '#22b3a6', ORANGE]),
    icon('bow', 40, 36, 64),
  ),
  'main/home-12.png': draw(thing, 52, 48, 'gem'),
  'main/home-30.png': draw(signButton, 46, 48, GREEN, 'plus'),
  'main/home-38.png': draw(swipeHint, 420, 62),
  'main/hand.png': draw(thing, 84, 90, 'hand'),
  'main/gold_bg.png': stretchable(draw(pill, 180, 50), 24, 25, 24, 25),
  'main/level_bg.png': stretchable(draw(badge, 220, 62, ACCENT), 24, 31, 32, 31),
  'main/btn_set.png': draw(signButton, 84, 86, PURPLE, 'settings'),
  'main/btn_shop.png': draw(menuButton, 108, 114, ORANGE, 'hanger', '商店'),
  'main/btn_sign.png': draw(menuButton, 108, 114, BLUE, 'calendar', '签到'),
  'main/btn_gift.png': draw(menuButton, 108, 114, RED, 'gift', '礼包'),
  'main/btn_color.png': draw(menuButton, 108, 114, GREEN, 'palette', '颜色'),
  'main/btn_pattern.png': draw(menuButton, 108, 114, PURPLE, 'cloth', '花纹'),
  'main/btn_jewelry.png': draw(menuButton, 108, 114, ACCENT, 'bow', '饰品'),
  'main/btn_start.png': draw(wordButton, 330, 130, ORANGE, '开始制作'),
  'main/btn_restart.png': draw(signButton, 84, 86, BLUE, 'restart'),
  'main/btn_next.png': draw(wordButton, 260, 104, GREEN, '下一步'),
  'main/think.png': draw(thought, 260, 280),
  'main/tip.png': draw(bubble, 250, 84, '我想穿这件'),
  'main/purpose.png': draw(card, 170, 190, ACCENT, '#fff5f9', 30),
  'main/4-02.png': draw(thing, 130, 128, 'starEmpty', 5),
  'main/4-03.png': draw(thing, 130, 128, 'star', 5),

  // Choosing and painting
  'main/game-27.png': draw(card, 142, 142, '#ffc2d9', '#ffeaf3', 30),
  'main/game-32.png': draw(card, 118, 101, '#ffc2d9', '#fff8fb', 24),
  'main/game-34.png': draw(thing, 46, 38, 'video'),
  'main/box_xz.png': stretchable(draw(chosen, 134, 113), 38, 38, 38, 38),
  'main/spot.png': draw(spot, 96, 96),
  'main/brush_bg.png': draw(track, 506, 40),
  'main/brush_bar.png': stretchable(draw(bar, 486, 28, GREEN), 0, 14, 0, 14),

  // Results
  'main/end-01.png': draw(titled, 560, 150, RED, ''),
  'main/end-02.png': draw(titled, 560, 150, '#7f8fd8', '再接再厉'),
  'main/end-06.png': draw(wordButton, 260, 104, GREEN, '分享'),
  'modify/over_bg.png': compose(360, 340, halo(360, 340), icon('cry', 180, 170, 190)),
  'modify/btn.png': draw(wordButton, 320, 112, ORANGE, '跳过本关', 'video'),
  'modify/over_btn_01.png': draw(wordButton, 320, 112, ORANGE, '五倍领取', 'video'),
  'modify/common_text_fangqi.png': draw(caption, 200, 56, '再试一次', ON_SCREEN),
  'modify/shop_btn_01.png': draw(wordButton, 320, 112, GREEN, '钻石+1000', 'video'),

  // Hidden outfit and photo
  'main/game-23.png': compose(640, 660, board(640, 660, ACCENT), at(70, 0, titled(500, 134, ORANGE, '神秘套装'))),
  'main/game-39.png': stretchable(draw(phone, 520, 912), 130, 0, 290, 0),
  'main/game-40.png': draw(signButton, 70, 72, RED, 'close'),
  'main/game-41.png': backdrop(dots, 720, 1680),
  'main/game-43.png': draw(bubble, 190, 84, ''),
  'main/game-45.png': draw(snapshot, 170, 200),
  'main/game-47.png': draw(thing, 110, 110, 'thumb'),
  'main/game-48.png': draw(shout, 300, 90, '今日穿搭', ACCENT),

  // Shop
  'main/shop-28.png': draw(tab, 170, 176, 'hanger', '定制'),
  'main/shop-30.png': draw(tab, 170, 176, 'bow', '饰品'),
  'main/shop-29.png': draw(tab, 170, 176, 'palette', '颜色'),
  'main/shop-26.png': draw(tab, 170, 176, 'cloth', '花纹'),
  'main/shop_15.png': draw(card, 300, 240, '#ffc2d9', '#fff8fb', 34),
  'main/shop_16.png': draw(card, 300, 240, ORANGE, '#fff0c4', 34),
  'main/shop_bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'main/shop_buy.png': draw(wordButton, 320, 112, ORANGE, ''),
  'common/shop_02.png': draw(board, 560, 640, ACCENT),
  'common/shop_03.png': draw(wordButton, 280, 112, ORANGE, '立即制作'),
  'common/shop_11.png': draw(signButton, 70, 72, RED, 'close'),

  // Sign-in
  'main/14-28.png': draw(titled, 560, 146, ORANGE, '每日签到'),
  'main/14-38.png': draw(board, 680, 700, ACCENT),
  'main/14-day.png': draw(card, 190, 190, '#ffc2d9', '#fff8fb', 28),
  'main/14-today.png': draw(card, 190, 190, ORANGE, '#fff0c4', 28),
  'main/14-day7.png': draw(card, 400, 190, ORANGE, '#fff0c4', 28),
  'main/14-daybg.png': stretchable(draw(badge, 130, 44, ACCENT), 16, 20, 24, 20),
  'main/14-47.png': draw(halo, 150, 150),
  'main/14-chest.png': draw(thing, 126, 116, 'chestOpen'),
  'main/14-33.png': compose(150, 150, rays(150, '#ffd65a')),
  'main/14-32.png': draw(thing, 96, 86, 'tick', 8),
  'main/14-35.png': draw(stamp, 300, 110, '今日已签到'),
  'modify2/sign/text_ptlingqu.png': draw(caption, 190, 54, '普通领取', ON_SCREEN),
  'modify2/sign/text_lingqu.png': draw(videoCaption, 220, 54, '五倍领取', ON_SCREEN),

  // Settings
  'main/8-02.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'main/9-01.png': draw(titled, 420, 120, ORANGE, '设置'),
  'main/7-04.png': draw(signButton, 70, 72, RED, 'close'),
  'main/8-09.png': compose(480, 4, plate('#f3d3e1', { x: 0, y: 0, width: 480, height: 4, radius: 2 })),
  'main/9-04.png': draw(toggle, 124, 60, true),
  'main/9-05.png': draw(toggle, 124, 60, false),
  'main/set_sound.png': draw(signButton, 60, 62, ACCENT, 'sound'),
  'main/set_music.png': draw(signButton, 60, 62, ACCENT, 'music'),
  'main/set_shake.png': draw(signButton, 60, 62, ACCENT, 'vibration'),

  // Diamonds for a video, trial before a level
  ...offer('modify2/get', { box: [458, 319], banner: 'banner_zuanshihuoqu', title: '免费钻石' }),
  'modify2/get/icon.png': draw(thing, 130, 120, 'gem', 5),
  'modify2/get/frame_ox.png': draw(checkBox, 31, 31),
  'modify2/get/frame.png': draw(thing, 31, 28, 'tick', 9),
  'modify2/get/text.png': draw(caption, 112, 34, '不看视频', ON_SCREEN),
  'modify2/get/btn_shuangbeilingqu.png': draw(wordButton, 300, 108, ORANGE, '看视频领取', 'video'),
  'modify2/get/text_lingqu.png': draw(videoCaption, 130, 50, '领取', '#5b4a86'),
  ...offer('modify2/gift', { box: [600, 620], banner: 'banner', title: '免费试做' }),
  'modify2/gift/box_small.png': draw(card, 300, 280, '#ffc2d9', '#fff8fb', 34),
  'modify2/gift/btn_free.png': draw(wordButton, 320, 112, ORANGE, '免费试做', 'video'),
  'modify2/gift/text_use.png': draw(videoCaption, 130, 50, '试做', '#5b4a86'),

  // Screens that other hosts open
  'main/end-05.png': draw(wordButton, 320, 112, ORANGE, '跳过本关', 'video'),
  'main/end-28.png': draw(wordButton, 320, 112, ORANGE, '双倍领取', 'video'),
  'main/game-17.png': backdrop(dots, 720, 1680),
  'main/game-53.png': draw(thing, 90, 90, 'bow'),
  'main/game-55.png': draw(signButton, 84, 86, BLUE, 'next'),
  'main/game-56.png': draw(signButton, 84, 86, BLUE, 'previous'),
  'main/game-57.png': draw(thing, 90, 90, 'star'),
  'main/game-58.png': draw(wordButton, 320, 112, ORANGE, '免费领取', 'video'),
  'main/game-60.png': draw(titled, 500, 134, RED, '每日礼包'),
  'main/game-62.png': draw(stamp, 230, 100, '已领取'),
  'main/game-63.png': draw(thing, 70, 64, 'tick', 8),
  'main/game-64.png': draw(thing, 90, 90, 'heart'),
  'main/tips-27.png': compose(360, 360, rays(360, '#fff3b0', 8)),
  'main/icon-hot.png': draw(bubble, 70, 46, '热'),
  'main/icon-new.png': draw(bubble, 70, 46, '新'),
  'adwardbox/closed.png': draw(thing, 260, 240, 'chest', 4),
  'adwardbox/tip.png': draw(bubble, 250, 84, '狂点宝箱'),
  'adwardbox/11-25.png': draw(thing, 260, 240, 'chestOpen', 4),
  'adwardbox/11-26.png': draw(thing, 130, 130, 'hand'),
  'adwardbox/11-30.png': compose(130, 130, icon('hand', 62, 72, 112)),
  'common/2-10.png': draw(wordButton, 320, 112, ORANGE, '免费试做', 'video'),
  'common/2-11.png': draw(tickLine, 280, 40, true, '看视频免费试做'),
  'common/2-12.png': draw(tickLine, 280, 40, false, '看视频免费试做'),
  'common/2-13.png': draw(tickLine, 280, 40, true, '不看视频'),
  'common/2-14.png': draw(tickLine, 280, 40, false, '不看视频'),
  'common/2-19.png': draw(videoCaption, 130, 50, '试做', '#5b4a86'),
  'common/2-20.png': draw(caption, 210, 58, '不用了，谢谢', '#5b4a86'),
  'common/tips-01.png': compose(16, 16, flat('#1d1440c4', rect(0, 0, 16, 16))),
  'common/tips-40.png': draw(videoCaption, 130, 50, '试做', '#5b4a86'),
  'common/tips-62.png': draw(wordButton, 260, 96, BLUE, '查看广告'),
  'common/tips-63.png': draw(signButton, 64, 66, RED, 'close'),
  'common/tt-08.png': draw(titled, 460, 126, RED, '疯狂点击'),
  'common/tt-09.png': draw(wordButton, 300, 112, ORANGE, '点我点我'),
  'common/tt-10.png': draw(wordButton, 300, 112, GREEN, '确定'),
  'common/tt-11.png': draw(tickLine, 280, 40, false, '看视频领100钻石'),
  'common/tt-12.png': draw(tickLine, 280, 40, true, '看视频领100钻石'),
  'oppopics/10-40.png': draw(wordButton, 300, 108, ORANGE, ''),
  'oppopics/12-01.png': draw(board, 640, 460, BLUE),
  'oppopics/12-02.png': draw(signButton, 48, 50, '#8d86a8', 'close'),
  'oppopics/tips-02.png': draw(titled, 460, 126, RED, '解锁新款'),
  'oppopics/tips-38.png': draw(thing, 90, 90, 'star'),
  'oppopics/tips-39.png': draw(thing, 90, 90, 'bow'),
  'vvpics/vivo_01.png': draw(board, 712, 527, BLUE),
  'vvpics/vivo_02.png': compose(
    60,
    26,
    plate(INK, { x: 0, y: 0, width: 60, height: 26, radius: 6 }, 0.6),
    caption(60, 26, '广告', INK),
  ),
  'vvpics/vivo_03.png': draw(signButton, 40, 40, '#8d86a8', 'close'),
  'vvpics/vivo_04.png': draw(wordButton, 344, 174, ORANGE, '查看广告'),
  'vvpics/vivo_05.png': draw(wordButton, 344, 174, BLUE, '跳过广告'),

  // Promoted games
  'ad/more.png': draw(titled, 500, 134, PURPLE, '更多游戏'),
  'ad/like.png': draw(titled, 400, 108, RED, '大家都在玩'),
  'main/tag.png': states(70, 46, bubble(70, 46, '热'), bubble(70, 46, '新')),
  'ad/title.png': states(180, 44, ...GAME_COLOURS.map((paint) => badge(180, 44, paint))),
  'ad/handle.png': states(56, 120, handle(56, 120, 'next'), handle(56, 120, 'previous')),
  'ad/games.png': draw(menuButton, 108, 114, GREEN, 'star', '更多游戏'),
  'ad/back.png': draw(signButton, 84, 86, BLUE, 'back'),

  // Energy box
  'ad/energy.png': draw(thing, 190, 220, 'energy', 5),
  'ad/energy_bg.png': upright(96, 420, track),
  'ad/energy_bar.png': upright(70, 392, bar, ORANGE),
};

/** The states of a picture that changes, one below the other. */
function states(width: number, height: number, ...drawings: string[]): Sketch {
  // Width and height are those of a single state, and every drawing must be made for that size.
  // The sketch grows with their number: nine badges of 44 make a picture 396 high, in which the
  // third begins at 88. The order of the arguments is the order of the states, so a change to the
  // order of `GAME_COLOURS` also moves the colours in the title picture.
  return compose(width, height * drawings.length, ...drawings.map((drawing, i) => at(0, i * height, drawing)));
}

/** A lying part of the kit, set up on its end: its left end is at the bottom. */
function upright<Look extends unknown[]>(
  width: number,
  height: number,
  part: (width: number, height: number, ...look: Look) => string,
  ...look: Look
): Sketch {
  // The part is drawn with the two sizes swapped, then turned by -90 degrees about its origin,
  // which is moved to the lower left corner. For 96 by 420 the part is 420 long and 96 high: its
  // upper right corner (420, 0) lands at (0, 0), and its lower left corner (0, 96) at (96, 420),
  // so it fills the picture exactly.
  return compose(width, height, at(0, height, part(height, width, ...look), 1, -90));
}

/** The tab at the side of a panel that slides in and out. */
function handle(width: number, height: number, direction: 'next' | 'previous'): string {
  // The arrow takes a darker shade of the button's own colour to stand out from it. It sits a
  // little above the middle: in a handle of 56 by 120 its centre is at (28, 55.2).
  return (
    button(width, height, ACCENT, 'normal', 0.7) + sign(direction, width / 2, height * 0.46, width * 0.8, deep(ACCENT))
  );
}

/**
 * The pictures that two pop-ups have in common, under their own folders. Only the size of the box,
 * the file name of the banner and its title differ; the banner's size and the line for declining
 * are fixed. For `modify2/gift` the paths end in `box.png`, `banner.png` and `thx.png`. The result
 * is meant to be spread into the larger record.
 */
function offer(folder: string, look: { box: [number, number]; banner: string; title: string }): Pictures {
  return {
    [`${folder}/box.png`]: draw(board, ...look.box, ACCENT),
    [`${folder}/${look.banner}.png`]: draw(titled, 420, 120, ORANGE, look.title),
    [`${folder}/thx.png`]: draw(caption, 210, 58, '不用了，谢谢', '#5b4a86'),
  };
}

/** Low, so that it fits between her shoes and the start button; without the hand, which sweeps over it. */
function swipeHint(width: number, height: number): string {
  const middle = height / 2;
  // `x` is the tip, and `direction` tells on which side of it the base lies: 1 puts the base 28 to
  // the right, so the arrow points left, and -1 mirrors that. The base is 40 high around the
  // middle line.
  const head = (x: number, direction: number) => path(`M${x} ${middle}l${direction * 28} -20v40Z`, 6);
  const shaft = (x: number) => rect(x, middle - 7, 42, 14, 7);
  // Each shaft runs 6 into its head, so that no gap shows between them. At a width of 420 the left
  // tip is at 14, its base at 42 and its shaft from 36 to 78; on the right the shaft runs from 342
  // to 384 and the tip is at 406.
  const arrows = flat('#fff', head(14, 1), shaft(36), head(width - 14, -1), shaft(width - 78));
  // The caption gets what the arrows leave free: from 84 to 336 at a width of 420, 6 away from
  // either shaft. A longer shaft needs a change of both 84 and 168, which is twice that margin.
  return rimmed(arrows, 4, ACCENT) + at(84, 4, caption(width - 168, height - 8, '滑动换发型', ON_SCREEN));
}

/** Lies behind a chosen tile, and frames it. */
function chosen(width: number, height: number): string {
  // Hides the imported `plate` within this function. The radius shrinks with the inset, 30 outside
  // and 28 at an inset of 2, so that both outlines run parallel round the corners. The picture is
  // stretched with corners of 38, which hold the whole curve.
  const plate = (inset: number, paint: string) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="${30 - inset}" fill="${paint}"/>`;
  // The orange lies over the white and leaves a white rim of 2. Both are filled right through,
  // since the tile in front covers the middle.
  return plate(0, '#fff') + plate(2, ORANGE);
}

/** Shows where a tool paints, on cloth of any colour. */
function spot(width: number, height: number): string {
  // The radius comes from the width alone, so the picture should be at least as high as it is
  // wide. At 96 it is 41, and the wider stroke reaches out to 44.5, still inside the edge at 48.
  const ring = (paint: string, stroke: number) =>
    `<circle cx="${width / 2}" cy="${height / 2}" r="${width / 2 - 7}" fill="none" stroke="${paint}" stroke-width="${stroke}"/>`;
  // The white ring has to come second. It covers the middle 4 of the dark 7 and leaves 1.5 dark on
  // either side, so one of the two colours stands out on light cloth and on dark.
  return ring('#5b3a7a', 7) + ring('#fff', 4);
}

/**
 * The sizes are not used: the circles are placed for a picture of 260 by 280, and asking for
 * another size would crop the cloud or leave space around it, not scale it. The parameters are
 * there to match what `draw` calls.
 */
function thought(_width: number, _height: number): string {
  // Centre and radius of each puff. The large one in the middle closes the gap between the four
  // around it. Together with the two small circles that trail off to the lower left, they span 16
  // to 246 across and 22 to 268.5 down, which leaves room for the rim of 5.
  const puff = [
    [78, 92, 62],
    [180, 88, 66],
    [70, 160, 54],
    [186, 164, 58],
    [130, 128, 86],
  ].map(([x, y, r]) => circle(x, y, r));
  return rimmed(flat('#fff', ...puff, circle(74, 236, 15), circle(44, 260, 8.5)), 5, ACCENT);
}

/** A photo's frame: a phone whose glass, 444 by 558 at (38, 92), shows a post that everybody likes. */
function phone(width: number, height: number): string {
  // The box ends 12 above the lower edge of the picture, and the darker copy behind it is 6
  // higher, so its lower end shows as the thickness of the phone without being cut off.
  const box = { x: 6, y: 4, width: width - 12, height: height - 16, radius: 62 };
  // Whatever is laid behind or over this picture relies on these numbers. The picture is stretched
  // only between 130 from the top and 290 from the bottom, that is from 92 + 38 to 622 at a height
  // of 912. That band lies within the glass, which ends at 650, so the heart at 714 keeps its
  // shape. Moving the glass or the heart means checking the corners given in the record.
  const glass = { x: 38, y: 92, width: width - 76, height: 558, radius: 4 };
  // The paint refers to the gradient in `defs`, so both have to be in the same drawing.
  const paper = fade('#fff6fa', '#ffe3ee');
  return [
    paper.defs,
    plate(tone(ACCENT, -0.12), { ...box, height: box.height + 6 }),
    plate('#fff', box),
    jelly(inset(box, 7), ACCENT),
    plate('#fff', { x: 26, y: 80, width: width - 52, height: height - 216, radius: 22 }),
    plate(paper.paint, glass),
    plate('#ffffff', { x: width / 2 - 50, y: 46, width: 100, height: 12, radius: 6 }, 0.8),
    icon('heart', 82, 714, 70),
  ].join('');
}

function dots(width: number, height: number): string {
  const ground = fade('#ffc3da', '#ffe6ef');
  // Fifteen rows of eight, every other row shifted by half a step: dot 9 is the second of the
  // second row, at (72, 78). The last row is at 832 and shifted dots reach 360, just enough for
  // the 360 by 840 that `backdrop` asks for when the screen is 720 by 1680. A larger ground needs
  // more dots.
  const all = Array.from({ length: 120 }, (_, i) =>
    circle((i % 8) * 48 + (Math.floor(i / 8) % 2) * 24, Math.floor(i / 8) * 58 + 20, 9),
  );
  return `${ground.defs}${flat(ground.paint, rect(0, 0, width, height))}<g opacity=".4">${flat('#fff', ...all)}</g>`;
}

function snapshot(width: number, height: number): string {
  // The paper ends 12 above the lower edge. At 170 by 200 it spans 8 to 188 down, and the pink
  // picture 20 to 148, which leaves a margin of 12 at the sides and 40 below, as on an instant
  // photo. The dress at 0.42 of the height, 84, is then in the middle of the pink.
  const box = { x: 8, y: 8, width: width - 16, height: height - 20, radius: 10 };
  return (
    rimmed(plate('#fff', box), 2, '#f0dbe5') +
    plate('#ffd0e0', { x: 20, y: 20, width: width - 40, height: height - 72, radius: 6 }) +
    icon('dress', width / 2, height * 0.42, 96)
  );
}

/** Both states of a shop tab, the chosen one below. */
function tab(width: number, height: number, what: Thing, text: string): string {
  // The given height covers both states, so a tab of 176 is drawn as two buttons of 88.
  const half = height / 2;
  // Icon and caption are placed by the height of one state, and the caption takes the rest of the
  // width. For 170 by 88 the icon is centred at 48.4 with a size of about 58, and the caption runs
  // from 81 to 156, 14 before the right edge. A tab much narrower for its height would leave no
  // room for the text.
  const state = (paint: string) =>
    button(width, half, paint, 'normal', 0.7) +
    icon(what, half * 0.55, half * 0.45, half * 0.66) +
    at(half * 0.92, half * 0.16, caption(width - half * 0.92 - 14, half * 0.56, text, deep(paint)));
  return state('#c9a3e8') + at(0, half, state(ORANGE));
}

function stamp(width: number, height: number, text: string): string {
  // The wide margin above and below is for the tilt. At 300 by 110 the ends of the frame move by
  // about 14 when it turns by 6 degrees, and with its stroke it reaches about 50 from the centre,
  // within the 55 there are.
  const frame = `<rect x="14" y="22" width="${width - 28}" height="${height - 44}" rx="14" fill="#fff" fill-opacity=".85" stroke="${RED}" stroke-width="6"/>`;
  // The size of 38 is fixed and not fitted to the width, so texts must be short: five characters
  // take about 190 of a frame 272 wide. The 14 moves the baseline down, so that the letters look
  // centred. The text becomes markup as it is, and must hold no `<` or `&`.
  const word = `<text x="${width / 2}" y="${height / 2 + 14}" font-family="Noto Sans SC" font-weight="900" font-size="38" text-anchor="middle" fill="${RED}">${text}</text>`;
  return `<g transform="rotate(-6 ${width / 2} ${height / 2})">${frame}${word}</g>`;
}

function toggle(width: number, height: number, on: boolean): string {
  const size = height - 2;
  // Hides the imported `button` here. The track is 6 lower than the picture, because the knob
  // stands out above and below it.
  const button: Sketch = draw(track, width, height - 6, on ? GREEN : '#b9b0d6');
  // At 124 by 60 the knob is 54 wide and lies at 1 when off and at 69 when on, which leaves 1 free
  // at either end. Its radius of 27 makes it a full circle, and its shadow, 3 higher, ends at 57.
  const knob = { x: on ? width - size + 3 : 1, y: 0, width: size - 4, height: size - 4, radius: size / 2 - 2 };
  return (
    at(0, 1, button.drawing) +
    plate('#bfb3e2', { ...knob, height: knob.height + 3 }) +
    plate('#fff', knob) +
    flat(on ? GREEN : '#b9b0d6', circle(knob.x + knob.width / 2, knob.height / 2, 8))
  );
}

/** A check box and what its tick says, in the middle. */
function tickLine(width: number, height: number, on: boolean, text: string): string {
  // The tick is drawn over the box and is larger than it, 40 against 34 in a line of 40, so it
  // sticks out. It plays no part in the layout, so the box and text stay in place when the state
  // changes.
  const mark = on ? icon('tick', height / 2, height / 2, height, height, 8) : '';
  // Estimates the text at 0.8 of the height for each character, digits included, and limits it to
  // what the box leaves free. In 280 by 40, four characters give 128 and the whole line moves in
  // by 53; nine would need 288, so they get 234 and the line starts at 0.
  const line = Math.min(width - height - 6, text.length * height * 0.8);
  return at(
    (width - height - 6 - line) / 2,
    0,
    at(2, 3, checkBox(height - 6, height - 6)) + mark + at(height + 4, 0, caption(line, height, text, ON_SCREEN)),
  );
}
