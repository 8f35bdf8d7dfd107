/** Prints a line of a bot's report. `console.log` is silenced while a bot plays. */
export function print(line = ''): void {
  process.stdout.write(`${line}\n`);
}

/** Prints records as a table, with their keys as its head. Fractions get one decimal. */
export function printTable(rows: Record<string, string | number>[]): void {
  const columns = [...new Set(rows.flatMap(Object.keys))];
  const lines = [columns, ...rows.map((row) => columns.map((column) => cell(row[column] ?? '')))];
  const widths = columns.map((_, i) => Math.max(...lines.map((line) => line[i].length)));
  for (const line of lines) print(line.map((text, i) => text.padStart(widths[i])).join('   '));
}

function cell(value: string | number): string {
  return typeof value === 'number' && !Number.isInteger(value) ? value.toFixed(1) : String(value);
}

export function mean(figures: number[]): number {
  return figures.reduce((sum, figure) => sum + figure, 0) / figures.length;
}

export function median(figures: number[]): number {
  return [...figures].sort((one, other) => one - other)[Math.floor(figures.length / 2)];
}

/** The percentage of the items that pass a test, as "85 %". */
export function percent<Item>(items: Item[], test: (item: Item) => unknown): string {
  return `${Math.round((100 * items.filter(test).length) / items.length)} %`;
}
