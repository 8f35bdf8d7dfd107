import { fade, RIM_EDGE, tone } from './paintToy';

export interface Lettering {
  size: number;
  /** Colour of the outline; the letters are white, a little tinted below. */
  outline: string;
  /** A second outline around the first. */
  rim?: string;
  /** The letters from top to bottom. */
  fill?: [top: string, bottom: string];
  font?: 'bold' | 'comic';
  /** The height of the middle of the line above its ends. */
  arch?: number;
}

/** One line of bold lettering around a centre: outlined, with a thick lower edge. */
export function words(text: string, x: number, y: number, look: Lettering): string {
  const { size, outline, rim, fill = ['#fff', tone(outline, 0.45)], font = 'bold', arch = 0 } = look;
  const letters = fade(fill[0], fill[0], fill[1]);
  const [line, edge] = [size * 0.17, size * 0.07];
  const glyphs = arch
    ? arched(text, x, y, size, arch)
    : `<text x="${x}" y="${y + size * MIDDLE_FRACTION}">${text}</text>`;
  const layer = (paint: string, width: number, down = 0) =>
    `<g fill="${paint}" stroke="${paint}" stroke-width="${width}" transform="translate(0 ${down})">${glyphs}</g>`;
  const rims = rim
    ? layer(rim === '#fff' ? RIM_EDGE : tone(rim, -0.1), line * 2.1, edge * 1.8) + layer(rim, line * 2.1)
    : '';
  return `${letters.defs}<g ${FONTS[font]} font-size="${size}" text-anchor="middle" stroke-linejoin="round">
    ${rims}${layer(tone(outline, -0.1), line, edge)}${layer(outline, line)}<g fill="${letters.paint}">${glyphs}</g></g>`;
}

const FONTS = {
  bold: 'font-family="Noto Sans SC" font-weight="900"',
  comic: 'font-family="ZCOOL KuaiLe"',
};

/** From the middle of a Chinese letter down to the line it stands on. */
const MIDDLE_FRACTION = 0.37;

function arched(text: string, x: number, y: number, size: number, arch: number): string {
  const half = ([...text].length - 1) / 2;
  return [...text]
    .map((letter, i) => {
      const side = half ? i / half - 1 : 0;
      const turn = (Math.atan((2 * arch * side) / (size * (half + 0.5))) * 180) / Math.PI;
      const place = `translate(${x + side * half * size} ${y + arch * (side * side - 0.5)}) rotate(${turn})`;
      return `<text transform="${place}" y="${size * MIDDLE_FRACTION}">${letter}</text>`;
    })
    .join('');
}
