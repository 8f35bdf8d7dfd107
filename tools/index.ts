/* `#tools`: what a game's description, table check and bot use. It runs in Node and is never delivered. */

export { dice, randomNormal, withDice } from './dice';
export type { Game } from './game';
export { useGameFiles } from './headless';
export { path } from './project';
export { mean, median, percent, print, printTable } from './report';
export { checkWritten, listOf, readText, textOf, throwFaults, type WrittenTable, writeTables } from './tables';
