/*
 * Holds the layout schema against real layouts, deliberate mistakes and the node classes. The
 * gallery's files must pass, the broken samples must fail, and the fields that the schema names
 * for a type must exist on an instance of that class. The tests share one compiled validator,
 * whose `errors` belong to its latest call.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { Ajv2019 } from 'ajv/dist/2019';
import { expect, test } from 'vitest';
import { classes } from '../../tree/classes';
import './layout';
import type { Box } from '../box';
import schema from './layout.schema.json';

const check = new Ajv2019({ strictTypes: false, strictTuples: false }).compile(schema);
const examples = new URL('../../gallery/layouts/', import.meta.url);

test.each(readdirSync(examples))('%s is a layout', (file) => {
  check(JSON.parse(readFileSync(new URL(file, examples), 'utf8')));
  // Ajv leaves `errors` at null after a valid layout; comparing that instead of the result makes a
  // failure print what is wrong.
  expect(check.errors).toBe(null);
});

test.each([
  ['a misspelt field', { type: 'Picture', pictur: 'a.png' }],
  ['a field of another kind', { type: 'Picture', text: 'a' }],
  ['a colour as a number', { type: 'Label', color: 0xffffff }],
  ['a grid with three sides', { type: 'Picture', grid: [1, 2, 3] }],
  ['a script without a name', { script: { reward: 2 } }],
  [
    'an ease that there isn’t',
    {
      timelines: {
        open: {
          tracks: {
            x: [
              [0, 0],
              [9, 1, 'fast'],
            ],
          },
        },
      },
    },
  ],
  ['a fault in a child', { children: [{ type: 'Label', text: 'a', children: [{ widht: 3 }] }] }],
])('%s is found', (_, layout) => {
  expect(check(layout)).toBe(false);
});

test('a class of the game’s own may have any fields', () => {
  expect(check({ type: 'Picture', class: 'ui.Coin', worth: 5 })).toBe(true);
});

test('every field that the schema names is one of the node', () => {
  for (const { if: kind, then } of schema.$defs.node.allOf) {
    const name = kind.properties?.type.const;
    if (!name) continue;
    const Kind = classes.find(name) as new () => Box;
    // `in` follows the prototype chain, so accessors and inherited fields such as `x` count too.
    const missing = Object.keys(then.properties ?? {}).filter((field) => !(field in new Kind()));
    expect({ name, missing }).toEqual({ name, missing: [] });
  }
});
