/* The pictures of the game SDK's own views, the same in all five games. */
import { icon, sign } from '../kit/paintIcons';
import { board, button, card, inset, jelly, plate, shadow, spark, twinkles } from '../kit/paintParts';
import { at, circle, fade, flat, line, path, rect, rimmed } from '../kit/paintToy';
import { words } from '../kit/paintWords';
import { dial } from './dial';
import {
  BLUE,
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
  YELLOW,
} from './draw';
import { badge, caption, checkBox, signButton, thing, titled, videoCaption, wordButton } from './pieces';

/**
 * The ground of the agree button and of the ad board's head. The table below reads it while the
 * module loads, so it has to be declared above it.
 */
const ACTION = '#3a48c6';
/**
 * The outline of the small captions that promise a reward for watching a video.
 */
const BROWN = '#9a502b';
/** The outline of words that are a button by themselves. */
const LINK = '#5b4a86';

/**
 * Shared by the dial and the straight strip, so a change of order or colour here moves both
 * pictures together. The bands tile the half turn from -90 to 90 in steps of 45: the third, with i
 * = 2, runs from 0 to 45 and reads x4. The strip ignores the angles and goes by position.
 */
const FOUR_BANDS = [BLUE, GREEN, PURPLE, RED].map((colour, i) => ({
  from: i * 45 - 90,
  to: i * 45 - 45,
  text: `x${i + 2}`,
  colour,
}));

/**
 * Each key is the path of a picture, and each value says how to make it. A function given to draw
 * takes width and height first, then the extra arguments in the order they stand here; compose
 * gets finished markup instead. The drawing functions can stand below the table because function
 * declarations are hoisted, but constants such as FOUR_BANDS cannot. In an object literal a later
 * key replaces an equal earlier one, so the spread groups must not share paths with the single
 * entries.
 */
