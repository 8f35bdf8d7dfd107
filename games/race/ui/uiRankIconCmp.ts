import { Picture } from '#engine';
import type { RankRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';

/** The badge of a rank, with the step within it. */
export class UIRankIconCmp extends WKUI<Picture> {
  UpdateImgs({ rank_icon, rank_count_icon }: RankRow): void {
    this.owner.picture = `ui_rank/${rank_icon}`;
    this.FindCMP('img_rank_count', Picture)?.set({ picture: `ui_rank/${rank_count_icon}` });
  }
}
