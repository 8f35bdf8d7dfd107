/* The pictures of the bubble runner's screens. */
import { colour } from '../kit/paint';
import { icon } from '../kit/paintIcons';
import {
  bar,
  board,
  button,
  card,
  dot,
  inset,
  jelly,
  knob,
  pill,
  plate,
  rays,
  ribbon,
  spark,
  tab,
  track,
} from '../kit/paintParts';
import { at, circle, fade, flat, line, path, rect, rimmed, veil } from '../kit/paintToy';
import { dial } from './dial';
import { BLUE, compose, deep, draw, GREEN, INK, ORANGE, type Pictures, PURPLE, RED, stretchable, YELLOW } from './draw';
import { effects } from './effects';
import { caption, logo, menuButton, numbers, signButton, thing, wordButton } from './pieces';
import { disc, pointer, ring } from './wheel';

const TITLE = '泡泡冲呀';
const ACCENT = colour('runner.accent');

/** Outline of words on the orange buttons, the same as that of the layouts' own labels there. */
const ON_BUTTON = '#a13e3c';
const ON_SCREEN = '#5b3fc4';

const ZONES = [
  { from: -90, to: -60, text: 'x5', colour: RED },
  { from: -60, to: -30, text: 'x4', colour: PURPLE },
  { from: -30, to: -10, text: 'x3', colour: GREEN },
  { from: -10, to: 10, text: 'x2', colour: BLUE },
  { from: 10, to: 30, text: 'x3', colour: GREEN },
  { from: 30, to: 60, text: 'x4', colour: PURPLE },
  { from: 60, to: 90, text: 'x5', colour: RED },
];

