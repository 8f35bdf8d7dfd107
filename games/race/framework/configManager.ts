import { files, needed } from '#engine';
import type { Table } from './tables';

/** Loads the tables, once, when the game starts. */
export const ConfigManager = {
  AddConfig(table: Table<object>): void {
    queue.push(table);
  },

  /** Loads all queued tables, fills them, and calls back. */
  async StartLoad(onFinished: () => void): Promise<void> {
    await needed(() => files.loadAll(queue.map(({ path }) => path)));
    for (const table of queue) fill(table, files.get(table.path) ?? {});
    onFinished();
  },
};

const queue: Table<object>[] = [];

/** Fills a table with the rows of its file. Keys without a row are left out. */
export function fill<Row>(table: Table<Row>, data: Record<number, Row | null>): void {
  const ids = Object.keys(data)
    .map(Number)
    .filter((id) => data[id] !== null);
  ids.sort((one, other) => one - other);
  table.dataList = ids.map((id) => data[id] as Row);
  table.data = Object.fromEntries(ids.map((id) => [id, data[id] as Row]));
}
