import { isRange } from '../core/configData';
import { visit } from '../core/visit';

/** The player's score in a level. The win panel shows it, but it pays nothing. */
export class Score {
  shots = 0;
  hits = 0;
  heads = 0;
  /** The gold won on a range. */
  gold = 0;

  /** The number of stars, 0 to 3, by the fraction of the shots that have hit. */
  get stars(): number {
    return STAR_ACCURACIES.filter((least) => this.hits > 0 && this.hits / this.shots >= least).length;
  }

  /** The score as one line of text. */
  get summary(): string {
    const { gold, shots, hits, heads } = this;
    if (!hits) return '五发全打空，下次瞄准点';
    if (isRange(visit.sceneNumber)) return `五发子弹打中 ${gold} 金币`;
    if (heads === shots) return `枪枪爆头 ${heads}/${shots}`;
    if (hits === shots) return `弹无虚发 ${hits}/${shots}`;
    return `${shots} 枪 ${hits} 中`;
  }
}

/** The fraction of shots that must hit, for each star. */
const STAR_ACCURACIES = [0, 0.5, 0.75];
