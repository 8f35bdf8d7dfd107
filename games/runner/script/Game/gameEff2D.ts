import { Box, clock, type Point, stage } from '#engine';
import { type VynColor, VynEff2D, VynSound, VynTimer, VynTools } from '../../vyn/vyn';

const { Glitter, Particle, SkinUrl } = VynEff2D;
const { randomGetOne } = VynTools.Arr;
const { randomOneInt } = VynTools.Num;
type Colors = VynEff2D.Colors;
type Range = VynTools.Num.Range;

/** Particle presets: confetti, fireworks, glitter. Those without an owner end by themselves. */
export const GameEff2D = {
  /** Shoots confetti in from the upper corners, for a little more than a second. */
  interfacePointJet(parent: Box = stage): void {
    const { width, height } = stage;
    const paper = [SkinUrl.矩形1];
    const jet = (x: number, y: number, angle: Range, colors?: Colors) =>
      Particle.downwardSpray(parent, { x, y }, [10, 30], [10, 30], angle, paper, colors);
    VynTimer.frameNumLoop(7, 10, GameEff2D, () => {
      for (let round = 0; round < 5; round += 1) {
        jet(width / 4, -100, TO_RIGHT, randomGetOne(JETS));
        jet((width * 3) / 4, -100, TO_LEFT, randomGetOne(JETS));
        jet(-100, height / 4, TO_RIGHT);
        jet(width + 100, height / 4, TO_LEFT, randomGetOne(JETS));
      }
    });
  },

  /** Sends four pairs of fire streams across the screen from its lower corners. */
  completeCross(): void {
    const { width, height } = stage;
    const spark = (point: Point) =>
      Particle.fallingVertical(stage, point, null, null, null, TURNED, [SkinUrl.花2], FIRE, null, ...GLIDE);
    for (let i = 0; i < 4; i += 1) {
      for (const isFromLeft of [true, false]) {
        const at = { x: isFromLeft ? -200 : width + 200, y: height };
        VynTimer.frameLoop(1, at, () => {
          at.x += isFromLeft ? 20 : -20;
          at.y -= 7 * i + 5;
          spark(at);
          if (isFromLeft ? at.x > width : at.x < 0) clock.stopAll(at);
        });
      }
    }
  },

  /** Shows slanting rows of stars, falling and rising in turn. */
  completeSidelingCross(): void {
    const { width, height } = stage;
    const look = { width: 100, height: height * 2.5, rotation: 40, zOrder: 1000, touchable: false };
    const carrier = stage.add(new Box().set(look));
    for (let row = 0; row < 20; row += 1) {
      const isFalling = row % 2 === 0;
      const at = { x: isFalling ? 0 : width, y: (row * height * 2.5) / 20 };
      VynTimer.frameNumLoop(2, 50, at, () => {
        at.x += isFalling ? 40 : -40;
        const [fall, motion] = isFalling ? [Particle.fallingVertical, GLIDE] : [Particle.fallingVertical_Reverse, RISE];
        fall(carrier, at, null, null, null, TURNED, [SkinUrl.星星8], FIRE, null, ...motion);
        if (isFalling ? at.x > width : at.x < 0) clock.stopAll(at);
      });
    }
  },

  /** Shows confetti while fireworks burst in the middle. `done` is called with the last of them. */
  fireworksCelebrate(done?: (() => void) | null): void {
    const { width, height } = stage;
    const papers = [SkinUrl.矩形1, SkinUrl.矩形2, SkinUrl.矩形3];
    const top = { x: width / 2, y: 0 };
    VynTimer.frameNumRandomLoop(1, 3, 150, GameEff2D, () =>
      Particle.fallingRotate(null, top, [width, 0], [10, 30], [10, 30], papers, null, [300, height], [1, 8]),
    );
    const middle = { x: width / 2, y: height / 2 - 50 };
    VynTimer.frameNumRandomLoop(
      10,
      25,
      16,
      GameEff2D,
      () => firework(stage, VynTools.Point.randomPointByCenter(middle, 500, 150)[0], SkinUrl.花4),
      () => done?.(),
    );
  },

  oneFireworks1(parent: Box | null, centerPoint: Point): void {
    firework(parent, centerPoint, SkinUrl.星星1);
  },

  /** Throws splinters, like those of an opened chest. */
  oneFireworks2(parent: Box | null, centerPoint: Point): void {
    for (const [count, color] of SPLINTERS) {
      const colors: Colors = [color, color];
      for (let i = 0; i < count; i += 1) splinter(parent, centerPoint, colors, [40, 120], [5, 15]);
    }
  },

  oneFireworks3(parent: Box | null, centerPoint: Point): void {
    for (let i = 0; i < 20; i += 1) splinter(parent, centerPoint, null, [30, 80], [3, 8]);
  },

  /** Shows a ring of flowers with more flowers inside. */
  circleFlowe(parent: Box | null): void {
    const middle = { x: stage.width / 2, y: stage.height / 2 };
    const fly = (distance: Range) => burst(parent, middle, SkinUrl.花4, distance, 35, 5);
    for (let i = 0; i < 90; i += 1) fly([500, 500]);
    for (let i = 0; i < 180; i += 1) fly([100, 480]);
  },

  /** Shows twinkling stars on both sides of a point, until the owner's timers are cleared. */
  bothBlinkOnSprite1(parent: Box, { x, y }: Point, owner: object): void {
    for (const side of [-200, 200]) twinkle(parent, { x: x + side, y }, [150, 100], 80, owner);
  },

  /** Shows small twinkling stars around a point, until the owner's timers are cleared. */
  bothBlinkOnSprite2(parent: Box, centerPoint: Point, owner: object): void {
    twinkle(parent, centerPoint, [120, 50], 40, owner);
  },

  /** Shows stars that burst out of a point, with the button sound. */
  circleExplode(parent: Box | null, centerPoint: Point, time = 0): void {
    VynTimer.once(time, GameEff2D, () => {
      for (let i = 0; i < 40; i += 1) burst(parent, centerPoint, SkinUrl.星星8, [30, 30], 5, 5);
      VynSound.playSound();
    });
  },
};

