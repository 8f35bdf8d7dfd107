/* The drawn pictures of the water-slide race. Those that show its models are made by `art/photos/race.ts`. */
import { colour } from '../kit/paint';
import { icon, type Thing } from '../kit/paintIcons';
import { bar, board, button, card, dot, inset, jelly, knob, pill, plate, rays, shadow, track } from '../kit/paintParts';
import { at, circle, fade, flat, lump, path, rect, rimmed, tone, veil } from '../kit/paintToy';
import { words } from '../kit/paintWords';
import { BLUE, compose, deep, draw, GREEN, INK, ORANGE, type Pictures, PURPLE, RED, stretchable, YELLOW } from './draw';
import {
  badge,
  bubble,
  caption,
  checkBox,
  guide,
  halo,
  locked,
  logo,
  menuButton,
  numbers,
  selection,
  shout,
  signButton,
  spinner,
  thing,
  titled,
  wordButton,
} from './pieces';
import { raceParticles } from './raceParticles';

/**
 * Five letters for the five colours that the logo gets, one each. With more letters `logo` would
 * begin again at the first colour.
 */
const TITLE = '滑梯冲冲乐';
const ACCENT = colour('race.accent');
/**
 * The outline of the captions that are drawn by themselves in the table below, and also the paint
 * of `softEdge`. A change here alters both.
 */
const ON_SCREEN = '#12609e';

/**
 * Read by tier in `rankBadge`, in step with `RANKS`: the place of a paint there is its tier, from
 * 0 to 6, and its file is numbered one higher, so `rank_1.png` is tier 0 with the ring. A paint
 * added to `RANKS` needs an emblem at the same place here, or `icon` is given undefined.
 */
const EMBLEMS: Thing[] = ['ring', 'flag', 'star', 'wing', 'gem', 'rocket', 'trophy'];
const RANKS = ['#c98a5b', '#a9b8cc', '#ffc42e', '#35cfb5', '#4aa8ff', '#a67bff', '#ff5c8a'];

/**
 * The keys are paths below the family's folder: `make.ts` puts `race/` before them and matches its
 * words against the result. After the painter come width and height, then the painter's own
 * arguments in their order. A spread entry replaces an earlier one with the same key, so
 * `raceParticles` and the ranks need names of their own.
 */
