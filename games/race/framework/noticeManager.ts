import { MathEx } from './mathEx';
import { LoadConfig } from './tables';

/** Hints for the player, one after the other from a random one on. */
export class NoticeManager {
  private _currentShowIndex = 0;

  Init(): void {
    this._currentShowIndex = MathEx.RandomInt(0, LoadConfig.dataList.length);
  }

  GetNotice(): string {
    const { notice_str } = LoadConfig.dataList[this._currentShowIndex];
    this._currentShowIndex = (this._currentShowIndex + 1) % LoadConfig.dataList.length;
    return notice_str;
  }
}