export const runner: Pictures = {
  ...effects,

  // Home screen
  'Game/UI/img_btn_mainui_qiandao_normal.png': draw(menuButton, 84, 92, BLUE, 'calendar', '签到'),
  'Game/UI/img_btn_mainui_choujiang_normal.png': draw(chestButton, 100, 104),
  'Game/UI/img_btn_mainui_zhuanpan_normal.png': draw(menuButton, 84, 92, GREEN, 'wheel', '转盘'),
  'Game/UI/img_btn_mainui_pifu_normal.png': draw(menuButton, 84, 92, PURPLE, 'dress', '皮肤'),
  'Game/UI/img_home_btn_wujin.png': draw(menuButton, 84, 92, ORANGE, 'infinity', '无尽'),
  'Game/UI/img_home_btn_putong.png': draw(menuButton, 84, 92, ORANGE, 'flag', '闯关'),
  'Game/UI/img_icon_text_kaishiyouxi.png': draw(wordButton, 264, 76, ORANGE, '开始游戏'),
  'Game/modifyUI/set.png': draw(signButton, 80, 82, PURPLE, 'settings'),
  'Game/UI/img_icon_tips_dian.png': compose(34, 34, dot(34)),
  ...skills(),

  // Currencies
  'Game/UI/img_icon_money_01.png': compose(49, 45, icon('gem', 24.5, 22.5, 49, 45)),
  'Game/UI/img_icon_money_01b.png': compose(64, 58, icon('gem', 32, 29, 64, 58)),
  'Game/UI/img_icon_zuanshibig.png': compose(200, 182, icon('gem', 100, 91, 200, 182, 4)),
  'Game/UI/img_icon_money_02.png': compose(37, 52, icon('energy', 18.5, 26, 37, 52)),
  'Game/UI/img_icon_tili_02.png': compose(150, 200, icon('energy', 75, 100, 150, 200, 4)),
  'Game/UI/img_bg_mainui_money_01.png': stretchable(draw(pill, 162, 40), 19, 20, 19, 20),
  'Game/UI/img_btn_money_add_normal.png': draw(signButton, 36, 38, GREEN, 'plus'),

  // Buttons and boards
  'Game/UI/img_btn_common_01_normal.png': stretchable(draw(button, 282, 111, ORANGE), 45, 52, 54, 52),
  'Game/UI/img_btn_common_02_normal.png': stretchable(draw(button, 178, 100, BLUE), 41, 47, 49, 47),
  'Game/UI/img_btn_shouye.png': draw(signButton, 64, 66, BLUE, 'home'),
  'Game/UI/img_btn_back.png': draw(signButton, 64, 66, BLUE, 'back'),
  'Game/UI/img_btn_guanbi.png': draw(signButton, 48, 50, RED, 'close'),
  'Game/UI/img_btn_guanbi_da.png': draw(signButton, 64, 66, RED, 'close'),
  'Game/UI/img_btn_tips.png': draw(signButton, 64, 66, BLUE, 'question'),
  'Game/UI/img_btn_tab_1.png': draw(tab, 160, 76, ORANGE, true),
  'Game/UI/img_btn_tab_2.png': draw(tab, 160, 76, ORANGE, false),
  'Game/UI/img_bg_common_01.png': stretchable(draw(board, 490, 429, ACCENT), 56, 56, 62, 56),
  'Game/UI/img_icon_common_ad_01.png': compose(62, 52, icon('video', 31, 26, 62, 52)),
  'Game/UI/img_icon_common_ad_02.png': compose(80, 66, icon('video', 40, 33, 80, 66)),
  'Game/UI/img_text_btn_icon_yes.png': draw(caption, 100, 54, '确定', ON_BUTTON),
  'Game/UI/img_text_btn_icon_no.png': draw(caption, 100, 54, '取消', deep(BLUE)),
  'Game/UI/img_text_tips_001.png': compose(
    400,
    150,
    at(0, 6, caption(400, 62, '是否开启', ON_SCREEN)),
    at(0, 78, caption(400, 66, '无尽模式？', ON_SCREEN)),
  ),

  // In the run
  'Game/UI/img_progrems_battle_rim.png': compose(
    294,
    44,
    plate('#fff', { x: 0, y: 0, width: 294, height: 44, radius: 22 }),
  ),
  'Game/UI/img_progrems_battle_bg.png': draw(track, 284, 34, '#4b3a7c', 2),
  'Game/UI/img_progrems_battle_bar.png': draw(bar, 280, 30, YELLOW),
  'Game/UI/img_progress_01_2(1).png': draw(gauge, 58, 321),
  'Game/UI/img_progress_01_1(1).png': draw(rainbow, 58, 321),
  'Game/UI/img_icon_key_01.png': compose(64, 72, icon('key', 32, 36, 64, 72)),
  'Game/UI/img_icon_key_02.png': compose(64, 72, icon('keyEmpty', 32, 36, 64, 72)),
  'Game/UI/img_beAttack.png': draw(alarm, 144, 256),
  'Game/UI/img_hudun.png': draw(shield, 96, 96),
  'Game/UI/img_shoushi.png': compose(88, 88, rimmed(icon('hand', 44, 43, 76, 76, 1), 4, ON_SCREEN)),

  // Results and offers
  'Game/UI/img_title_gongxi.png': draw(ribbon, 480, 132, RED),
  'Game/UI/img_title_tanchuang.png': draw(ribbon, 420, 116, ORANGE),
  'Game/UI/img_title_shibai.png': draw(ribbon, 480, 132, '#7f8fd8'),
  'Game/UI/img_bg_title.png': compose(
    480,
    132,
    ribbon(480, 132, PURPLE),
    at(96, 16, caption(316, 76, '要复活吗？', deep(PURPLE))), // further right than a title without the blank after its mark
  ),
  'Game/UI/img_icon_win_title_a.png': draw(laurel, 80, 130),
  'Game/UI/img_icon_win_title_b.png': compose(
    190,
    120,
    icon('star', 44, 74, 74),
    icon('star', 146, 74, 74),
    icon('star', 95, 52, 104),
  ),
  'Game/UI/img_bg_jianglibeishu.png': compose(360, 206, dial(180, 177, 167, ZONES)),
  'Game/UI/img_icon_jianglibeishuzhizhen.png': draw(needle, 42, 109),
  'Game/UI/img_font_01.png': draw(numbers, 832, 84, '0123456789+-x', RED),
  'Game/UI/img_icon_zhuanpan_zailaiyici.png': compose(110, 110, icon('wheel', 55, 55, 110)),
  'Game/UI/img_icon_wujin_big.png': draw(thing, 200, 200, 'infinity', 4),
  'Game/UI/img_icon_chongci_big.png': draw(thing, 200, 200, 'rocket', 4),
  'Game/UI/img_light.png': compose(440, 440, rays(440)),
  ...titles(
    [
      'gongxitongguan 恭喜通关',
      'benjujiesuan 本局结算',
      'gongxihuode 恭喜获得',
      'shiyongpifu 试用皮肤',
      'zuanshibuzu 钻石不足',
      'tilibuzu 补充体力',
    ],
    RED,
  ),
  ...titles(['tongguanshibai 通关失败'], '#7f8fd8'),
  ...titles(
    [
      'meiriqiandao 每日签到',
      'xingyunzhuanpan 幸运转盘',
      'xingyunbaoxiang 幸运宝箱',
      'shezhi 设置',
      'gailvgongshi 概率公示',
    ],
    ORANGE,
  ),
  ...lines(150, 44, ['zhijielingqu 直接领取', 'xiacizaishuo 下次再说', 'dianjichakan 点击查看'], ON_SCREEN),
  ...lines(
    172,
    54,
    [
      'shuangbeilingqu 双倍领取',
      'sanbeilingqu 三倍领取',
      'mianfeilingqu 免费领取',
      'mianfeichoujiang 免费抽奖',
      'jixuyouxi 继续游戏',
      'zailaiyici 再来一次',
      'tiaoguobenguan 跳过本关',
      'shuangbeiqiandao 双倍签到',
    ],
    ON_BUTTON,
  ),
  ...lines(92, 54, ['choujiang 抽奖', 'qiandao 签到'], ON_BUTTON),
  ...lines(68, 36, ['guanqia 关卡'], '#563125'),
  ...lines(140, 40, ['chongcijuli 冲刺距离', 'choujiangcishu 抽奖次数'], ON_SCREEN),
  ...lines(90, 32, ['manji 已满级'], ON_BUTTON),
  ...lines(
    90,
    44,
    ['yinyue 音乐', 'yinxiao 音效', 'zhendong 震动', 'fuzhuang 服装', 'faxing 发型', 'chibang 翅膀'],
    ON_SCREEN,
  ),
  ...lines(
    76,
    28,
    ['day1 第一天', 'day2 第二天', 'day3 第三天', 'day4 第四天', 'day5 第五天', 'day6 第六天', 'day7 第七天'],
    ON_SCREEN,
  ),

  // Lucky wheel, sign-in, chests, outfits, settings
  'Game/UI/img_bg_jiangli.png': stretchable(draw(glow, 72, 128), 2, 2, 2, 2),
  'Game/UI/img_zhuanpan_pan.png': compose(
    314,
    314,
    disc(314, ['#ff7f9f', '#fff3dc', '#7cc4ff', '#fff3dc', '#ffc94a', '#fff3dc', '#ab95ff', '#9be8b4']),
  ),
  'Game/UI/img_zhuanpan_kuang.png': compose(394, 400, ring(394, 314)),
  'Game/UI/img_zhuanpan_zhizhen.png': draw(pointer, 76, 116, RED),
  'Game/UI/img_qiandao_di.png': draw(card, 90, 130, '#cfc4f5'),
  'Game/UI/img_qiandao_di_jintian.png': draw(card, 90, 130, YELLOW, '#fff1c2'),
  'Game/UI/img_qiandao_di_day7.png': stretchable(draw(card, 300, 150, ORANGE, '#ffe9b0', 22), 30, 30, 34, 30),
  'Game/UI/img_qiandao_zhezhao.png': compose(
    90,
    130,
    plate('#6a55c8', { x: 2, y: 2, width: 86, height: 124, radius: 18 }, 0.3),
  ),
  'Game/UI/img_qiandao_yilingqu.png': draw(thing, 64, 64, 'tick', 8),
  'Game/UI/img_baoxiang.png': draw(thing, 104, 92, 'chest'),
  'Game/UI/img_baoxiang_di.png': draw(card, 120, 120, '#cfc4f5', '#f4efff', 24),
  'Game/UI/img_pifu_di.png': draw(card, 130, 160, '#cfc4f5', '#f7f3ff', 22),
  'Game/UI/img_pifu_xuanzhong.png': draw(frame, 138, 168),
  'Game/UI/img_pifu_ban.png': stretchable(draw(sheet, 576, 460), 60, 60, 10, 60),
  'Game/UI/img_icon_suo.png': draw(thing, 50, 50, 'lock'),
  'Game/UI/img_baoxiang_dajiang.png': compose(
    124,
    40,
    jelly({ x: 3, y: 3, width: 118, height: 33, radius: 16 }, RED),
    at(12, 3, caption(100, 32, '最佳奖励', deep(RED))),
  ),
  'Game/UI/img_shezhi_yinyue.png': draw(signButton, 60, 62, RED, 'music'),
  'Game/UI/img_shezhi_yinxiao.png': draw(signButton, 60, 62, BLUE, 'sound'),
  'Game/UI/img_shezhi_zhendong.png': draw(signButton, 60, 62, ORANGE, 'vibration'),
  'Game/UI/img_kaiguan_di.png': draw(track, 132, 50, '#b9b0d6'),
  'Game/UI/img_kaiguan_tiao.png': draw(bar, 120, 38, GREEN),
  'Game/UI/img_kaiguan_niu.png': compose(62, 62, knob(62, ACCENT)),

  // Framework
  'Vyn/UI/img_rectangle_14.png': draw(even, 16, 16, '#fff'),
  'Vyn/UI/img_rectangle_mask_06.png': draw(band, 576, 70),
  'Vyn/UI/img_rectangle_mask_07.png': draw(even, 16, 16, '#2a1775c4'),
  'Game/UI/img_light_sky.png': draw(skylight, 16, 165),
  'Vyn/UI/img_rectangle_mask_09.png': draw(even, 89, 321, '#fff'),
  'Vyn/UI/img_corner_12.png': stretchable(
    compose(40, 40, plate('#fff', { x: 0, y: 0, width: 40, height: 40, radius: 12 })),
    13,
    13,
    13,
    13,
  ),
  'Vyn/UI/img_icon_hand.png': draw(thing, 110, 110, 'hand'),
  'Vyn/UI/img_close2.png': draw(signButton, 24, 24, '#8d86a8', 'close'),
  'Vyn/UI/img_ad_text2.png': compose(
    40,
    14,
    plate(INK, { x: 0, y: 0, width: 40, height: 14, radius: 4 }, 0.6),
    `<text x="20" y="10.8" font-family="Noto Sans SC" font-weight="900" font-size="10" text-anchor="middle" fill="#fff">广告</text>`,
  ),

  // Start
  'Init/Logo/img_rectangle_14.png': draw(dawn, 32, 256),
  'Init/img_bg_2x.png': draw(bubbles, 192, 192),
  'Init/Preload/img_LOGO.png': draw(title, 440, 230),
};