export const race: Pictures = {
  // Loading
  'load/logo.png': draw(logo, 600, 230, TITLE, [BLUE, '#21b6c9', ORANGE, RED, PURPLE]),
  'load/progress_bg.png': draw(track, 520, 40),
  'load/progress_front.png': stretchable(draw(bar, 508, 28, YELLOW), 14, 14, 14, 14),

  // Home screen
  'ui_main/btn_jinpai.png': draw(medal, 60, 68, '#ffc42e', '1'),
  'ui_main/btn_yingpai.png': draw(medal, 60, 68, '#b9c6dc', '2'),
  'ui_main/btn_tongpaii.png': draw(medal, 60, 68, '#d9915c', '3'),
  'ui_main/sp_jinbi.png': draw(thing, 64, 64, 'coin'),
  'ui_main/sp_fuhuokabg.png': draw(thing, 96, 72, 'reviveCard'), // the sign-in shows it at 137 x 104
  'ui_main/btn_single.png': draw(startButton, 330, 150, ORANGE, 'ring', '单人竞速'),
  'ui_main/btn_multi.png': draw(startButton, 330, 150, BLUE, 'flag', '团队对抗'),
  'ui_main/btn_skin.png': draw(menuButton, 116, 122, RED, 'swimsuit', '皮肤'),
  'ui_main/btn_map.png': draw(menuButton, 116, 122, GREEN, 'map', '地图'),
  'ui_main/btn_sign.png': draw(menuButton, 116, 122, PURPLE, 'calendar', '签到'),
  'ui_main/btn_set.png': draw(signButton, 88, 90, ACCENT, 'settings'),
  'ui_main/btn_add.png': draw(signButton, 44, 46, GREEN, 'plus'),
  'ui_main/img_coin_bg.png': stretchable(draw(pill, 200, 54), 26, 27, 26, 27),
  'ui_main/img_tip.png': draw(bubble, 110, 56, '新地图'),
  'ui_main/img_red.png': compose(40, 40, dot(40)),
  'ui_main/default_icon.png': draw(ownHead, 100, 100),
  'ui_main/progress_bg.png': draw(track, 300, 36),
  'ui_main/progress_front.png': draw(bar, 291, 26, YELLOW),
  'ui_main/img_light.png': compose(360, 360, rays(360)),

  // Race
  'game/magnets.png': draw(boost, 118, 128, RED, 'magnet', false),
  'game/magnets_1.png': draw(boost, 118, 128, RED, 'magnet', true),
  'game/spurt.png': draw(boost, 118, 128, BLUE, 'rocket', false),
  'game/spurt_1.png': draw(boost, 118, 128, BLUE, 'rocket', true),
  'game/progress_bg.png': stretchable(draw(track, 480, 30), 15, 20, 15, 20),
  'game/progress_front.png': stretchable(draw(bar, 472, 22, ACCENT), 11, 14, 11, 14),
  'game/img_point.png': draw(marker, 60, 70),
  'game/img_campion.png': draw(thing, 60, 54, 'crown'),
  'game/img_blue.png': draw(teamFlag, 54, 60, BLUE),
  'game/img_red.png': draw(teamFlag, 54, 60, RED),
  'game/bg_score.png': draw(versus, 360, 76, ''),
  'game/bg_notice.png': stretchable(draw(pill, 420, 78, INK, 0.7), 38, 39, 38, 39),
  'game/img_time.png': draw(thing, 70, 70, 'clock'),
  'game/img_hint.png': stretchable(draw(badge, 260, 66, ORANGE), 26, 34, 34, 34),
  'game/img_guide.png': draw(guide, 420, 170),
  'game/img_leap.png': stretchable(draw(leapArrow, 420, 120), 59, 40, 59, 110),
  'game/hand_leap.png': draw(thing, 130, 130, 'hand'),
  'game/img_way.png': draw(chevron, 120, 110),
  'game/btn_pause.png': draw(signButton, 76, 78, ACCENT, 'pause'),
  'game/ad.png': draw(thing, 54, 40, 'video'),
  'game/img_kill.png': draw(thing, 44, 44, 'bang'),
  'ready/img_3.png': draw(shout, 240, 260, '3', RED),
  'ready/img_2.png': draw(shout, 240, 260, '2', ORANGE),
  'ready/img_1.png': draw(shout, 240, 260, '1', GREEN),
  'ready/img_go.png': draw(shout, 460, 260, 'GO!', BLUE),
  'ready/start_cir.png': draw(halo, 460, 460),
  'font/countdown.png': draw(numbers, 720, 96, '0123456789', RED),
  'font/score_blue.png': draw(numbers, 560, 74, '0123456789', BLUE),
  'font/score_red.png': draw(numbers, 560, 74, '0123456789', RED),

  // Revive and trial offers
  'offer/bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'offer/title_reborn.png': draw(titled, 520, 140, ORANGE, '继续比赛'),
  'offer/title_skin.png': draw(titled, 520, 140, ORANGE, '免费试用'),
  'offer/title_card.png': draw(titled, 520, 140, ORANGE, '复活卡'),
  'offer/title_coin.png': draw(titled, 520, 140, ORANGE, '免费金币'),
  'offer/btn_card.png': draw(wordButton, 300, 112, GREEN, '使用', 'reviveCard'),
  'offer/btn_ad.png': draw(wordButton, 320, 112, ORANGE, '免费复活', 'video'),
  'offer/btn_try.png': draw(wordButton, 320, 112, ORANGE, '免费试用', 'video'),
  'offer/btn_get.png': draw(wordButton, 320, 112, ORANGE, '免费领取', 'video'),
  'offer/btn_lingqu.png': draw(wordButton, 280, 112, ORANGE, '看视频', 'video'),
  'offer/text_nothank.png': draw(caption, 200, 46, '不用了，谢谢', ON_SCREEN),
  'offer/check_box.png': draw(checkBox, 34, 34),
  'offer/check_mark.png': draw(thing, 34, 30, 'tick', 9),
  'offer/check_text.png': draw(caption, 112, 34, '不看视频', ON_SCREEN),
  'offer/tries.png': draw(bubble, 236, 70, ''),
  'offer/coins.png': draw(coins, 240, 190),
  'offer/card.png': draw(thing, 190, 200, 'reviveCard', 4),

  // Finish list and results
  'rankend/bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'rankend/box_1.png': stretchable(draw(card, 640, 80, ORANGE, '#ffe9a8'), 26, 26, 30, 26),
  'rankend/box_3.png': stretchable(draw(card, 640, 80, '#7cc0f5', '#dff1ff'), 26, 26, 30, 26),
  'rankend/box_4.png': stretchable(draw(card, 640, 80, '#c9dbea', '#f7fbff'), 26, 26, 30, 26),
  'rankend/box_5.png': stretchable(draw(card, 640, 80, '#ff8da5', '#ffe3e9'), 26, 26, 30, 26),
  'rankend/title.png': draw(titled, 560, 146, ORANGE, '比赛排名'),
  'rankend/img_vs.png': draw(shout, 170, 130, 'VS', ORANGE),
  'rankend/img_time.png': draw(thing, 40, 40, 'clock'),
  'end/win_title.png': draw(titled, 620, 160, RED, '冲过终点'),
  'end/champion.png': draw(titled, 620, 160, '#ffab1c', '夺得冠军'),
  'end/trophy.png': draw(thing, 220, 220, 'trophy'),
  'end/dead_title.png': draw(titled, 620, 160, '#7f8fd8', '差一点点'),
  'end/win_blue.png': draw(titled, 620, 160, BLUE, '我方获胜'),
  'end/win_red.png': draw(titled, 620, 160, '#7f8fd8', '对方获胜'),
  'end/out.png': draw(titled, 620, 160, '#7f8fd8', '掉出滑道'),
  'end/late.png': draw(titled, 620, 160, PURPLE, '时间到'),
  'end/light_rank.png': compose(360, 360, rays(360)),
  'end/light_win.png': compose(360, 360, rays(360, '#bfe6ff')),
  'end/light_fail.png': compose(360, 360, rays(360, '#ffc3cf')),
  'end/team.png': draw(versus, 520, 100, 'VS'),
  'end/reward_bg.png': stretchable(draw(badge, 360, 76, ACCENT), 30, 38, 38, 38),
  'end/progress_bg.png': draw(track, 480, 44),
  'end/progress_front.png': draw(bar, 468, 32, YELLOW),
  'end/btn_next.png': draw(wordButton, 320, 120, ORANGE, '继续'),
  'settle/img_win.png': draw(titled, 620, 160, RED, '比赛奖励'),
  'settle/img_lose.png': draw(titled, 620, 160, '#7f8fd8', '再接再厉'),

  // Matchmaking
  'match/title.png': draw(titled, 520, 140, ORANGE, '寻找对手'),
  'match/head_bg.png': draw(card, 120, 120, ACCENT, '#dff6ff', 26),
  'match/load_icon.png': draw(spinner, 64, 64, ACCENT),
  'match/img_vs.png': draw(shout, 220, 170, 'VS', ORANGE),
  'match/team_blue.png': stretchable(draw(board, 180, 190, BLUE), 60, 60, 66, 60),
  'match/team_red.png': stretchable(draw(board, 180, 190, RED), 60, 60, 66, 60),

  // Skins
  'skin/card.png': draw(card, 180, 230, '#a8dcf5', '#f2fbff', 26),
  'skin/wait.png': draw(waiting, 180, 230),
  'skin/select.png': draw(selection, 190, 240, false),
  'skin/use.png': draw(bubble, 110, 50, '使用中'),
  'skin/mask.png': draw(lockedCard, 180, 230),
  'skin/name_bg.png': stretchable(draw(badge, 240, 64, ACCENT), 25, 32, 33, 32),
  'skin/btn_back.png': draw(signButton, 88, 90, ACCENT, 'back'),
  'skin/btn_coin.png': draw(wordButton, 300, 112, ORANGE, '', 'coin'),
  'skin/btn_ad.png': draw(wordButton, 340, 112, GREEN, '', 'video'),
  'skin/btn_sign.png': draw(wordButton, 300, 112, PURPLE, '签到获得'),
  'skin/icon_fly.png': draw(thing, 52, 52, 'wing'),
  'skin/icon_hit.png': draw(thing, 52, 52, 'bang'),
  'skin/icon_speed.png': draw(thing, 52, 52, 'rocket'),

  // Sign-in
  'sign/bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'sign/title.png': draw(titled, 560, 146, ORANGE, '每日签到'),
  'sign/day.png': draw(card, 147, 175, '#a8dcf5', '#f2fbff', 24),
  'sign/day_today.png': draw(card, 147, 175, ORANGE, '#fff0bd', 24),
  'sign/day_gray.png': compose(147, 175, plate(INK, { x: 2, y: 2, width: 143, height: 169, radius: 24 }, 0.42)),
  'sign/signed.png': draw(thing, 80, 72, 'tick', 8),
  'sign/btn_get.png': draw(wordButton, 260, 108, GREEN, '领取'),
  'sign/btn_get_add.png': draw(wordButton, 300, 108, ORANGE, '领额外奖励', 'video'),
  'sign/change.png': draw(signButton, 60, 62, GREEN, 'restart'),

  // Settings
  'set/bg.png': stretchable(draw(board, 180, 190, ACCENT), 60, 60, 66, 60),
  'set/title.png': draw(titled, 460, 128, ORANGE, ''),
  'set/text_music.png': draw(caption, 110, 50, '音乐', ON_SCREEN),
  'set/text_sound.png': draw(caption, 110, 50, '音效', ON_SCREEN),
  'set/text_shake.png': draw(caption, 110, 50, '震动', ON_SCREEN),
  'set/set_bg.png': draw(track, 142, 54, '#b9c6dc'),
  'set/set_pro.png': draw(bar, 128, 40, GREEN),
  'set/set_on.png': compose(62, 62, knob(62, GREEN)),
  'set/set_off.png': compose(62, 62, knob(62, '#a9b4c8')),
  'set/btn_close.png': draw(signButton, 70, 72, RED, 'close'),

  // Maps
  'map/title.png': draw(titled, 520, 140, ORANGE, '滑道地图'),
  'map/item.png': draw(card, 248, 300, ACCENT, '#effaff', 34),
  'map/lock.png': draw(locked, 248, 248, 30),
  'map/new.png': draw(bubble, 84, 50, '新'),
  'map/soft.png': draw(softEdge, 16, 60, ON_SCREEN),

  ...raceParticles,

  // Ranks
  'ui_rank/rank_upgrade.png': draw(titled, 560, 146, RED, '段位提升'),
  ...Object.fromEntries(RANKS.map((paint, i) => [`ui_rank/rank_${i + 1}.png`, draw(rankBadge, 150, 160, paint, i)])),
  ...Object.fromEntries([1, 2, 3].map((n) => [`ui_rank/step_${n}.png`, draw(steps, 110, 44, n)])),
};

