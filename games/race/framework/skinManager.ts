import type { EPropType } from './enums';
import { MathEx } from './mathEx';
import { modelFile } from './resdefine';
import { CharactorConfig, type CharactorRow, ProertyConfig, type ProertyRow } from './tables';

/** Skins: their models, what opponents wear, and what they can do. */
export class SkinManager {
  private _totalWeight = 0;

  Init(): void {
    this._totalWeight = CharactorConfig.dataList.reduce((sum, { ai_weight }) => sum + ai_weight, 0);
  }

  GetSkinModelPath(id: number): string {
    return modelFile(CharactorConfig.data[id]?.model_path ?? 'player01');
  }

  /** A random skin, by its weight. */
  GetRandomAISkinId(): number {
    const roll = MathEx.Random(0, this._totalWeight);
    let sum = 0;
    const drawn = CharactorConfig.dataList.find(({ ai_weight }) => {
      sum += ai_weight;
      return sum >= roll;
    });
    return (drawn ?? CharactorConfig.dataList[CharactorConfig.dataList.length - 1]).id;
  }

  /** The first property of a kind that the skin has. */
  GetProp(skin: CharactorRow | null | undefined, kind: EPropType): ProertyRow | null {
    const id = skin?.prop_ids.find((id) => ProertyConfig.data[id]?.prop_type === kind);
    return id === undefined ? null : ProertyConfig.data[id];
  }
}
