import { clock, pop } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { RankConfig } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { RankBarLayout } from '../layouts';
import { UIRankIconCmp } from './uiRankIconCmp';
import { noticeOf } from './unlocks';

/** The rank bar of the results: it runs from the old cups to the new ones. */
export class UIRankEndCmp extends WKUI<RankBarLayout> {
  /** The time for which the bar runs, in seconds. */
  private readonly _progressTime = 0.5;
  private _currentProgressNum = 0;
  private _targetProgressNum = 0;
  private _maxProgressNum = 1;
  private _currentTime = 0;
  private _needProgress = false;
  /** The width in which the bar runs. */
  private _progressBgWidth = 0;
  /** Whether the cups reach the next rank, so that the bar gets full. */
  private isRankUp = false;

  onAwake(): void {
    this._progressBgWidth = this.owner.track.width;
  }

  /** Shows the player's rank, and the cups that the race changes. */
  UpdateInfo(change: number): void {
    const { img_rank, img_score, text_score, reward_bg, img_icon, text_notice } = this.owner;
    const { cupCount, currentRankInfo: rank } = GlobalUnit.dataManager;
    img_icon.picture = rank.notice_icon;
    text_notice.text = noticeOf(rank);
    reward_bg.visible = text_notice.text !== ''; // it lies exactly behind the same notice of the results
    img_rank.getScript(UIRankIconCmp)?.UpdateImgs(rank);
    this._currentProgressNum = cupCount;
    this._targetProgressNum = cupCount + change;
    const next = RankConfig.data[rank.id + 1]?.cup_count;
    this._maxProgressNum = next ?? rank.cup_count + change;
    this.isRankUp = next !== undefined && cupCount + change >= next;
    this._currentTime = 0;
    this._needProgress = change !== 0;
    this.draw(cupCount);
    this.owner.light.visible = false;
    img_score.visible = change !== 0;
    if (!change) return;
    text_score.text = `分数${change > 0 ? '+' : ''}${change}`;
    pop(img_score, 0, SCORE_POP_MS);
  }

  override _OnUpdate(): void {
    if (!this._needProgress) return;
    this._currentTime = Math.min(this._currentTime + clock.delta / 1000, this._progressTime);
    this._needProgress = this._currentTime < this._progressTime;
    const { _currentProgressNum, _targetProgressNum, _currentTime, _progressTime } = this;
    this.draw(MathEx.Lerp(_currentProgressNum, _targetProgressNum, _currentTime / _progressTime));
    if (this.isRankUp && !this._needProgress) this.celebrate();
  }

  private draw(value: number): void {
    const fill = MathEx.Clamp01(value / this._maxProgressNum);
    this.owner.progress_front.right = MathEx.Lerp(this._progressBgWidth - 2, 2, fill);
    this.owner.text_progress.text = `${Math.round(value)}/${this._maxProgressNum}`;
  }

  /** Celebrates the new rank that a full bar means. */
  private celebrate(): void {
    const { light, img_rank } = this.owner;
    light.visible = true;
    pop(light, 0, RANK_POP_MS);
    pop(img_rank, 1.5, RANK_POP_MS);
  }
}

const SCORE_POP_MS = 300;
const RANK_POP_MS = 400;
