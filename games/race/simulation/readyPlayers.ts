import { EPropType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { PlayerReadyData } from '../framework/playerReadyData';
import type { CharactorRow } from '../framework/tables';

/** Draws the twelve racers of a match, in their start order. */
export function drawReadyPlayers(skin: CharactorRow): PlayerReadyData[] {
  const count = GameConst.totalPlayerCount;
  const ownPlace = drawOwnPlace(skin);
  const heads = GlobalUnit.nameManager.GenRandomIcon(count);
  const racers = heads.map((head, i) => {
    const place = i + 1;
    const racer = place === ownPlace ? ownData(skin) : opponentData(head);
    return Object.assign(new PlayerReadyData(), racer, { rankCount: place, teamId: place % 2 });
  });
  keepDoublesAway(racers, ownPlace, skin.id);
  return racers;
}

/** Whoever wears the player's skin starts as far from him as can be: nobody takes a neighbour for himself. */
function keepDoublesAway(racers: PlayerReadyData[], ownPlace: number, ownSkin: number): void {
  const nearestFirst = racers
    .filter(({ isSelf }) => !isSelf)
    .sort((a, b) => Math.abs(a.rankCount - ownPlace) - Math.abs(b.rankCount - ownPlace));
  const skins = nearestFirst.map(({ skinId }) => skinId);
  const others = skins.filter((id) => id !== ownSkin);
  nearestFirst.forEach((racer, i) => {
    racer.skinId = others[i] ?? ownSkin;
  });
}

export function ownName(): string {
  return GlobalUnit.dataManager.userName || '你';
}

/** The player starts near the end, unless the skin has a better place. */
function drawOwnPlace(skin: CharactorRow): number {
  const best = GlobalUnit.skinManager.GetProp(skin, EPropType.StartPos);
  const place = best ? MathEx.RandomInt(1, best.pro_value + 1) : MathEx.RandomInt(10, 13);
  return Math.min(place, GameConst.totalPlayerCount);
}

function ownData({ id }: CharactorRow): Partial<PlayerReadyData> {
  const iconUrl = GlobalUnit.dataManager.userIcon || 'ui_main/default_icon.png';
  return { isSelf: true, name: ownName(), iconUrl, skinId: id };
}

function opponentData(iconUrl: string): Partial<PlayerReadyData> {
  const { nameManager, skinManager } = GlobalUnit;
  return { name: nameManager.GenRandomName(), iconUrl, skinId: skinManager.GetRandomAISkinId() };
}
