/*
 * Works out the percentages once, when the scene awakes, and draws a list cell from the entry with
 * the same index. Weights and items are matched by position only, so both arrays must keep the
 * same order.
 */
import type { ProbabilitypublicityLayout, ProbabilitypublicityLayout_m_listCell } from '../../../layouts';
import { VynClick, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { WHEEL_ID } from '../data/rewards';
import { ItemType } from '../gameEnum';

/** The odds: shows the chance of each prize of the lucky wheel. */
export class Probabilitypublicity extends VynScene.SceneBase<ProbabilitypublicityLayout> {
  override vynOnAwake(): void {
    VessikSdk.showSpot();
    const { LuckyWheel } = GameData;
    const { weightArr } = LuckyWheel.getItemArrObjByID(WHEEL_ID);
    const total = weightArr.reduce((sum, weight) => sum + weight, 0);
    const { m_list } = this.owner;
    const odds = LuckyWheel.getItemArr.map(({ number, picSkin, type }, i) => {
      // With weights 1, 1 and 2 the total is 4, which gives 25, 25 and 50 percent.
      return { num: number, url: picSkin, prob: (weightArr[i] / total) * 100, type };
    });
    m_list.draw = (cell, i) => drawOdds(cell, odds[i]);
    m_list.array = odds;
  }

  override vynButton(): void {
    this.btnOnUp(this.owner.mengban, () => this.closeScene(), VynClick.EmEffectType.NoEffect);
  }
}

interface Odds {
  num: number;
  url: string;
  prob: number;
  type: ItemType;
}

function drawOdds(
  { icon, numtxt, probtxt }: ProbabilitypublicityLayout_m_listCell,
  { num, url, prob, type }: Odds,
): void {
  // An outfit gets a smaller icon further to the right, and its count is hidden.
  const isOutfit = type === ItemType.Skin;
  icon.picture = url;
  icon.scale(isOutfit ? 0.5 : 0.9);
  icon.x = isOutfit ? 100 : 62;
  numtxt.text = `×${num}`;
  numtxt.visible = !isOutfit;
  // Entries are rounded separately, so the shown values need not add up to 100: three equal
  // weights show 33.33% three times.
  probtxt.text = `${prob.toFixed(2)}%`;
}