/**
 * Works with fixed heights made for a picture 68 high, which is why the height is not used; only
 * the middle follows the width. Another height would need new numbers for the ribbons, the coin
 * and the digit.
 */
function medal(width: number, _height: number, paint: string, place: string): string {
  const x = width / 2;
  // Each ribbon starts on one side and ends around the middle. At width 60 the blue one runs from
  // 10 to 26 at the top and from 22 to 36 at the bottom, the red one is its mirror image, and they
  // cross with red in front.
  const ribbons =
    flat(BLUE, path(`M${x - 20} 6H${x - 4}L${x + 6} 28H${x - 8}Z`, 3)) +
    flat(RED, path(`M${x + 20} 6H${x + 4}L${x - 6} 28H${x + 8}Z`, 3));
  // Covers 20 to 60 in height, so it hides the lower ends of the ribbons, which reach down to 28.
  // This needs the coin to be painted after them.
  const coin = jelly({ x: x - 20, y: 20, width: 40, height: 40, radius: 20 }, paint);
  // One rim goes around ribbons and coin together. The digit is added afterwards, so it gets no
  // part in that rim.
  return rimmed(ribbons + coin, 3) + words(place, x, 38.5, { size: 24, outline: deep(paint) });
}

/**
 * The icon and the word share a middle line at 0.44 of the height: the word's box begins at 0.2
 * and is 0.48 high. The height also sets where the word begins, so a wider button gives its extra
 * room to the word.
 */