export const sdk: Pictures = {
  'sdkRes/privacy/privacyPanel/mengban.png': draw(veil, 32, 32),
  'sdkRes/privacy/privacyPanel/bg.png': draw(notice, 590, 420, 4), // its text takes nearly the whole width
  'sdkRes/privacy/privacyPanel/box.png': stretchable(draw(plainFrame, 48, 48), 14, 7, 9, 14),
  'sdkRes/privacy/privacyPanel/btn_agree.png': draw(plainButton, 240, 86, ACTION, '#fff', '同意'),
  'sdkRes/privacy/privacyPanel/btn_disagree.png': draw(plainButton, 240, 86, '#e9e8f2', '#5b5472', '不同意'),
  'sdkRes/privacy/xy/ysxy.png': draw(document, 64, 70, ['隐私', '政策'], BLUE),
  'sdkRes/privacy/xy/yhxy.png': draw(document, 64, 70, ['用户', '协议'], PURPLE),
  ...ages({ 3: GREEN, 7: GREEN, 8: '#2fb6c9', 12: BLUE, 16: ORANGE, 18: RED }),

  'sdkRes/sdk/icon_home.png': draw(signButton, 90, 90, BLUE, 'home'),
  'sdkRes/sdk/cir_1.png': draw(tick, 34, 34),
  'sdkRes/sdk/cir_2.png': draw(checkBox, 34, 34, 1),
  'sdkRes/sdk/videoAd.png': compose(54, 40, icon('video', 27, 20, 54, 40)),
  'sdkRes/sdk/ad2.png': compose(54, 40, icon('film', 27, 20, 54, 40)),
  'sdkRes/sdk/video.png': compose(27, 29, icon('video', 13.5, 14.5, 27, 29)),
  'sdkRes/sdk/set_up.png': draw(signButton, 120, 120, PURPLE, 'settings'),
  'sdkRes/sdk/shortcut.png': draw(homeScreen, 127, 124),
  'sdkRes/sdk/heartBg.png': compose(
    52,
    50,
    flat('#ff8aa8', path('M26 44C10 33 5 26 5 17C5 4 21 3 26 14C31 3 47 4 47 17C47 26 42 33 26 44Z')),
  ),
  'sdkRes/sdk/heart.png': draw(thing, 52, 50, 'heart'),
  'sdkRes/sdk/figer.png': draw(thing, 70, 70, 'hand'),
  'sdkRes/sdk/luping_start0.png': draw(recorder, 84, 84, INK, '#fff', false),
  'sdkRes/sdk/luping_start1.png': draw(recorder, 84, 84, '#ffffff', INK, false),
  'sdkRes/sdk/luping_stop0.png': draw(recorder, 84, 84, INK, '#fff', true),
  'sdkRes/sdk/luping_stop1.png': draw(recorder, 84, 84, '#ffffff', INK, true),
  'sdkRes/sdk/luping_rec.png': compose(
    64,
    22,
    plate(INK, { x: 0, y: 0, width: 64, height: 22, radius: 11 }, 0.7),
    flat('#ff4059', circle(13, 11, 5)),
    at(22, 0, caption(36, 22, 'REC', INK)),
  ),

  'sdkRes/sdk/endWheel/icon_zhuanpan.png': compose(316, 184, dial(158, 159, 147, FOUR_BANDS)),
  'sdkRes/sdk/endWheel/icon_zhizhen.png': compose(46, 46, icon('hub', 23, 23, 45)),
  'sdkRes/sdk/endWheel/icon_zhizhen2.png': compose(34, 132, rimmed(flat(INK, path('M17 8L25 92H9Z', 4)), 3.5)),
  'sdkRes/sdk/endWheel/video.png': compose(40, 32, icon('video', 20, 16, 40, 32)),
  'sdkRes/sdk/endWheel/btn_duobeilingqu.png': compose(
    244,
    100,
    at(0, 6, button(244, 94, ORANGE)),
    at(76, 21, caption(144, 54, '多倍领取', deep(ORANGE))),
  ),
  'sdkRes/sdk/endWheel/text_lingqu.png': draw(videoCaption, 150, 44, '领取', LINK),
  'sdkRes/sdk/endWheel/text_putonglingqu.png': draw(caption, 150, 44, '普通领取', LINK),
  'sdkRes/sdk/endWheel/frame_box.png': draw(checkBox, 24, 24, 0.35),
  'sdkRes/sdk/endWheel/frame.png': draw(tick, 20, 18),
  'sdkRes/sdk/endWheel/text_fuxuankuang.png': draw(caption, 158, 22, '看视频可得多倍奖励', BROWN),

  'sdkRes/sdk/endRectangles/icon_tiao.png': draw(bands, 295, 52),
  'sdkRes/sdk/endRectangles/icon_zb.png': compose(
    34,
    92,
    rimmed(flat(INK, path('M8 7H26L17 22Z', 5), path('M17 65L26 80H8Z', 5)), 3),
  ),
  'sdkRes/sdk/endRectangles/btn_fxk_1.png': draw(checkBox, 21, 21, 0.35),
  'sdkRes/sdk/endRectangles/btn_fxk_2.png': draw(tick, 19, 17),
  'sdkRes/sdk/endRectangles/text_gxk_1.png': draw(caption, 174, 21, '看视频可得多倍奖励', BROWN),
  'sdkRes/sdk/endRectangles/text_gxk_2.png': draw(videoCaption, 150, 44, '领取', LINK),
  'sdkRes/sdk/endRectangles/text_gxk_3.png': draw(caption, 150, 44, '普通领取', LINK),
  'sdkRes/sdk/endRectangles/btn_green.png': draw(button, 262, 92, GREEN),
  'sdkRes/sdk/endRectangles/video.png': compose(40, 32, icon('video', 20, 16, 40, 32)),
  'sdkRes/sdk/endRectangles/text_claimxn.png': draw(caption, 170, 54, '多倍领取', deep(GREEN)),

  'sdkRes/fastModule/fastCheckBox/btn_fxk_1.png': draw(checkBox, 24, 24, 0.35),
  'sdkRes/fastModule/fastCheckBox/btn_fxk_2.png': draw(tick, 20, 18),
  'sdkRes/fastModule/fastCheckBox/text_fxk_1_sy.png': draw(caption, 157, 22, '观看视频获得道具', BROWN),
  'sdkRes/fastModule/fastCheckBox/text_fxk_2_nhk.png': draw(caption, 190, 44, '不用了，谢谢', LINK),
  'sdkRes/fastModule/fastCheckBox/text_fxk_3_sy.png': draw(videoCaption, 190, 44, '立即试用', LINK),

  'sdkRes/sdk/gridChest/bg_1.png': draw(hall, 750, 1334),
  'sdkRes/sdk/gridChest/bg_2.png': compose(750, 900, at(10, 90, board(730, 780, PURPLE))),
  'sdkRes/sdk/gridChest/title.png': compose(750, 170, at(95, 16, titled(560, 144, RED, '幸运宝箱'))),
  'sdkRes/sdk/gridChest/shadow.png': compose(
    150,
    44,
    `<ellipse cx="75" cy="22" rx="64" ry="13" fill="${INK}" opacity=".3" style="filter:blur(4px)"/>`,
  ),
  'sdkRes/sdk/gridChest/cir.png': draw(prizeDisc, 222, 224),
  'sdkRes/sdk/gridChest/btn.png': draw(button, 296, 125, ORANGE),
  'sdkRes/sdk/gridChest/box.png': draw(badge, 196, 56, PURPLE),

  'sdkRes/sdk/Shortcut/reward_box.png': stretchable(draw(board, 120, 130, YELLOW, 30), 34, 44, 30, 44),
  'sdkRes/sdk/Shortcut/reward_box2.png': draw(badge, 400, 52, PURPLE),
  ...steps(['1', '2', '3']),
  'sdkRes/sdk/Shortcut/list_3.png': draw(stepCard, 484, 155, ''),
  'sdkRes/sdk/Shortcut/hand.png': draw(thing, 70, 70, 'hand'),
  'sdkRes/sdk/Shortcut/punct.png': draw(thing, 30, 30, 'star'),
  'sdkRes/sdk/Shortcut/gold.png': draw(thing, 90, 90, 'coin'),
  'sdkRes/sdk/Shortcut/btn_close.png': draw(signButton, 64, 66, RED, 'close'),
  'sdkRes/sdk/Shortcut/btn_sidebar.png': draw(wordButton, 290, 96, BLUE, '进入侧边栏'),
  'sdkRes/sdk/Shortcut/btn_ok.png': draw(wordButton, 290, 96, ORANGE, '知道了'),
  'sdkRes/sdk/Shortcut/btn_claim.png': draw(wordButton, 290, 96, GREEN, '领取奖励'),
  'sdkRes/sdk/Shortcut/btn_claimx2.png': draw(wordButton, 290, 96, ORANGE, '领取 x', 'video'),
  'sdkRes/sdk/Shortcut/sliderIcon1.png': compose(
    100,
    100,
    icon('gift', 50, 42, 84),
    at(4, 66, caption(92, 32, '入口奖励', deep(RED))),
  ),
  'sdkRes/sdk/Shortcut/sliderIcon2.png': compose(
    100,
    100,
    icon('phone', 50, 42, 84),
    at(4, 66, caption(92, 32, '快速进入', deep(BLUE))),
  ),
  'sdkRes/sdk/Shortcut/title1.png': compose(309, 94, titled(309, 90, RED, '入口有礼')),
  'sdkRes/sdk/Shortcut/title2.png': compose(309, 94, titled(309, 90, RED, '快速进入')),
  ...digits(),
  ...Object.fromEntries(['tt', 'kuaishou', 'bilibili'].flatMap(hostSteps)),
  'sdkRes/sdk/Shortcut/bilibili/list_3.png': draw(stepCard, 484, 76, ''),

  'sdkRes/native/spot_bg.png': draw(adBoard, 650, 500),
  'sdkRes/native/com_ad.png': compose(
    120,
    60,
    plate(INK, { x: 0, y: 0, width: 120, height: 60, radius: 14 }, 0.7),
    at(14, 6, caption(92, 48, '广告', INK)),
  ),
  'sdkRes/native/touch.png': draw(button, 354, 117, ORANGE),
  'sdkRes/native/close.png': compose(35, 35, sign('close', 17.5, 17.5, 35, '#fff')),
  ...adButtons(['点击查看', '查看详情', '立即查看', '去看看', '了解更多', '查看广告', '点击了解', '前往查看']),
  'sdkRes/sdk/hand/1.png': compose(100, 100, icon('hand', 55, 55, 88)),
  'sdkRes/sdk/hand/2.png': compose(100, 100, icon('hand', 46, 46, 78)),

  'sdkRes/recom/mask.png': compose(130, 130, plate('#fff', { x: 0, y: 0, width: 130, height: 130, radius: 30 })),
  'sdkRes/recom/texture0/bg_icon.png': draw(iconFrame, 130, 130),
};