/** The button of the key chests, with the places of the three keys that the layout lays over it. */
function chestButton(width: number, height: number): string {
  const slots = [28, 50, 73].map(
    (x) => `<g transform="translate(${x} 62) scale(-1 1)">${icon('keyEmpty', 0, 0, 25, 28)}</g>`,
  );
  return [
    button(width, height, RED, 'normal', 0.72),
    icon('chest', width / 2, 25, 50),
    plate(deep(RED), { x: 10, y: 47, width: width - 20, height: 30, radius: 12 }),
    `<g opacity=".55">${slots.join('')}</g>`,
    at(8, 76, caption(width - 16, 25, '领钥匙', deep(RED))),
  ].join('');
}

/** Words that lie on a title ribbon of the given colour; each entry names its file and says what it reads. */
function titles(entries: string[], paint: string): Pictures {
  return lines(300, 76, entries, deep(paint));
}

function lines(width: number, height: number, entries: string[], outline: string): Pictures {
  return Object.fromEntries(
    entries.map((entry) => {
      const [file, text] = entry.split(' ');
      return [`Game/UI/img_icon_text_${file}.png`, draw(caption, width, height, text, outline)];
    }),
  );
}

/** The three skill cards below the avatar. */
function skills(): Pictures {
  const looks = [
    { text: '速度', sign: draw(thing, 84, 84, 'shoe'), paint: BLUE },
    {
      text: '能量',
      sign: compose(84, 84, at(42, 42, at(-22, -39, charge(44, 78)), 1, 30)),
      paint: ORANGE,
    },
    { text: '奖励', sign: draw(thing, 84, 84, 'gift'), paint: RED },
  ];
  const pictures = looks.flatMap(({ text, sign, paint }, i) => [
    [`Game/UI/icon_mainui_shengjiicon0${i + 1}.png`, sign],
    [`Game/UI/img_text_skill_0${i + 1}.png`, draw(caption, 74, 36, text, deep(paint))],
    [`Game/UI/img_jineng_di_0${i + 1}.png`, compose(180, 200, at(17, 4, card(146, 192, paint, '#ffffff', 28)))],
  ]);
  return {
    ...Object.fromEntries(pictures),
    'Game/UI/img_jineng_jiage.png': stretchable(draw(pill, 112, 34, INK, 0.8), 16, 17, 16, 17),
  };
}

