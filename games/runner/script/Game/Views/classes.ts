/*
 * Registers each class under a fixed prefix plus its key in CLASSES, such as
 * script/Game/Views/Base/Init; the keys must match the names in the layouts, not the paths of the
 * imports.
 */
import { classes } from '#engine';
import { AnimationObj, CloseBtnObj } from '../../../vyn/vyn';
import { Init } from './init';
import { RedDotObj } from './redDotObj';
import { Setting } from './setting';
import { SkillUpgradeObj } from './skillUpgradeObj';

/** Makes known to layouts what they name. */
export function registerClasses(): void {
  for (const [name, type] of Object.entries(CLASSES)) classes.register(`script/Game/Views/${name}`, type);
}

const CLASSES = {
  'Base/AnimationObj': AnimationObj,
  'Base/CloseBtnObj': CloseBtnObj,
  'Base/Init': Init,
  'Base/RedDotObj': RedDotObj,
  'Base/Setting': Setting,
  SkillUpgradeObj,
};
