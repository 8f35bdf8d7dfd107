import type { Touch } from '#engine';
import { playBtnSound } from '../sound';
import { Filter } from './filter';
import type { Phase } from './touches';

/** The press effects of buttons. */
export enum EmEffectType {
  NoEffect = 'NoEffect',
  Largen = 'Largen',
  Reduce = 'Reduce',
}

/** `Brighten` and `LuminousRing` are unused: no button asks for them. */
export type EffectName = EmEffectType | 'Brighten' | 'LuminousRing';

/** The effect of buttons that name none. */
export let effectType = EmEffectType.Largen;

export class Init {
  readonly VynClick = 'VynClick';

  constructor(effect: EmEffectType) {
    effectType = effect;
  }
}

/** The handlers of a press effect, by phase. */
type PressEffect = { [Each in Phase]?: ShowPress };
type ShowPress = (event: Touch) => void;

/** The press effects by name. There is one object for each, so a button that is bound twice still sounds only once. */
export const ClickEffects: Record<EffectName, PressEffect> = {
  NoEffect: keptWhileBlocked({ down: () => playBtnSound() }),
  Largen: scaleTo(1.1),
  Reduce: scaleTo(0.9),
  Brighten: {},
  LuminousRing: {},
};

function scaleTo(scale: number): PressEffect {
  const back = ({ currentTarget }: Touch) => currentTarget.scale(1);
  const down = ({ currentTarget }: Touch) => {
    if (!Filter.checkBtn(currentTarget)) return;
    currentTarget.scale(scale);
    playBtnSound();
  };
  return keptWhileBlocked({ down, up: back, out: back });
}

/** Binds the effect of a one-shot button again after a press that the filter has blocked. */
function keptWhileBlocked(effect: PressEffect & { down: ShowPress }): PressEffect {
  const { down } = effect;
  effect.down = (touch) => {
    down(touch);
    const { currentTarget } = touch;
    if (!Filter.checkBtn(currentTarget)) currentTarget.once('down', effect, effect.down); // a lasting one stays as it is
  };
  return effect;
}