/**
 * Black up to the edges, with no margin and no opacity of its own. It is not the veil that
 * zombie.ts imports from the kit, which makes the stops of a gradient.
 */
function veil(width: number, height: number): string {
  return flat('#000', rect(0, 0, width, height));
}

/** The white box of the compliance views, within a free rim that its shadow needs, most of all below. */
function notice(width: number, height: number, side = 10): string {
  // The side margin can shrink for a wide text, but 10 stay free above and below. At 590 by 420
  // with a side of 4 the box is 582 by 400 and starts at 4, 10.
  const box = { x: side, y: 10, width: width - 2 * side, height: height - 20, radius: 26 };
  // The lilac plate has the full height and the white one on top ends 5 earlier, so a lilac strip
  // stays in sight along the bottom and gives the box its thickness. The shadow has to come first
  // to lie below both.
  return shadow(box, 5) + plate('#d5d6ee', box) + plate('#fff', { ...box, height: box.height - 5 });
}

/** A notice with a coloured head for the title of an ad. */
function adBoard(width: number, height: number): string {
  // The position, width and radius repeat those of notice with its default side of 10, so that the
  // head fits the upper corners of the box. A change of the margin or radius there has to be made
  // here too.
  const head = { x: 10, y: 10, width: width - 20, height: 70, radius: 26 };
  // The head is round at all four corners. The square strip from 50 to 80 covers its lower
  // rounding, which starts at 80 - 26 = 54, so the head ends in a straight edge across the box.
  return notice(width, height) + plate(ACTION, head) + flat(ACTION, rect(10, 50, width - 20, 30));
}

