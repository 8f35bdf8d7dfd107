import { type Color, Model, type Scene3D } from '#engine';

/** What tints a surface: a colour that its own is multiplied by, and light that is added. */
type Tint = readonly [color: Color, light?: Color];

/** The colours of both rooms, and the hour behind the arch. */
interface Decor {
  view: Tint;
  salonWall: Tint;
  workshopWall: Tint;
  niche: Tint;
  rug: Tint;
}

const AS_PAINTED: Tint = [0xffffff];

const DECORS: readonly Decor[] = [
  { view: AS_PAINTED, salonWall: AS_PAINTED, workshopWall: AS_PAINTED, niche: AS_PAINTED, rug: AS_PAINTED },
  // sunset
  {
    view: [0xd8a8c8, 0x8c3038],
    salonWall: [0xfff0d0],
    workshopWall: [0xd0e4ff],
    niche: [0xffc8e0],
    rug: [0xffd8e8, 0x300010],
  },
  // night
  {
    view: [0x7484d0, 0x0c0c38],
    salonWall: [0xdcd4ff],
    workshopWall: [0xe0d0ff, 0x180830],
    niche: [0xb0d8ff],
    rug: [0xc8e4ff],
  },
  // a morning in spring
  {
    view: [0xe0ffe0, 0x501858],
    salonWall: [0xc8f4ff, 0x102030],
    workshopWall: [0xffffb8, 0x301000],
    niche: [0xb0f0e8],
    rug: [0xd8ffe8, 0x002818],
  },
];

/** Every few levels, the rooms have other colours. They only tint the surfaces, so that nothing has to be loaded. */
export function decorate(room: Scene3D, level: number): void {
  const { view, salonWall, workshopWall, niche, rug } = DECORS[Math.floor(level / LEVELS_EACH) % DECORS.length];
  const tint = (path: string, [color, light = 0]: Tint) => {
    const { material } = room.getChild(`beijin/${path}`, Model);
    material.color = color;
    material.emissive = light;
  };
  tint('salon/view', view);
  tint('salon/wall', salonWall);
  tint('workshop/wall', workshopWall);
  tint('workshop/niche', niche);
  tint('dimian2', rug);
}

const LEVELS_EACH = 3;
