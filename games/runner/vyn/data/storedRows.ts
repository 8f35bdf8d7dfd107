import { storage as phone } from '#engine';
import * as VynStorage from '../storage';
import type { Row } from './baseTable';

/** The valid rows of a stored table: null where nothing is stored, undefined for a text that holds no list of rows. */
export function storedRows<Kind extends Row>(key: string): Kind[] | null | undefined {
  const list = VynStorage.listIn<Kind | null>(phone.get(key));
  if (!list?.length) return list as [] | null | undefined;
  const rows = list.filter(
    (row): row is Kind => typeof row === 'object' && row !== null && ('ID' in row || 'name' in row),
  );
  return rows.length ? rows : undefined;
}

/**
 * Copies the player's progress from the rows of an earlier version to those of the same names: the given columns, or
 * else `complete` and the higher `degreeNum`.
 */
export function takeProgress(rows: Row[], earlier: Row[], columns?: string[]): void {
  for (const old of earlier) {
    for (const row of rows.filter(({ name }) => name === old.name)) {
      if (columns) compareLastInforByPro(row, old, columns);
      else compareLastDefaultPro(row, old);
    }
  }
}

function compareLastInforByPro(row: Row, old: Row, columns: string[]): void {
  for (const column of columns) row[column] = old[column];
}

function compareLastDefaultPro(row: Row, old: Row): void {
  if (old.complete) row.complete = true;
  if ((old.degreeNum ?? 0) > (row.degreeNum ?? 0)) row.degreeNum = old.degreeNum;
}