/**
 * The file number is the place in the list plus one: the first text becomes text_1.png and the
 * eighth text_8.png. Putting a text in the middle therefore renames all that follow.
 */
function adButtons(texts: string[]): Pictures {
  return Object.fromEntries(
    texts.map((text, i) => [`sdkRes/native/adBtnImg/text_${i + 1}.png`, draw(wordButton, 290, 96, ORANGE, text)]),
  );
}

function plainFrame(width: number, height: number): string {
  const box = { x: 0, y: 0, width, height, radius: 7 };
  // The height after the spread replaces the one from inset, so the white is 44 high in a frame of
  // 48 and leaves a thicker edge below than above.
  return plate('#c9cbe6', box) + plate('#fff', { ...inset(box, 1.5), height: height - 4 });
}

/** A quiet button; there is room for a countdown beside its words. */
function plainButton(width: number, height: number, paint: string, ink: string, text: string): string {
  // The box stops 6 short of the bottom and starts 4 from the top, so its middle lies above that
  // of the picture: at a height of 86 it spans 4 to 80.
  const box = { x: 2, y: 4, width: width - 4, height: height - 10, radius: 20 };
  // The y of an SVG text is its baseline, not its middle, hence the 10 added to half the height.
  // At a height of 86 the baseline is at 53, which sets letters of size 30 about the middle of the
  // box at 42.
  return `${plate(paint, box)}<text x="${width / 2}" y="${height / 2 + 10}" font-family="Noto Sans SC" font-weight="700" font-size="30" text-anchor="middle" fill="${ink}">${text}</text>`;
}

