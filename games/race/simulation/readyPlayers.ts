import { EPropType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { PlayerReadyData } from '../framework/playerReadyData';
import type { CharactorRow } from '../framework/tables';

/** Draws the twelve racers of a match, in their start order. */
export function drawReadyPlayers(skin: CharactorRow): PlayerReadyData[] {
  const { nameManager, skinManager } = GlobalUnit;
  const ownPlace = drawOwnPlace(skin);
  return nameManager.GenRandomIcon(GameConst.totalPlayerCount).map((iconUrl, i) => {
    const place = i + 1;
    const opponent = () => ({
      iconUrl,
      name: nameManager.GenRandomName(),
      skinId: skinManager.GetRandomAISkinId(),
    });
    const racer = place === ownPlace ? ownData(skin) : opponent();
    return Object.assign(new PlayerReadyData(), racer, { rankCount: place, teamId: place % 2 });
  });
}

export function ownName(): string {
  return GlobalUnit.dataManager.userName || '你';
}

/** Draws a start place near the end, unless the skin has a better one. */
function drawOwnPlace(skin: CharactorRow): number {
  const best = GlobalUnit.skinManager.GetProp(skin, EPropType.StartPos);
  const place = best ? MathEx.RandomInt(1, best.pro_value + 1) : MathEx.RandomInt(10, 13);
  return Math.min(place, GameConst.totalPlayerCount);
}

function ownData({ id }: CharactorRow): Partial<PlayerReadyData> {
  const iconUrl = GlobalUnit.dataManager.userIcon || 'ui_main/default_icon.png';
  return { isSelf: true, name: ownName(), iconUrl, skinId: id };
}
