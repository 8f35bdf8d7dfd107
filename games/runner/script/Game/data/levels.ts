import { Game } from '../../../vyn/control';
import { BaseTable, ItmeTable, type Row } from '../../../vyn/data';
import { Now } from '../../../vyn/date';
import * as VynStorage from '../../../vyn/storage';
import { objCopy } from '../../../vyn/tools/objArray';
import { LevelMode } from '../enums';

/** A kind of segment. */
export interface RoadRow extends Row {
  name: string;
  /** The next segment starts so far ahead and so much higher. */
  length: number;
  height: number;
}

/** A segment as it stands in a level. */
export interface RoadRecord extends RoadRow {
  /** The colours of its bubbles, group by group: "2_2_1". 0 is any; "0" alone, the girl's colour in one of them. */
  color: string;
  /** The colour that each group of bubbles has got; 1 before that, and nothing without the group. */
  index1?: number;
  index2?: number;
  index3?: number;
}

export interface LevelRow extends Row {
  /** The IDs of its segments. */
  roadArr: number[];
  colour: (string | number)[];
}

export class RoadData extends ItmeTable<RoadRow> {}

/** The levels, and how they are played. */
export class LevelData extends ItmeTable<LevelRow> {
  mode = LevelMode.common;

  constructor(
    rows: LevelRow[],
    private readonly roads: RoadData,
  ) {
    super(rows);
  }

  /** The road of the present level, in records that may be written to. */
  getRoadDataArr(): RoadRecord[] {
    const { roadArr, colour } = (this.getObjByID(Game.level) ?? this.getObjByID(1)) as LevelRow;
    return roadArr.map((ID, i) => {
      const row = this.roads.getObjByID(ID);
      return { ...(row && objCopy(row)), color: String(colour[i] || '0') } as RoadRecord;
    });
  }

  /** How many endless runs are paid for. */
  get endlessFreeNum(): number {
    return endlessFreeNum.value;
  }
  set endlessFreeNum(count: number) {
    endlessFreeNum.value = count;
  }

  /** The day of the month on which the day's free endless run was taken last. */
  get freeLastDate(): number {
    return freeLastDate.value;
  }
  set freeLastDate(day: number) {
    freeLastDate.value = day;
  }

  get todayFree(): boolean {
    return this.freeLastDate !== Now.date;
  }
}

const endlessFreeNum = VynStorage.number('LevelData/endlessFreeNum');
const freeLastDate = VynStorage.number('LevelData/lastDate', null, -1);

/** A thing on a segment. The beginning of its name says what it is. */
export interface RoadPart {
  name: string;
  active: boolean;
  data: Record<`local${'Position' | 'RotationEuler' | 'Scale'}${'X' | 'Y' | 'Z'}`, number>;
}

export interface RoadsMsgRow extends Row {
  name: string;
  childData: RoadPart[];
}

/** What stands on each kind of segment. */
export class RoadsMsgData extends BaseTable<RoadsMsgRow> {
  getChildDataArrByRoadName(name: string): RoadPart[] | undefined {
    return this.arr.find((row) => row.name === name)?.childData;
  }
}