/** A phone with room for the game's heart on its screen. */
function homeScreen(width: number, height: number): string {
  // The phone is centred by half its fixed width of 70; in a picture 127 wide it starts at 28.5.
  // Its size does not follow the picture, so a much smaller one would cut it off.
  const body = { x: width / 2 - 35, y: 5, width: 70, height: 100, radius: 15 };
  // The caption comes last because it overlaps the phone: at a height of 124 it starts at 88,
  // while the body reaches down to 105.
  return [
    rimmed(plate('#6a4fc0', body), 3),
    plate('#dff2ff', inset(body, 6)),
    at(0, height - 36, caption(width, 34, '添加到桌面', deep(PURPLE))),
  ].join('');
}

/** The disc below a prize: small enough to leave its chest in sight, in a glow. */
function prizeDisc(width: number, height: number): string {
  const [x, y] = [width / 2, height / 2];
  // The blur carries the glow beyond its radius of 62, so the discs on top, at most 51 in radius,
  // leave a soft ring of it in sight.
  const glow = `<g opacity=".7" style="filter:blur(9px)">${flat('#ffe27a', circle(x, y - 12, 62))}</g>`;
  // The gold disc of 51 below the cream one of 46 leaves a rim of 5. All three circles share a
  // centre 12 above the middle of the picture and have to move together.
  return glow + flat('#ffc736', circle(x, y - 12, 51)) + flat('#fffaf0', circle(x, y - 12, 46));
}

/**
 * Within this module the name hides the browser's global document. Each line of text takes 24,
 * starting at 8, so two lines end at 56 of the 70 high picture; a third would run to 80, past its
 * edge.
 */
function document(width: number, height: number, lines: string[], colour: string): string {
  return [
    button(width, height, colour, 'normal', 0.5),
    ...lines.map((text, i) => at(6, 8 + i * 24, caption(width - 12, 24, text, deep(colour)))),
  ].join('');
}

/**
 * The number keys become strings in Object.entries, and each one serves twice: in the file name
 * and, with a plus sign, as the big text. The entry for 12 gives age12.png with 12+ on it.
 */
function ages(colours: Record<number, string>): Pictures {
  // Inside this function the name stands for this small sign and hides the badge imported from
  // pieces, which the table uses. The jelly ends at 59, which leaves the lower part of the white
  // plate free for the line of text with its baseline at 78.
  const badge = (width: number, height: number, age: string, colour: string) =>
    [
      shadow({ x: 3, y: 2, width: width - 6, height: height - 8, radius: 12 }),
      plate('#fff', { x: 3, y: 2, width: width - 6, height: height - 8, radius: 12 }),
      jelly({ x: 6, y: 5, width: width - 12, height: 54, radius: 9 }, colour),
      at(6, 7, caption(width - 12, 50, `${age}+`, deep(colour))),
      `<text x="${width / 2}" y="78" font-family="Noto Sans SC" font-weight="900" font-size="14.5" text-anchor="middle" fill="${deep(colour)}">适龄提示</text>`,
    ].join('');
  const entries = Object.entries(colours).map(([age, colour]) => [
    `sdkRes/privacy/ageAppropriate/age${age}.png`,
    draw(badge, 72, 92, age, colour),
  ]);
  return Object.fromEntries(entries);
}

function tick(width: number, height: number): string {
  // The corners are shares of the size, so one function serves check boxes from 19 by 17 to 34 by
  // 34. At 20 by 18 the stroke goes from 4, 9.9 down to 8, 13.86 and up to 15.6, 4.68. Its
  // thickness follows the width alone, here 4.
  const stroke = `M${width * 0.2} ${height * 0.55}L${width * 0.4} ${height * 0.77}L${width * 0.78} ${height * 0.26}`;
  return flat('#14a04c', line(stroke, width * 0.2));
}

