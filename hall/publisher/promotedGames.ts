/* The made-up games that the stand-in publisher promotes. */

export interface PromotedGame {
  key: string;
  title: string;
  description: string;
  /** The icon: a gradient from top to bottom, and SVG shapes on a square of 100. */
  colors: [string, string];
  drawing: string;
}

const face = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})" fill="#3a2f5b"><circle cx="-9" r="3.2"/><circle cx="9" r="3.2"/>
   <path d="M-5 6q5 6 10 0" fill="none" stroke="#3a2f5b" stroke-width="2.6" stroke-linecap="round"/></g>`;

export const PROMOTED_GAMES: PromotedGame[] = [
  {
    key: 'melon',
    title: '西瓜切切乐',
    description: '一刀下去，清凉一夏',
    colors: ['#fff3a6', '#ffc24d'],
    drawing: `<path d="M10 36a40 40 0 0 0 80 0z" fill="#35b86b"/><path d="M15 36a35 35 0 0 0 70 0z" fill="#fff"/>
      <path d="M19 36a31 31 0 0 0 62 0z" fill="#ff5d73"/>${face(50, 48)}`,
  },
  {
    key: 'rocket',
    title: '小火箭快飞',
    description: '躲开陨石，飞向月亮',
    colors: ['#3d3a9e', '#8a6cff'],
    drawing: `<g transform="rotate(35 50 50)"><path d="M41 70l9 22 9-22z" fill="#ffd34d"/>
      <path d="M36 48L23 76l27-10 27 10-13-28z" fill="#ff5d73"/><path d="M50 8q24 22 13 62H37Q26 30 50 8" fill="#fff"/>
      <circle cx="50" cy="38" r="8" fill="#4fc3f7"/></g>`,
  },
  {
    key: 'cat',
    title: '猫咪合合屋',
    description: '合出一屋子小猫',
    colors: ['#ffd1e3', '#ff8fb3'],
    drawing: `<g fill="#fff"><path d="M20 50l2-32 26 16zM80 50l-2-32-26 16z"/><ellipse cx="50" cy="56" rx="33" ry="27"/></g>
      <g fill="#ffb3c9"><circle cx="31" cy="63" r="5"/><circle cx="69" cy="63" r="5"/></g>${face(50, 55)}`,
  },
  {
    key: 'fish',
    title: '深海捞捞鱼',
    description: '钩子放得越深，鱼越大',
    colors: ['#7fe3ff', '#2b8cf0'],
    drawing: `<path d="M62 54l28-20v40z" fill="#ff7a3d"/><ellipse cx="44" cy="54" rx="31" ry="23" fill="#ffa63d"/>
      <g fill="#fff"><circle cx="22" cy="22" r="5"/><circle cx="35" cy="15" r="3"/></g>${face(36, 51)}`,
  },
  {
    key: 'cone',
    title: '甜筒叠叠高',
    description: '再叠一球，千万别倒',
    colors: ['#c9f7e4', '#54d6b0'],
    drawing: `<path d="M31 52l19 40 19-40z" fill="#e8a355"/><circle cx="50" cy="39" r="23" fill="#fff"/>
      <circle cx="50" cy="15" r="6" fill="#ff5d73"/>${face(50, 39)}`,
  },
  {
    key: 'car',
    title: '挪车小能手',
    description: '把停车场清空',
    colors: ['#d6ecff', '#8fbfff'],
    drawing: `<g fill="#ff5d73"><rect x="26" y="26" width="46" height="34" rx="13"/><rect x="11" y="46" width="78" height="23" rx="10"/></g>
      <rect x="33" y="32" width="32" height="14" rx="6" fill="#fff"/>
      <g fill="#fff" stroke="#3a2f5b" stroke-width="7"><circle cx="30" cy="70" r="7"/><circle cx="70" cy="70" r="7"/></g>`,
  },
  {
    key: 'star',
    title: '星星连连消',
    description: '三颗连线，满屏开花',
    colors: ['#c58cff', '#7a4dea'],
    drawing: `<path d="M50 16l11 23 25 3-18 18 4 25-22-12-22 12 4-25-18-18 25-3z" fill="#ffd34d" stroke="#ffd34d"
      stroke-width="7" stroke-linejoin="round"/>${face(50, 52)}`,
  },
  {
    key: 'mushroom',
    title: '蘑菇跳跳村',
    description: '踩着蘑菇跳上天',
    colors: ['#e2f9a8', '#7ed05a'],
    drawing: `<rect x="32" y="46" width="36" height="39" rx="14" fill="#fff4ea"/><path d="M13 53a37 37 0 0 1 74 0z" fill="#ff5d73"/>
      <g fill="#fff"><circle cx="33" cy="39" r="6"/><circle cx="54" cy="29" r="7"/><circle cx="71" cy="42" r="5"/></g>${face(50, 65)}`,
  },
  {
    key: 'donut',
    title: '甜甜圈工坊',
    description: '淋上糖霜，开店迎客',
    colors: ['#b8f0ff', '#62c9f5'],
    drawing: `<g fill="none"><circle cx="50" cy="52" r="23" stroke="#e8a355" stroke-width="25"/>
      <circle cx="50" cy="49" r="22" stroke="#ff8fb3" stroke-width="20"/>
      <circle cx="50" cy="49" r="23" stroke="#fff" stroke-width="4" stroke-dasharray="3 13" stroke-linecap="round"/></g>`,
  },
  {
    key: 'ghost',
    title: '幽灵躲猫猫',
    description: '别被手电筒照到',
    colors: ['#35406e', '#4f8fb8'],
    drawing: `<path d="M23 80V44a27 27 0 0 1 54 0v36q-9 10-18 0-9 10-18 0-9 10-18 0" fill="#fff"/>${face(50, 46)}`,
  },
  {
    key: 'gem',
    title: '宝石挖挖矿',
    description: '一路挖到地心',
    colors: ['#ffc58f', '#ff7a59'],
    drawing: `<path d="M29 22h42l17 21-38 43-38-43z" fill="#4fc3f7"/><path d="M50 22l16 21-16 43-16-43z" fill="#b8f0ff"/>
      <path d="M29 22h42l17 21H12z" fill="#fff" opacity=".45"/>`,
  },
  {
    key: 'chick',
    title: '小鸡快回家',
    description: '画一条路，送它回窝',
    colors: ['#ffb8d9', '#b98cff'],
    drawing: `<circle cx="50" cy="43" r="27" fill="#ffd34d"/>
      <path d="M19 52l11 9 10-8 10 8 10-8 10 8 11-9a31 35 0 0 1-62 0" fill="#fff"/>${face(50, 37)}`,
  },
];

/** A square PNG picture. */
export async function iconOf({ colors: [top, bottom], drawing }: PromotedGame): Promise<Buffer> {
  const { default: sharp } = await import('sharp');
  const svg = `<svg width="192" height="192" viewBox="0 0 100 100">
    <linearGradient id="ground" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
    <rect width="100" height="100" fill="url(#ground)"/>${drawing}</svg>`;
  return sharp(Buffer.from(svg)).png().toBuffer();
}

/** The games as the ad server lists them for WeChat. `icons` is the address of their icons' folder. */
export function adServerRows(icons: string): object[] {
  return PROMOTED_GAMES.map(({ key, title, description }, i) => ({
    app_id: FIRST_ID + i,
    appid: `wx-${key}`,
    app_type: (i % 3) + 1,
    app_icon: `${icons}${key}.png`,
    app_title: title,
    app_desc: description,
    link_path: `home?game=${key}`,
  }));
}

/** The games as the platform server lists them. */
export function platformRows(icons: string): object[] {
  return PROMOTED_GAMES.map(({ key, title, description }, i) => ({
    id: FIRST_ID + i,
    link_appid: `app-${key}`,
    link_page: `games.${key}`,
    link_img: `${icons}${key}.png`,
    link_name: title,
    link_des: description,
    link_path: `home?game=${key}`,
  }));
}

const FIRST_ID = 101;
