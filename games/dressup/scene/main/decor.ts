import { type Color, Model, type Scene3D } from '#engine';

/** The tint of a surface: a colour by which its own is multiplied, and light that is added. */
type Tint = readonly [color: Color, light?: Color];

/** The colours of both rooms. */
interface Decor {
  salonWall: Tint;
  workshopWall: Tint;
  niche: Tint;
  rug: Tint;
}

/** Gives the rooms other colours every few levels. That only tints their surfaces, so that nothing has to be loaded. */
export function decorate(room: Scene3D, level: number): void {
  const { salonWall, workshopWall, niche, rug } = DECORS[Math.floor(level / LEVELS_PER_DECOR) % DECORS.length];
  const tint = (path: string, [color, light = 0]: Tint) => {
    const { material } = room.getChild(`beijin/${path}`, Model);
    material.color = color;
    material.emissive = light;
  };
  tint('salon/wall', salonWall);
  tint('workshop/wall', workshopWall);
  tint('workshop/niche', niche);
  tint('dimian2', rug);
}

const LEVELS_PER_DECOR = 3;
const AS_PAINTED: Tint = [0xffffff];

const DECORS: readonly Decor[] = [
  { salonWall: AS_PAINTED, workshopWall: AS_PAINTED, niche: AS_PAINTED, rug: AS_PAINTED },
  {
    salonWall: [0xfff0d0],
    workshopWall: [0xd0e4ff],
    niche: [0xffc8e0],
    rug: [0xffd8e8, 0x300010],
  },
  {
    salonWall: [0xdcd4ff],
    workshopWall: [0xe0d0ff, 0x180830],
    niche: [0xb0d8ff, 0x4c5c80],
    rug: [0xc8e4ff],
  },
  {
    salonWall: [0xc8f4ff, 0x102030],
    workshopWall: [0xffffb8, 0x301000],
    niche: [0xb0f0e8, 0x405058],
    rug: [0xd8ffe8, 0x002818],
  },
];
