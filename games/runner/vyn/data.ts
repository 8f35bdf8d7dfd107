/*
 * Tables: lists of rows, each with an `ID` of its own. A search for a number also finds it as a text, unless the
 * comment on the function says "exactly".
 */
export { BaseTable, type Row } from './data/baseTable';
export { EntiretyTable } from './data/entiretyTable';
export { ItmeTable, type Reward } from './data/itemTable';

/** Unused: the game has no tasks. */
export class TasKTable {}
