/* Taps: the filter of buttons, their press effects, and their callbacks, with or without a rewarded video. */
export * from './click/buttons';
export { absolute, EmfilterType, Filter, setAbsolute } from './click/filter';
export { ClickEffects, EmEffectType, effectType, Init } from './click/pressEffects';
export { callBackArr, type OnTouch, off, offAllBelow, on, once, type Registration } from './click/touches';
export * from './click/videoButtons';
