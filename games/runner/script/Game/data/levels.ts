import { Game } from '../../../vyn/control';
import { BaseTable, ItmeTable, type Row } from '../../../vyn/data';
import { Now } from '../../../vyn/date';
import * as VynStorage from '../../../vyn/storage';
import { objCopy } from '../../../vyn/tools/objArray';
import { LevelMode } from '../gameEnum';

/** A road segment. */
export interface RoadRow extends Row {
  name: string;
  /** The distance to the start of the next segment. */
  length: number;
  /** The rise to the start of the next segment. */
  height: number;
}

/** A segment in a level. */
export interface RoadRecord extends RoadRow {
  /** The colours of its bubble groups, as in "2_2_1"; 0 is random. "0" alone includes the last gate's colour. */
  color: string;
  /** The colour of the first bubble group: 1 until it is chosen, undefined without such a group. */
  index1?: number;
  /** The colour of the second bubble group, like `index1`. */
  index2?: number;
  /** The colour of the third bubble group, like `index1`. */
  index3?: number;
}

export interface LevelRow extends Row {
  /** The IDs of its segments, from start to finish. */
  roadArr: number[];
  colour: (string | number)[];
}

export class RoadData extends ItmeTable<RoadRow> {}

/** The levels, the current mode, and the entries to endless runs. */
export class LevelData extends ItmeTable<LevelRow> {
  mode = LevelMode.common;

  constructor(
    rows: LevelRow[],
    private readonly roads: RoadData,
  ) {
    super(rows);
  }

  /** The segments of the current level, as copies that may be changed. */
  getRoadDataArr(): RoadRecord[] {
    const { roadArr, colour } = (this.getObjByID(Game.level) ?? this.getObjByID(1)) as LevelRow;
    return roadArr.map((ID, i) => {
      const row = this.roads.getObjByID(ID);
      return { ...(row && objCopy(row)), color: String(colour[i] || '0') } as RoadRecord;
    });
  }

  /** The number of stored entries to endless runs. */
  get endlessFreeNum(): number {
    return endlessFreeNum.value;
  }
  set endlessFreeNum(count: number) {
    endlessFreeNum.value = count;
  }

  /** The day of the month of the last free endless run. */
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

/** An object on a segment. The prefix of its name is that of its prefab. */
export interface RoadPart {
  name: string;
  active: boolean;
  data: Record<`local${'Position' | 'RotationEuler' | 'Scale'}${'X' | 'Y' | 'Z'}`, number>;
}

export interface RoadsMsgRow extends Row {
  name: string;
  childData: RoadPart[];
}

/** The objects of each segment. */
export class RoadsMsgData extends BaseTable<RoadsMsgRow> {
  getChildDataArrByRoadName(name: string): RoadPart[] | undefined {
    return this.arr.find((row) => row.name === name)?.childData;
  }
}