/** A short, full energy gauge. */
function charge(width: number, height: number): string {
  const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: width / 2 - 2 };
  return plate('#3d3068', box) + rainbow(width, height);
}

/** The hollow of the energy gauge. */
function gauge(width: number, height: number): string {
  const box = { x: 1, y: 1, width: width - 2, height: height - 2, radius: width / 2 - 1 };
  const marks = Array.from({ length: 9 }, (_, i) => line(`M20 ${36 + i * 31}H38`, 3));
  return `${plate('#fff', box)}${plate('#3d3068', inset(box, 6))}${plate('#57478c', { ...inset(box, 6), y: 11, height: height - 18 })}<g opacity=".25">${flat('#fff', ...marks)}</g>`;
}

/** The filling of the gauge, from the bottom up. */
function rainbow(width: number, height: number): string {
  const paint = fade('#ff4f7b', '#ff9d1f', '#ffd93b', '#4fdc7c', '#3fb4ff', '#9b6bff');
  const box = { x: 7, y: 7, width: width - 14, height: height - 14, radius: width / 2 - 7 };
  return `${paint.defs}${plate(paint.paint, box)}${plate('#fff', { x: 14, y: 26, width: 8, height: height - 60, radius: 4 }, 0.5)}`;
}

/** Red light at the edges of the screen. It leaves the road free, whose colours must be told apart. */
function alarm(width: number, height: number): string {
  const area = `filterUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}"`;
  const soft = `<defs><filter id="alarm" ${area}><feGaussianBlur stdDeviation="5"/></filter></defs>`;
  const frame = `M-20 -20H${width + 20}V${height + 20}H-20ZM6 6V${height - 6}H${width - 6}V6Z`;
  return `${soft}<path d="${frame}" fill="#ff2a4d" fill-rule="evenodd" filter="url(#alarm)"/>`;
}

