import type { Box } from '#engine';

/** Which buttons react, and whether the stage's own touches do. */
export enum EmfilterType {
  all,
  none,
  stage,
  /** Every button reacts, but not the stage. */
  button,
  /** Only the listed buttons react, and the stage. */
  someBtnIncludeStage,
  someBtnExcludeStage,
}

/** Whether touches may pass the filter at all. */
export let absolute = true;

export function setAbsolute(isOn: boolean): void {
  absolute = isOn;
}

/** The one filter that every touch of the game passes. It is checked at each touch event. */
export const Filter = {
  value: EmfilterType.all,
  someBtnArr: [] as Box[],

  setValue(filterType: EmfilterType, someBtnArr: Box[] = []): void {
    Filter.value = filterType;
    if (!isList(filterType)) Filter.someBtnArr = [];
    else if (someBtnArr.length) Filter.someBtnArr = someBtnArr;
    else console.log('如果为筛选值为某些按钮，则必须输入按钮名称数组');
  },

  checkBtn(target: Box): boolean {
    const { value } = Filter;
    if (!absolute) return false;
    if (isList(value)) return Filter.someBtnArr.includes(target);
    return value === EmfilterType.all || value === EmfilterType.button;
  },

  checkStage(): boolean {
    const { all, stage, someBtnIncludeStage } = EmfilterType;
    const { value } = Filter;
    return absolute && (value === all || value === stage || value === someBtnIncludeStage);
  },
};

function isList(type: EmfilterType): boolean {
  return type === EmfilterType.someBtnIncludeStage || type === EmfilterType.someBtnExcludeStage;
}