function recorder(width: number, height: number, ground: string, mark: string, running: boolean): string {
  const [x, y] = [width / 2, height / 2 - 2];
  // A radius of half the height turns the short sides into half circles; at 84 by 84 the box is 76
  // by 74 with a radius of 37, nearly a disc.
  const box = { x: 4, y: 2, width: width - 8, height: height - 10, radius: (height - 10) / 2 };
  // The ring is a single arc that ends 0.1 below its start. SVG draws nothing for an arc whose two
  // ends are equal, and the large-arc flag sends this one the long way round. The red mark inside
  // is a rounded square while running and a disc otherwise.
  return [
    shadow(box),
    plate(ground, box, 0.85),
    flat(mark, line(`M${x - 25} ${y}A25 25 0 1 1 ${x - 25} ${y + 0.1}`, 4.5)),
    flat('#ff4059', running ? rect(x - 11, y - 11, 22, 22, 5) : circle(x, y, 15)),
  ].join('');
}

/** Four bands of equal width for a marker that runs to and fro. */
function bands(width: number, height: number): string {
  // The margin of 2 on both sides is taken off before the division. At a width of 295 a band gets
  // 72.75, and band i starts at 2 + i * 72.75.
  const [l, wide] = [2, (width - 4) / 4];
  const box = { x: l, y: 2, width: width - 4, height: height - 8, radius: 16 };
  // The paint of the shine refers to its defs, so these have to go into the same picture; they are
  // put in front of the shadow below.
  const shine = fade('#ffffff80', '#ffffff10');
  // The layers go from back to front: shadow, orange edge, yellow tray, bands, shine, words.
  // Separate maps keep all the words above all the shine. At 295 by 52 the third band spans 150.5
  // to 217.25, and its text sits in the middle at 2 + 2.5 * 72.75 = 183.875.
  return [
    shine.defs + shadow(box),
    plate('#e8930f', box),
    plate(YELLOW, { ...box, height: box.height - 3 }),
    ...FOUR_BANDS.map(({ colour }, i) =>
      plate(colour, { x: l + i * wide + 3, y: 7, width: wide - 6, height: height - 21, radius: 11 }),
    ),
    ...FOUR_BANDS.map((_, i) =>
      plate(shine.paint, { x: l + i * wide + 6, y: 9, width: wide - 12, height: 10, radius: 5 }),
    ),
    ...FOUR_BANDS.map(({ text, colour }, i) =>
      words(text, l + (i + 0.5) * wide, height / 2 - 3.5, { size: 25, outline: deep(colour) }),
    ),
  ].join('');
}

/** The festive ground of the chest dialog. */
function hall(width: number, height: number): string {
  const sky = fade('#7a5cf0', '#b58bff', '#ffd7ef');
  // Sixteen beams stand 22.5 degrees apart, which closes the circle, and each fills half of its
  // step, so beams and gaps are equally wide.
  const beams = Array.from({ length: 16 }, (_, i) => {
    const [from, to] = [i * 22.5, i * 22.5 + 11.25].map((turn) => (turn * Math.PI) / 180);
    // Sine for x and minus cosine for y make 0 point straight up and let the angle grow clockwise.
    // The reach of 1200 lies well beyond the corners, about 765 from the middle at 750 by 1334, so
    // the straight outer edge of a beam stays out of sight.
    const reach = (turn: number) =>
      `${(width / 2 + 1200 * Math.sin(turn)).toFixed(1)} ${(height / 2 - 1200 * Math.cos(turn)).toFixed(1)}`;
    return path(`M${width / 2} ${height / 2}L${reach(from)}L${reach(to)}Z`);
  });
  // These places are fixed for a ground of 750 by 1334 and do not scale with width and height as
  // the beams do.
  const stars: [number, number, number][] = [
    [80, 120, 16],
    [660, 90, 20],
    [610, 330, 10],
    [60, 420, 12],
    [680, 1080, 18],
    [70, 1110, 22],
    [180, 60, 9],
  ];
  return `${sky.defs}${flat(sky.paint, rect(0, 0, width, height))}<g opacity=".1">${flat('#fff', ...beams)}</g><g opacity=".8">${twinkles(stars)}</g>`;
}