/** A golden soap bubble around her, while nothing can happen to her. */
function shield(size: number): string {
  const r = size / 2;
  const defs = `<defs><radialGradient id="shield"><stop offset=".55" stop-color="#ffe14d" stop-opacity=".08"/>
    <stop offset=".86" stop-color="#ffc21f" stop-opacity=".7"/><stop offset=".92" stop-color="#fff"/>
    <stop offset=".96" stop-color="#ffb01f"/><stop offset="1" stop-color="#ffb01f" stop-opacity="0"/></radialGradient></defs>`;
  return defs + flat('url(#shield)', circle(r, r, r)) + flat('#fff', line('M17 38A33 33 0 0 1 36 17', 4));
}

/** Half a laurel wreath. */
function laurel(width: number, height: number): string {
  const leaf = path('M0 0C-17 -8 -22 -28 -12 -44C4 -34 9 -16 0 0Z', 3);
  const leaves = [0, 1, 2, 3].map((i) => {
    const [x, y, turn] = [width * (0.43 + i * i * 0.012), height * (0.93 - i * 0.19), i * 8 - 22];
    return at(x, y, leaf, 0.86, turn) + at(x, y, leaf, 0.86, turn + 62);
  });
  const gold = fade('#ffe27d', '#ffb72b');
  return gold.defs + rimmed(flat(gold.paint, ...leaves), 3.5);
}

