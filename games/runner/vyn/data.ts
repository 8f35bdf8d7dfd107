/*
 * Tables: lists of rows, each with an `ID` of its own. Where a number is looked for, most operations also find a text that
 * reads as it; those that don't say "exactly".
 */
export { BaseTable, type Row } from './data/baseTable';
export { EntiretyTable } from './data/entiretyTable';
export { ItmeTable, type Reward } from './data/itemTable';

/** Unused: the game has no tasks. */
export class TasKTable {}
