import { GlobalUnit } from '../framework/globalUnit';

/** Begins the next day of the sign-in on another date than that of the last opening; the year doesn't count. */
export function checkDate(): void {
  const { dataManager } = GlobalUnit;
  const last = dataManager.lastSignLoginDate;
  if (last === today()) return;
  if (!last) dataManager.curSignDay = 1;
  else if (dataManager.isGetSignReward) dataManager.curSignDay += 1;
  dataManager.isGetSignReward = false;
  dataManager.lastSignLoginDate = today();
  dataManager.Save();
}

/** Today's date as the saved record has it: the month from 0, "$", and the day. */
function today(): string {
  const now = new Date();
  return `${now.getMonth()}$${now.getDate()}`;
}
