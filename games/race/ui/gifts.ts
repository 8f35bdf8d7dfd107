import { EGiftType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { CharactorConfig } from '../framework/tables';

/** The picture of a gift: of coins, revive cards or the skin. */
export function giftIcon(type: number, value: number): string {
  if (type === EGiftType.Coin) return 'ui_main/sp_jinbi.png';
  if (type === EGiftType.RebornCard) return 'ui_main/sp_fuhuokabg.png';
  const skin = type === EGiftType.Skin ? CharactorConfig.data[value] : undefined;
  return skin ? `roleicon/${skin.icon_path}` : '';
}

/** Gives the player a gift for good, and shows it in the home screen's counters. */
export function grant(type: number, value: number): void {
  const { dataManager, uiRoot } = GlobalUnit;
  if (type === EGiftType.Coin) dataManager.coinCount += value;
  if (type === EGiftType.RebornCard) dataManager.rebornCardCount += value;
  if (type === EGiftType.Skin) dataManager.UnlockSkin(value);
  dataManager.Save();
  uiRoot.ui_main.owner.text_coin.text = Math.round(dataManager.coinCount);
  uiRoot.ui_main.rebornTip.text_num.text = Math.round(dataManager.rebornCardCount);
}