function startButton(width: number, height: number, paint: string, what: Thing, text: string): string {
  // For 330 by 150 the box starts at 108 and is 196 wide and 72 high. Four Chinese letters could
  // be 55 high there, but the width allows only 196 / 4.2, about 46.7, so the width decides.
  const word = at(height * 0.72, height * 0.2, caption(width - height * 0.72 - 26, height * 0.48, text, deep(paint)));
  return button(width, height, paint, 'normal', 0.62) + icon(what, height * 0.46, height * 0.44, height * 0.66) + word;
}

/** A booster's button; while it runs it shines and has room for its seconds. */
function boost(width: number, height: number, paint: string, what: Thing, runs: boolean): string {
  // A running booster is yellow whatever its `paint`, so only the icon tells the two apart. At 118
  // by 128 the icon shrinks from about 85 to 64 and its middle rises from about 58 to 44, which
  // leaves some 50 pixels free below it.
  return (
    button(width, height, runs ? YELLOW : paint, 'normal', 0.6) +
    icon(what, width / 2, height * (runs ? 0.34 : 0.45), width * (runs ? 0.54 : 0.72))
  );
}

/** A long arrow to the left, for a drag. */
function leapArrow(width: number, height: number): string {
  // The head takes up x 14 to 78 and nearly the full height, while the shaft keeps a height of 44
  // from there to the right end. Only that even stretch can be lengthened without bending the
  // head.
  const y = height / 2;
  const arrow = path(`M14 ${y}L78 12V${y - 22}H${width - 16}V${y + 22}H78V${height - 12}Z`, 14);
  return rimmed(flat(ORANGE, arrow), 7);
}

