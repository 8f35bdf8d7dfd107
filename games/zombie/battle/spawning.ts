import type { Node3D, Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import type { SpawnGroup } from '../framework/tables';
import { battleClock } from './battleClock';

/** Spawns the three groups of a level, each at its own pace and from its own gates. */
export class Spawning {
  /** The number of zombies sent by each group. */
  counts = [0, 0, 0];
  private groups: SpawnGroup[] = [];

  /** `owner` has the timers; `add` puts a zombie into the battle. */
  constructor(
    private readonly owner: object,
    private readonly add: (model: Node3D, type: number, position: Point3D, group: number) => void,
  ) {}

  /** Starts the groups of a level. The first zombie of each comes one gap later. */
  bornZombie(groups: SpawnGroup[]): void {
    this.groups = groups;
    this.counts = [0, 0, 0];
    GameData.zombieCount = groups.reduce((sum, { count }) => sum + count, 0);
    for (const [group, tick] of [this.pont1, this.pont2, this.pont3].entries()) {
      battleClock.every(groups[group].time * 1000, this.owner, tick);
    }
  }

  // The timer of each group has a tick of its own, by which it can be stopped
  private pont1 = (): void => this.spawn(0, this.pont1);
  private pont2 = (): void => this.spawn(1, this.pont2);
  private pont3 = (): void => this.spawn(2, this.pont3);

  /** Sends the next zombie of a group. A tick during a pause is lost. */
  private spawn(group: number, tick: () => void): void {
    if (GameData.gamePause) return;
    const { count, zobieType } = this.groups[group];
    if (this.counts[group] >= count) {
      battleClock.stop(this.owner, tick);
      return;
    }
    const [first, last = first] = zobieType;
    const type = PlimsyTools.random(first, last + 1);
    const model = GameData.getZobieClone(type);
    if (model) this.add(model, type, GameData.zombiePos[PlimsyTools.random(...SPAWN_POINTS[group])], group);
    this.counts[group] += 1;
  }
}

/** The spawn points of each group: the index of the first, and the one after the last. */
const SPAWN_POINTS: [number, number][] = [
  [0, 3],
  [3, 6],
  [6, 8],
];
