import { readFileSync } from 'node:fs';
import { Ajv2019 } from 'ajv/dist/2019';
import { expect, test } from 'vitest';
import schema from '../../engine/screen/layout/layout.schema.json';
import { prefabs } from './testViews';

const check = new Ajv2019({ strictTypes: false, strictTuples: false }).compile(schema);

test.each(prefabs)('%s is a layout', (name) => {
  check(JSON.parse(readFileSync(new URL(`../assets/${name}`, import.meta.url), 'utf8')));
  expect(check.errors).toBe(null);
});