/** The player's portrait, whatever skin he wears: a swimming ring. */
function ownHead(width: number, height: number): string {
  // The discs lie on each other, the larger one first: radius 49 leaves one pixel free in a
  // picture of 100, and the yellow one of 45 leaves a white ring of 4.
  const [x, y] = [width / 2, height / 2];
  const disc = flat(YELLOW, circle(x, y, 45));
  return flat('#fff', circle(x, y, 49)) + disc + icon('ring', x, y, 74, 74, 4);
}

/** One of a row of angles that lead upwards, to be turned. */
function chevron(width: number, height: number): string {
  // The outline runs along the upper edge and back along the lower one. The band is 32 high at the
  // tip and 28 at the ends of the arms, and 88 wide in all, which leaves room for the rim within
  // 120 by 110.
  const [x, y] = [width / 2, height / 2];
  const angle = path(`M${x} ${y - 36}L${x + 44} ${y + 8}V${y + 36}L${x} ${y - 4}L${x - 44} ${y + 36}V${y + 8}Z`, 6);
  return rimmed(lump(ORANGE, angle), 7);
}

/** The leader's position on the progress bar: a pin with his crown. */
function marker(width: number, height: number): string {
  // The crown sits at a fixed height of 29, while the pin is measured from the lower edge. With
  // another height the pin would move and the crown would not.
  const x = width / 2;
  // The two arc flags choose the long way round, over the top. The ends of the arc are 30 apart
  // with a radius of 24, so its centre is about 18.7 above them: at height 70 that is 46 - 18.7,
  // about 27, close to the crown's middle.
  const pin = path(`M${x} ${height - 6}L${x - 15} ${height - 24}A24 24 0 1 1 ${x + 15} ${height - 24}Z`, 3);
  return rimmed(flat(BLUE, pin), 3) + icon('crown', x, 29, 34, 34, 0);
}

