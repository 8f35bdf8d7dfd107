import { type Box, clock, MathUtils, Shape } from '#engine';
import type { ZombieScript } from '../battle/zombieScript';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';

/** The health bars above the zombies that have been hit. */
export class HealthBars {
  private readonly bars = new Map<ZombieScript, Bar>();

  constructor(private readonly parent: Box) {}

  clear(): void {
    this.bars.clear();
    this.parent.destroyChildren();
  }

  /** Called in every frame. */
  update(): void {
    if (!plugins.game.state) this.clear();
    else plugins.game.zombieControlList.forEach(this.follow);
  }

  private follow = (zombie: ZombieScript): void => {
    if (zombie.health > 0 && zombie.health < 1) this.show(zombie);
    else this.remove(zombie);
  };

  private show(zombie: ZombieScript): void {
    const bar = this.bars.get(zombie) ?? this.add(zombie);
    bar.shown = MathUtils.damp(bar.shown, zombie.health, DRAIN_PER_SECOND, clock.delta / 1000);
    bar.rest.width = (BAR_UNITS.width - 2 * BAR_UNITS.rim) * bar.shown;
    bar.rest.color = COLORS.find(({ upTo }) => bar.shown <= upTo)?.color;
    const { x, y } = PlimsyTools.worldToScreenPoint(GameData.camera, zombie.headPosition);
    bar.ground.set({ x, y });
    bar.ground.scale(Math.max(LEAST_SIZE_FRACTION, Math.min(FULL_SIZE_METRES / zombie.distance, 1)));
  }

  private add(zombie: ZombieScript): Bar {
    const { width, height, rim } = BAR_UNITS;
    const look = { color: GROUND_COLOR, width, height, corner: height / 2, anchor: 0.5 };
    const ground = this.parent.add(new Shape().set(look));
    const rest = ground.add(new Shape().set({ x: rim, y: rim, height: height - 2 * rim, corner: height / 2 - rim }));
    const bar = { ground, rest, shown: 1 };
    this.bars.set(zombie, bar);
    return bar;
  }

  private remove(zombie: ZombieScript): void {
    this.bars.get(zombie)?.ground.destroy();
    this.bars.delete(zombie);
  }
}

interface Bar {
  ground: Shape;
  rest: Shape;
  /** The fraction of the bar that is filled. It follows the zombie's health smoothly. */
  shown: number;
}

const BAR_UNITS = { width: 84, height: 16, rim: 3 };
const GROUND_COLOR = 0x2c2358;
/** The colour of a bar that is filled up to a fraction of its length. */
const COLORS = [
  { upTo: 0.3, color: 0xff4a5c },
  { upTo: 0.6, color: 0xffc02e },
  { upTo: 1, color: 0x6fe04a },
];
/** The distance up to which a zombie's bar has its full size. Further away it is smaller. */
const FULL_SIZE_METRES = 9;
/** The size of the bars of the furthest zombies. */
const LEAST_SIZE_FRACTION = 0.62;
const DRAIN_PER_SECOND = 21;
