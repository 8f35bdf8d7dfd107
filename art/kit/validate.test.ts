import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { path } from '../../tools/project';
import { gltfErrors } from './validate';

test('every model is valid glTF', { timeout: 300_000 }, async () => {
  const models = readdirSync(path('art/made'), { recursive: true, encoding: 'utf8' }).filter((name) =>
    name.endsWith('.glb'),
  );
  const errors: string[] = [];
  for (const model of models) {
    for (const error of await gltfErrors(readFileSync(path(`art/made/${model}`)))) errors.push(`${model}: ${error}`);
  }
  expect(models).not.toEqual([]);
  expect(errors).toEqual([]);
});
