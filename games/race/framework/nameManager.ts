/*
 * Draws opponents' names and pictures at random from lists that `Init` copies out of the tables,
 * so `Init` has to run first.
 */
import { MathEx } from './mathEx';
import { AiNameBehind, AiNamePre, HeadConfig } from './tables';

/** Names and pictures for opponents. */
export class NameManager {
  private _preNames: string[] = [];
  private _behindNames: string[] = [];
  private _icon01s: string[] = [];

  Init(): void {
    this._preNames = AiNamePre.dataList.map(({ name_str }) => name_str);
    this._behindNames = AiNameBehind.dataList.map(({ name_str }) => name_str);
    this._icon01s = HeadConfig.dataList.map(({ icon_01 }) => `icon/${icon_01}`);
  }

  GenRandomName(): string {
    const { _preNames: first, _behindNames: second } = this;
    return first[MathEx.RandomInt(0, first.length)] + second[MathEx.RandomInt(0, second.length)];
  }

  /** `count` pictures, all different. */
  GenRandomIcon(count: number): string[] {
    // Drawn pictures leave this copy, not the shared list. A `count` beyond its length would yield
    // undefined entries.
    const left = [...this._icon01s];
    return Array.from({ length: count }, () => left.splice(MathEx.RandomInt(0, left.length), 1)[0]);
  }
}
