/*
 * Gathers the helpers into one object of shared instances; `LargeNum` is the class itself, for
 * callers to construct.
 */
import { large_number } from './largeNumber';
import { UtilArray } from './utilArray';
import { UtilMath } from './utilMath';
import { UtilObject } from './utilObject';
import { UtilSchedule } from './utilSchedule';
import { UtilString } from './utilString';
import { UtilTime } from './utilTime';

/**
 * Static helpers such as `UtilMath.Clamp` are reached through the class, not through
 * `UtilTool.Math`.
 */
export { large_number, UtilArray, UtilMath, UtilObject, UtilSchedule, UtilString, UtilTime };

/** General helpers by group. */
export const UtilTool = {
  Math: new UtilMath(),
  String: new UtilString(),
  Time: new UtilTime(),
  Array: new UtilArray(),
  Object: new UtilObject(),
  Schedule: new UtilSchedule(),
  LargeNum: large_number,
};