function teamFlag(width: number, height: number, paint: string): string {
  // The cloth begins at x 12, one pixel inside the pole, which covers 8 to 13, so no gap shows
  // between them. The notch in its free end is 9 deep.
  const cloth = flat(paint, path(`M12 9H${width - 8}L${width - 17} 20L${width - 8} 32H12Z`, 4));
  return rimmed(flat('#fff3d9', rect(8, 6, 5, height - 16, 2.5)) + cloth, 3);
}

/** Two halves for the scores of two teams. */
function versus(width: number, height: number, text: string): string {
  // A radius of half the height gives round ends. The white plate fills the whole box and the
  // coloured halves are inset by 4, so what remains of it is the frame.
  const box = { x: 3, y: 2, width: width - 6, height: height - 9, radius: (height - 9) / 2 };
  // Paints the full pill in one colour and shows only one half of it, because an inner `svg` cuts
  // off what lies outside its own area. The view box starts at the same `x` and has the same size,
  // so nothing is moved or scaled and the halves meet exactly: at width 360, blue ends at 180
  // where red begins.
  const half = (paint: string, x: number) =>
    `<svg x="${x}" width="${width / 2}" height="${height}" viewBox="${x} 0 ${width / 2} ${height}">${jelly(inset(box, 4), paint)}</svg>`;
  // An empty text leaves the middle free, as `game/bg_score.png` does.
  const word = text ? words(text, width / 2, height * 0.45, { size: height * 0.5, outline: ORANGE, rim: '#fff' }) : '';
  return shadow(box) + plate('#fff', box) + half(BLUE, 0) + half(RED, width / 2) + word;
}

function coins(width: number, height: number): string {
  // Middle and size of each coin, on a ground of 240 by 200. The order is from back to front: the
  // lower row comes first and the single coin at the top last, so that each lies over those
  // painted before it.
  const places = [
    [60, 140, 84],
    [180, 140, 84],
    [120, 150, 92],
    [90, 84, 88],
    [152, 86, 88],
    [120, 50, 92],
  ];
  // Places are scaled to the picture but sizes are not. At a height of 190 the lower coins move
  // from 140 to 133 and keep their size of 84, so they lie a little closer together.
  return places.map(([x, y, size]) => icon('coin', (x / 240) * width, (y / 200) * height, size)).join('');
}

/** A thin veil with a lock in the corner: the swimsuit below stays a thing to want. */
function lockedCard(width: number, height: number): string {
  // The box is built like the one in `locked`, but the veil is thinner, 0.26 against 0.5, and the
  // lock stays at a fixed place near the upper left corner instead of the middle. Its size and
  // radius are those of `skin/card.png` and should change together with them.
  const veil = plate('#123a6b', { x: 2, y: 2, width: width - 4, height: height - 6, radius: 26 }, 0.26);
  return veil + icon('lock', 38, 42, 56);
}

/** The card of swimsuits still to come. */
function waiting(width: number, height: number): string {
  // The box for the word is 140 by 40 on a card 180 wide. Four letters could be 33 high by its
  // width, but 40 / 1.3 allows only about 30.8, so here the height decides.
  const word = at(20, height * 0.7, caption(width - 40, 40, '敬请期待', '#7d97ad'));
  return card(width, height, '#c9dbea', '#eef4f9', 26) + icon('swimsuit', width / 2, height * 0.4, 90) + word;
}

