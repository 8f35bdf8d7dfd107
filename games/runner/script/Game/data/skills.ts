/*
 * Combines the table of skill levels with the stored level of each skill. Price and effect both
 * come from the row that matches a skill's type and current level. Changes go through the
 * `levelArr` setter, which caps and stores them.
 */
import { BaseTable, type Row } from '../../../vyn/data';
import * as VynStorage from '../../../vyn/storage';
import type { SkillType } from '../gameEnum';

/** A level of a skill. */
export interface SkillRow extends Row {
  level: number;
  /**
   * Also the index of the skill in `levelArr`, so the types have to count up from 0 without gaps.
   */
  type: SkillType;
  /** The price of the next level, in diamonds. */
  consume: number;
  /** The effect as a fraction, the only element: 0.05 adds 5 percent. */
  addition: [number];
}

export class SkillData extends BaseTable<SkillRow> {
  get getTypeNum(): number {
    return new Set(this.arr.map(({ type }) => type)).size;
  }

  /** The level of each skill. */
  get levelArr(): number[] {
    const stored = levelArr.value;
    // A stored level that is absent, 0 or not a number counts as 1: with three skills, a stored
    // [3] reads as [3, 1, 1].
    return Array.from({ length: this.getTypeNum }, (_, type) => Number(stored[type]) || 1);
  }
  set levelArr(levels: number[]) {
    levelArr.value = levels.map((level, type) => Math.min(level, this.getMaxLevelByType(type)));
  }

  /**
   * Raising a skill beyond its last level is allowed, as the setter cuts the sum: 19 + 5 ends at
   * 20 if that is the highest row.
   */
  addLevelByType(type: SkillType, num = 1): void {
    this.levelArr = this.levelArr.map((level, i) => (i === type ? level + num : level));
  }

  getCurLevelByType(type: SkillType): number {
    return this.levelArr[type];
  }

  getMaxLevelByType(type: SkillType): number {
    return Math.max(...this.arr.filter((row) => row.type === type).map(({ level }) => level));
  }

  getCurConsumeByType(type: SkillType): number {
    // The fallback applies when no row has this type and level.
    return this.current(type)?.consume ?? 200;
  }

  getSkillAdditionByType(type: SkillType): number {
    return this.current(type)?.addition[0] ?? 1;
  }

  private current(type: SkillType): SkillRow | undefined {
    const level = this.getCurLevelByType(type);
    return this.arr.find((row) => row.type === type && row.level === level);
  }
}

const levelArr = VynStorage.array<number>('SkillData/levelArr', null, [1, 1, 1]);