function steps(numbers: string[]): Pictures {
  // The caption is 17 lower than the button and starts at 5, so it keeps clear of the button's
  // lower edge: at a height of 47 it spans 5 to 35.
  const step = (width: number, height: number, text: string) =>
    compose(
      width,
      height,
      button(width, height, ORANGE, 'normal', 1),
      at(6, 5, caption(width - 12, height - 17, text, deep(ORANGE))),
    );
  return Object.fromEntries(numbers.map((text) => [`sdkRes/sdk/Shortcut/${text}.png`, step(44, 47, text)]));
}

/**
 * The card is 20 narrower than the picture and centred in it, but the drawing is laid on top
 * unshifted, so its coordinates count from the picture's corner. An empty string gives a bare
 * card.
 */
function stepCard(width: number, height: number, drawing: string): string {
  return at(10, 0, card(width - 20, height, '#d8cff5', '#fbf9ff', 20)) + drawing;
}

/** Hosts show how to get to the side bar: a row of their tabs, then a list of recent games. */
function hostSteps(host: string): [string, Sketch][] {
  const opensByPortrait = host === 'bilibili';
  // The constant assertion keeps the literal names of the shapes; without it they would widen to
  // string.
  const bar = opensByPortrait ? (['person', 'home', 'list'] as const) : (['home', 'person', 'list'] as const);
  // An index into bar, so it has to change along with the order there: 0 is the person for
  // bilibili, 2 is the list for the others.
  const opener = opensByPortrait ? 0 : 2;
  // The tabs sit at 90, 240 and 390, and the orange one is the tab to press.
  const tabs = bar.map((shape, i) => sign(shape, 90 + i * 150, 38, 46, i === opener ? ORANGE : '#a79fc4')).join('');
  const listHeight = opensByPortrait ? 290 : 155;
  // Each row is 36 below the last and 50 shorter. Four rows end at 26 + 3 * 36 + 20 = 154 and
  // three at 118, within the card heights of 290 and 155.
  const rows = (opensByPortrait ? [0, 1, 2, 3] : [0, 1, 2])
    .map((i) => plate('#ece6fb', { x: 110, y: 26 + i * 36, width: 330 - i * 50, height: 20, radius: 10 }))
    .join('');
  const folder = `sdkRes/sdk/Shortcut/${host}`;
  // Pairs rather than an object, because the table joins the hosts with flatMap before it builds
  // one object. The host is also the name of the folder.
  return [
    [`${folder}/list_1.png`, draw(stepCard, 484, 80, tabs)],
    [`${folder}/list_2.png`, draw(stepCard, 484, listHeight, rows)],
  ];
}

function digits(): Pictures {
  const digit = (text: string) => compose(34, 48, caption(34, 48, text, deep(ORANGE)));
  // Spreading the string gives one character per picture, so the digit is both the drawing and the
  // file name. All ten share a size of 34 by 48, which keeps a number from jumping as it changes.
  return Object.fromEntries([...'0123456789'].map((text) => [`sdkRes/sdk/Shortcut/num/${text}.png`, digit(text)]));
}

function iconFrame(width: number, height: number): string {
  const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 30 };
  // One closed outline, clockwise from the end of the upper left corner. The steps are relative,
  // so the way back along the bottom and up the left side is negative: with a width of 126 and a
  // radius of 30 the top runs 66 and the bottom -66.
  const ring = (r: { x: number; y: number; width: number; height: number; radius: number }) =>
    `M${r.x + r.radius} ${r.y}h${r.width - 2 * r.radius}a${r.radius} ${r.radius} 0 0 1 ${r.radius} ${r.radius}v${r.height - 2 * r.radius}a${r.radius} ${r.radius} 0 0 1 ${-r.radius} ${r.radius}h${2 * r.radius - r.width}a${r.radius} ${r.radius} 0 0 1 ${-r.radius} ${-r.radius}v${2 * r.radius - r.height}a${r.radius} ${r.radius} 0 0 1 ${r.radius} ${-r.radius}Z`;
  return flat('#fff', path(ring(box) + ring(inset(box, 6)))) + spark(box, 0.9, 3);
}
