import { isRange } from '../core/configData';
import { PanelManager } from '../core/panelManager';
import { UserDataStore } from '../core/userDataStore';

/** The least part of hits for each star. */
const ACCURACIES = [0, 0.5, 0.75];

/** Counts how well a level goes, and praises whoever hits more than once in a row. It pays nothing. */
export class Streak {
  /** Won on a range. */
  gold = 0;
  shots = 0;
  hits = 0;
  heads = 0;
  private hitsInARow = 0;
  private headsInARow = 0;

  /** A shot has hit a head, the rest of somebody, or nobody. */
  count(hit: 'head' | 'body' | null): void {
    this.shots += 1;
    this.hitsInARow = hit ? this.hitsInARow + 1 : 0;
    this.headsInARow = hit === 'head' ? this.headsInARow + 1 : 0;
    if (hit) this.hits += 1;
    if (hit === 'head') this.heads += 1;
    if (this.headsInARow > 1) PanelManager.showWords(`${this.headsInARow} 连爆头！`);
    else if (this.hitsInARow > 1) PanelManager.showWords(`${this.hitsInARow} 连中！`);
  }

  /** A shot on a range has hit something that pays. */
  earn(gold: number): void {
    this.gold += gold;
    this.hits += 1;
  }

  /** None to three, for the part of the shots that have hit. */
  get stars(): number {
    return ACCURACIES.filter((least) => this.hits > 0 && this.hits / this.shots >= least).length;
  }

  /** One line about the whole level. */
  get summary(): string {
    const { gold, shots, hits, heads } = this;
    if (!hits) return '五发全打空，下次瞄准点';
    if (isRange(UserDataStore.levelSceneId)) return `五发子弹打中 ${gold} 金币`;
    if (heads === shots) return `枪枪爆头 ${heads}/${shots}`;
    if (hits === shots) return `弹无虚发 ${hits}/${shots}`;
    return `${shots} 枪 ${hits} 中`;
  }
}