const TURNED: Range = [0, 360];
const TO_RIGHT: Range = [0, 90];
const TO_LEFT: Range = [90, 180];

/** Distance, speed and acceleration of the falling sparks. */
const GLIDE: [Range, Range, Range] = [
  [100, 200],
  [0.8, 1.5],
  [0.05, 0.1],
];
const RISE = GLIDE.map(([a, b]) => [-a, -b]) as typeof GLIDE;

const FIRE: Colors = [
  [255, 222, 0, 1],
  [255, 24, 0, 1],
];

const JETS: Colors[] = [
  [
    [255, 33, 33, 1],
    [200, 33, 255, 1],
  ],
  [
    [33, 255, 216, 1],
    [59, 255, 33, 1],
  ],
  [
    [169, 255, 33, 1],
    [255, 111, 33, 1],
  ],
  [
    [255, 111, 33, 1],
    [255, 33, 33, 1],
  ],
];

const SPLINTERS: [count: number, color: VynColor.RGBA][] = [
  [5, [50, 50, 50, 1]],
  [5, [156, 99, 55, 1]],
  [10, [120, 120, 120, 1]],
];

/** Shows a ring of pieces. Half of them form the outer ring, the others fill it. */
function firework(parent: Box | null, point: Point, picture: string): void {
  const count = 2 * randomOneInt(10, 20);
  const radius = randomOneInt(100, 300);
  for (let i = 0; i < count; i += 1) {
    burst(parent, point, picture, [radius, radius], 30);
    burst(parent, point, picture, [50, radius - 20], 30);
  }
}

function burst(parent: Box | null, at: Point, picture: string, distance: Range, time: number, zOrder?: number): void {
  const frames: Range = [time, time];
  Particle.sprayRound(parent, at, null, [20, 40], null, [picture], null, distance, frames, null, null, zOrder);
}

function splinter(parent: Box | null, at: Point, colors: Colors | null, distance: Range, time: Range): void {
  const paper = [SkinUrl.矩形1];
  Particle.sprayRound(parent, at, [10, 30], null, null, paper, colors, distance, time, null, [5, 15]);
}

function twinkle(parent: Box, at: Point, spread: [x: number, y: number], size: number, owner: object): void {
  const star = () => Glitter.blinkStar(parent, at, spread, [SkinUrl.星星1], null, [size, size]);
  VynTimer.frameRandomLoop(30, 50, owner, star, true);
}