/** A shield whose wings and emblem grow with its `tier`, from 0 to 6. */
function rankBadge(width: number, height: number, paint: string, tier: number): string {
  const x = width / 2;
  // The outline from the top middle clockwise, drawn in by `by` pixels. At 150 by 160 and `by` 0
  // it spans 22 to 128 across and 14 to 144 down; at 11 it spans 33 to 117 and 25 to 133. Many of
  // the control points move by less than `by`, which shapes the inner curve. The left half mirrors
  // the right, so a number changed on one side must change on the other too.
  const shield = (by: number) =>
    `M${x} ${14 + by}C${x + 18} ${26 + by * 0.8} ${x + 36} ${28 + by * 0.7} ${width - 22 - by} ${28 + by}C${width - 20 - by} ${height * 0.6} ${x + 34 - by * 0.6} ${height - 32 - by * 0.6} ${x} ${height - 16 - by}C${x - 34 + by * 0.6} ${height - 32 - by * 0.6} ${20 + by} ${height * 0.6} ${22 + by} ${28 + by}C${x - 36} ${28 + by * 0.7} ${x - 18} ${26 + by * 0.8} ${x} ${14 + by}Z`;
  // Each fade has two parts: the `paint` that shapes refer to and the `defs` behind it. Both
  // `defs` have to be put into the picture at the end, or the shield has no paint to refer to.
  const [frame, face] = [
    fade(tone(paint, 0.12), paint, tone(paint, -0.08)),
    fade(tone(paint, -0.02), tone(paint, -0.16, -8)),
  ];
  // Feathers are counted from the top. Each next one sits 11 lower, is a tenth smaller and is
  // turned by another 20 outwards and down, so that they spread like a fan: the third stands at 28
  // with a scale of 0.8.
  const feather = (k: number) =>
    at(-30, 6 + k * 11, path('M0 0C-16 -2 -32 -14 -37 -34C-20 -28 -6 -20 6 -12Z', 5), 1 - k * 0.1, k * -20);
  // Half the tier, rounded up, gives the feathers on each side: none for tier 0, one for 1 and 2,
  // two for 3 and 4, three for 5 and 6. They take a shade of the rank's paint up to tier 3 and are
  // yellow from tier 4.
  const wing = flat(tier < 4 ? tone(paint, 0.1) : YELLOW, ...[0, 1, 2].slice(0, Math.ceil(tier / 2)).map(feather));
  // The feathers are drawn to the left of zero, so flipping the sign of x gives the right wing.
  // `at` then moves zero to the middle of the shield; placing the feathers before the flip would
  // break the symmetry.
  const wings = at(x, 66, `${wing}<g transform="scale(-1 1)">${wing}</g>`, 0.9);
  // Scaling to 0.86 pulls the shield towards the left, and the shift of `x * 0.14` brings it back
  // to the middle: 75 * 0.86 + 10.5 is 75 again. The 16 moves it down, so its top goes from 14 to
  // about 28 and makes room for the crown.
  const shrunk = (drawing: string) => at(x * 0.14, 16, drawing, 0.86);
  // The wings come first, so the shield hides their roots, and both are in one call of `rimmed` to
  // share an outline. The face is added outside it, since a rim there would cut it off from its
  // frame.
  const body =
    rimmed(wings + shrunk(flat(frame.paint, path(shield(0), 4))), 5) + shrunk(flat(face.paint, path(shield(11), 2)));
  // Only the two highest tiers have a crown, 36 large for tier 5 and 48 for tier 6. The emblem
  // below changes its picture with the tier but is 62 large for each.
  const crown = tier >= 5 ? icon('crown', x, 25, 36 + (tier - 5) * 12) : '';
  return frame.defs + face.defs + body + icon(EMBLEMS[tier], x, height * 0.52, 62) + crown;
}

/** One to three small stars below a rank's badge. */
function steps(width: number, height: number, count: number): string {
  // Subtracting half of `count - 1` keeps the row in the middle for each count: at width 110 one
  // star stands at 55, two at 39 and 71, three at 23, 55 and 87. At 40 wide and 32 apart they
  // overlap by 8, and three of them reach from 3 to 107, so a fourth would not fit.
  return Array.from({ length: count }, (_, i) =>
    icon('star', width / 2 + (i - (count - 1) / 2) * 32, height / 2, 40),
  ).join('');
}

/** The lower edge of a heading under which a list slides away. */
function softEdge(width: number, height: number, color: string): string {
  // With `x2` 0 and `y2` 1 the fade runs straight down; without them it would run from left to
  // right. The id is fixed, so two such edges in one drawing would share a single gradient and
  // with it one colour.
  return `<defs><linearGradient id="edge" x2="0" y2="1">${veil(color, [0, 1], [1, 0])}</linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#edge)"/>`;
}
