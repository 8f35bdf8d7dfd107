/*
 * Checks each JSON file under the views folder, subfolders included, against the layout schema,
 * with one test per file found at load time.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { Ajv2019 } from 'ajv/dist/2019';
import { expect, test } from 'vitest';
import schema from '../../../engine/screen/layout/layout.schema.json';

const check = new Ajv2019({ strictTypes: false, strictTuples: false }).compile(schema);
const layouts = new URL('../assets/Views/', import.meta.url);
const files = readdirSync(layouts, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.json'));

test.each(files)('%s is a layout', (file) => {
  check(JSON.parse(readFileSync(new URL(file, layouts), 'utf8')));
  // Comparing the errors instead of the boolean result makes a failure print them.
  expect(check.errors).toBe(null);
});
