import { stage } from '../../core/stage';
import type { AdRow } from '../ykSdk/types';
import { PlayerInfo } from './playerInfo';

/** Stage events of a jump to a promoted game: it was opened, it wasn't, and in either case it is over. */
export const EVENT_NAVIGATE_SUCCESS = 'NAVIGATE_SUCCESS';
export const EVENT_NAVIGATE_FAILED = 'NAVIGATE_FAILED';
export const EVENT_NAVIGATE_COMPLETED = 'NAVIGATE_COMPLETED';

/** Opens a promoted game through the publisher's SDK. Without it, the jump fails. */
export function navigate(row: AdRow, completed?: () => void): void {
  const succeed = () => void stage.emit(EVENT_NAVIGATE_SUCCESS);
  const fail = () => void stage.emit(EVENT_NAVIGATE_FAILED);
  const complete = () => {
    completed?.();
    stage.emit(EVENT_NAVIGATE_COMPLETED);
  };
  const sdk = globalThis.yk?.sdk;
  if (sdk?.navigate2Mini) {
    sdk.navigate2Mini(row, PlayerInfo.user_id, succeed, fail, complete);
  } else {
    fail();
    complete();
  }
}