/** The dial's needle; it turns about the middle of its hub. */
function needle(width: number, height: number): string {
  const x = width / 2;
  return rimmed(flat(INK, path(`M${x} 9L${x + 7} ${height - 24}H${x - 7}Z`, 5)), 3.5) + icon('hub', x, 87, width - 1);
}

/** The panel that rises from the lower edge of the screen. */
function sheet(width: number, height: number): string {
  const box = { x: 0, y: 2, width, height: height + 60, radius: 48 };
  const paper = fade('#ffffff', '#f3edff');
  return (
    paper.defs +
    plate('#fff', box) +
    plate(ACCENT, inset(box, 5)) +
    plate(paper.paint, inset(box, 16)) +
    spark(inset(box, 5), 0.88, 4)
  );
}

/** Around the outfit that she tries on. It has no tick: that would say that the player has it. */
function frame(width: number, height: number): string {
  const box = `x="8" y="8" width="${width - 16}" height="${height - 16}" rx="24" fill="none"`;
  return `<rect ${box} stroke="#fff" stroke-width="11"/><rect ${box} stroke="${ORANGE}" stroke-width="7"/>`;
}

/** Behind overlays: light in the middle, and opaque, so that nothing of the screen below competes with them. */
function glow(width: number, height: number): string {
  const defs = `<defs><radialGradient id="glow" cy=".44" r=".7"><stop stop-color="#6a45d0"/>
    <stop offset=".55" stop-color="#3a2585"/><stop offset="1" stop-color="#21164d"/></radialGradient></defs>`;
  return defs + flat('url(#glow)', rect(0, 0, width, height));
}

function even(width: number, height: number, paint: string): string {
  return flat(paint, rect(0, 0, width, height));
}

/** A dark band that ends softly, for a line of text. */
function band(width: number, height: number): string {
  const stops = veil('#241a4a', [0, 0], [0.2, 0.78], [0.8, 0.78], [1, 0]);
  return `<defs><linearGradient id="band">${stops}</linearGradient></defs>${flat('url(#band)', rect(0, 0, width, height))}`;
}

/** Covers the sky for a moment, and ends softly above the road. */
function skylight(width: number, height: number): string {
  const stops = veil('#fff6ea', [0, 1], [0.62, 1], [1, 0]);
  return `<defs><linearGradient id="sky" x2="0" y2="1">${stops}</linearGradient></defs>${flat('url(#sky)', rect(0, 0, width, height))}`;
}

/** Rises from the lower edge of the victory screen: buttons stand out before it, and the dance above stays bright. */
function dawn(width: number, height: number): string {
  const sky = fade('#6fb2ff', '#c5dcff', '#fff0dc');
  return sky.defs + flat(sky.paint, rect(0, 0, width, height));
}

/** A tile of the ground behind the loading picture. */
function bubbles(width: number, height: number): string {
  const rings = [
    [48, 48, 26],
    [144, 144, 26],
    [144, 48, 12],
    [48, 144, 12],
  ].map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`);
  return `${even(width, height, '#8fc4ff')}<g fill="#a6d1ff">${rings.join('')}</g>`;
}

function title(width: number, height: number): string {
  const balls = [
    [34, 176, 22, YELLOW],
    [404, 46, 20, RED],
    [62, 34, 13, BLUE],
    [386, 190, 15, PURPLE],
    [220, 204, 12, GREEN],
  ] as const;
  const bubbles = balls.map(([x, y, r, paint]) =>
    jelly({ x: x - r, y: y - r, width: 2 * r, height: 2 * r, radius: r }, paint),
  );
  return logo(width, height, TITLE, [RED, ORANGE, '#2fb56d', BLUE], bubbles.join(''));
}
