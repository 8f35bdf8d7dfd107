import { EntiretyTable, ItmeTable, type Row } from '../../../vyn/data';
import { VynPath } from '../../../vyn/path';
import * as VynStorage from '../../../vyn/storage';
import { randomGetOne } from '../../../vyn/tools/arr';
import { ItemPathWay, ItemType, Part } from '../gameEnum';

export interface ItemRow extends Row {
  type: ItemType;
  /** The name of the outfit's node in the girl prefab, and of its icon. */
  name: string;
  part: Part;
  pathWay: ItemPathWay;
  /** The price in diamonds, the number of videos, or the sign-in day, depending on `pathWay`. */
  condition: string;
}

/** An item as screens show and give it, with its pictures from small to large. */
export interface Item extends ItemRow {
  iconSkin: string;
  picSkin: string;
  picBigSkin: string;
  number: number;
  /** Its index in the reward list from which it was drawn. */
  index: number;
}

export class ItemData extends ItmeTable<ItemRow> {
  /** A new item record of this ID; the caller may change it. */
  getItemBaseByID(ID: number): Item {
    const row = this.getObjByID(ID) as ItemRow;
    const [icon, picture, large] = row.type === ItemType.Skin ? [`SkinIcon/${row.name}`] : PICTURES[ID];
    return {
      ...row,
      iconSkin: pathOf(icon),
      picSkin: pathOf(picture ?? icon),
      picBigSkin: pathOf(large ?? picture ?? icon),
      number: 1,
      index: 0,
    };
  }
}

/** The pictures of items that are not outfits, from small to large. */
const PICTURES: Record<number, string[]> = {
  101: ['img_icon_money_01', 'img_icon_money_01b', 'img_icon_zuanshibig'],
  102: ['img_icon_money_01', 'img_icon_money_01b', 'img_icon_zuanshibig'],
  103: ['img_icon_money_02', 'img_icon_money_02', 'img_icon_tili_02'],
  301: ['img_icon_zhuanpan_zailaiyici'],
  401: ['img_icon_wujin_big'],
};

function pathOf(picture: string): string {
  return `${VynPath.GameUI}${picture}.png`;
}

/** The outfits, which of them the player owns, and which are equipped. */
export class SkinData extends EntiretyTable<ItemRow> {
  constructor(items: ItemRow[]) {
    super(
      'SkinData/arr',
      items.filter(({ type }) => type === ItemType.Skin),
    );
    for (const ID of Object.values(FIRST)) this.setObjCompeletByID(ID);
  }

  get pitchDressID(): number {
    return WORN[Part.dress].value;
  }
  set pitchDressID(ID: number) {
    WORN[Part.dress].value = ID;
  }

  get pitchHairID(): number {
    return WORN[Part.hair].value;
  }
  set pitchHairID(ID: number) {
    WORN[Part.hair].value = ID;
  }

  get pitchWingID(): number {
    return WORN[Part.wing].value;
  }
  set pitchWingID(ID: number) {
    WORN[Part.wing].value = ID;
  }

  get pitchDressName(): string {
    return this.wornName(Part.dress);
  }
  get pitchHairName(): string {
    return this.wornName(Part.hair);
  }
  get pitchWingName(): string {
    return this.wornName(Part.wing);
  }

  getSkinArrByPart(part: Part): ItemRow[] {
    return this.arr.filter((row) => row.part === part);
  }

  /** Unlocks and equips an outfit. */
  setCompeletByData({ ID, part }: Pick<ItemRow, 'ID' | 'part'>): void {
    WORN[part].value = ID;
    this.setObjCompeletByID(ID);
  }

  /** The ID of random wings that the player doesn't own; undefined when he owns all. */
  getRanSkinTryByWing(): number | undefined {
    return randomGetOne(this.getSkinArrByPart(Part.wing).filter(({ complete }) => !complete))?.ID;
  }

  /** The first outfit that can still be obtained this way. */
  firstToWin(pathWay: ItemPathWay): ItemRow | undefined {
    return this.arr.find((row) => row.pathWay === pathWay && !row.complete);
  }

  /** Whether an outfit is left that doesn't come from chests or the daily sign-in. */
  get getNoCompeletExCheckAndLottery(): boolean {
    const elsewhere = [ItemPathWay.LotteryChest, ItemPathWay.CheckIn];
    return this.arr.some(({ pathWay, complete }) => !complete && !elsewhere.includes(pathWay));
  }

  /** The name of the equipped outfit; of the first one if the stored ID is invalid. */
  private wornName(part: Part): string {
    return this.getNameByID(WORN[part].value) ?? (this.getNameByID(FIRST[part]) as string);
  }
}

/** The outfits that the player owns and wears from the start. */
const FIRST = { [Part.dress]: 201, [Part.hair]: 207, [Part.wing]: 213 };

const WORN = {
  [Part.dress]: VynStorage.number('SkinData/pitchDressID', null, FIRST[Part.dress]),
  [Part.hair]: VynStorage.number('SkinData/pitchHairID', null, FIRST[Part.hair]),
  [Part.wing]: VynStorage.number('SkinData/pitchWingID', null, FIRST[Part.wing]),
};
