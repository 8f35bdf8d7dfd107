/*
 * Drives a list of 100 records with simulated fingers and frames, and checks which cells it shows,
 * where it stands and which events it sends. Before each test a new list is put on the shared
 * stage. Its viewport is 220 high and its records start 60 apart, from which the expected
 * positions and indices follow. Assignments and finger moves take effect at once, while glides,
 * springs and tweens need `runFrames` to advance.
 */
import { beforeEach, expect, test } from 'vitest';
import { runFrames } from '#testing';
import type { Box } from '../box';
import { createLayout } from '../layout/layout';
import { stage } from '../stage';
import { fingers } from '../touch/touch';
import type { Label } from './label';
import type { List } from './list';

const data = {
  children: [
    {
      type: 'List',
      name: 'list',
      width: 300,
      height: 220,
      scroll: 'y',
      gapY: 10,
      cell: { width: 300, height: 50, children: [{ type: 'Label', name: 'title' }, { name: 'star' }] },
    },
  ],
};

type Cell = Box & { title: Label; star: Box };

let list: List<Cell>;

beforeEach(() => {
  // The fingers and the stage outlive a test, and some tests end with a finger still down.
  fingers.loseAll();
  stage.destroyChildren();
  stage.set({ width: 576, height: 1024 });
  list = stage.add(createLayout<Box & { list: List<Cell> }>(data)).list;
  list.array = Array.from({ length: 100 }, (_, i) => ({ title: `No. ${i}`, star: { visible: i % 2 === 0 } }));
});

function shown(): string[] {
  // The content also holds hidden spare cells, and reuse mixes the order of its children, so they
  // are filtered and then sorted by place.
  const cells = (list.content.children as Cell[]).filter(({ visible }) => visible);
  return cells.sort((a, b) => a.y - b.y).map(({ title }) => title.text.slice(4));
}

/** Pulls the list up by `distance` within a few frames, and lets go unless `holds`. */
function pull(distance: number, holds = false): void {
  // A frame runs after each quarter of the way and none before the lift, so the list is let go
  // while it moves.
  fingers.press(1, 100, 200);
  for (let part = 1; part <= 4; part += 1) {
    fingers.move(1, 100, 200 - (distance * part) / 4);
    runFrames(1);
  }
  if (!holds) fingers.lift(1, 100, 200 - distance);
}

test('only what can be seen has a cell, and cells come in again', () => {
  expect(shown()).toEqual(['0', '1', '2', '3']);
  list.scrollTo(50);
  expect(shown()).toEqual(['50', '51', '52', '53']);
  // From 3030 the viewport reaches to 3250, past the start of record 54 at 3240, so a fifth cell
  // is needed.
  list.position += 30;
  expect(shown()).toEqual(['50', '51', '52', '53', '54']);
  expect(list.content.children.length).toBeLessThanOrEqual(6);
  expect(list.cellAt(51)?.star.visible).toBe(false);
  expect(list.cellAt(0)).toBe(null);
  // The content is 100 × 60 - 10 = 5990 long, so the list stops at 5770, within record 96.
  list.scrollTo(1000);
  expect(shown()).toEqual(['96', '97', '98', '99']);
});

test('new records are shown where the list is, or at its new end', () => {
  list.scrollTo(20);
  list.array = list.array.map(() => ({ title: 'No. new' }));
  expect({ position: list.position, first: shown()[0] }).toEqual({ position: 1200, first: 'new' });
  list.array = [{ title: 'No. only' }];
  expect({ position: list.position, shown: shown() }).toEqual({ position: 0, shown: ['only'] });
});

test('records that change under the finger don’t stop it, and each cell is drawn once', () => {
  const drawn: number[] = [];
  list.draw = (_, index) => drawn.push(index);
  pull(100, true);
  // Forgets what the pull itself drew. At 100 the viewport ends at 320 and so touches records 1 to
  // 5; `refresh` draws these, and `applyScroll` then skips them because they have cells.
  drawn.length = 0;
  list.array = [...list.array];
  expect(drawn.sort()).toEqual([1, 2, 3, 4, 5]);
  // The distance counts from the press at 200, not from the last move, so 150 shows that the drag
  // kept its start.
  fingers.move(1, 100, 50);
  expect(list.position).toBe(150);
});

test('a list glides on after the finger, and the finger stops it without a click', () => {
  const clicked: number[] = [];
  list.on('cell', null, (type, index) => type === 'click' && clicked.push(index));
  pull(160);
  const left = list.position;
  expect(left).toBeGreaterThan(150);
  runFrames(10);
  expect(list.position).toBeGreaterThan(left + 100);
  fingers.press(1, 100, 100);
  const stopped = list.position;
  runFrames(5);
  fingers.lift(1, 100, 100);
  runFrames(60);
  expect({ position: list.position, clicked }).toEqual({ position: stopped, clicked: [] });
  fingers.press(1, 100, 100);
  fingers.lift(1, 100, 100);
  expect(clicked.length).toBe(1);
});

test('a finger that stops a gliding list does not click the dialog behind it', () => {
  let clicks = 0;
  (list.parent as Box).on('click', null, () => (clicks += 1));
  pull(160);
  runFrames(10);
  // The first tap is captured because the list still moves; the frames after it let the list come
  // to rest, so the second gets through.
  for (const expected of [0, 1]) {
    fingers.press(1, 100, 100);
    fingers.lift(1, 100, 100);
    expect(clicks).toBe(expected);
    runFrames(60);
  }
});

test('a list that is destroyed while it glides draws nothing more, also when it is told to', () => {
  pull(400);
  const drawn: number[] = [];
  list.draw = (_, index) => drawn.push(index);
  list.destroy();
  runFrames(2);
  // The list still has its records and cells here; `renderCell` returns before `draw` once the
  // list is destroyed.
  list.refresh();
  expect(drawn).toEqual([]);
});

test('the end gives way to the finger and springs back', () => {
  pull(-150, true);
  expect(list.position).toBeLessThan(-30);
  expect(list.position).toBeGreaterThan(-80);
  fingers.lift(1, 100, 350);
  runFrames(60);
  expect(list.position).toBe(0);
});

test('a finger that the phone takes away lets go', () => {
  pull(100, true);
  fingers.lose(1);
  runFrames(120);
  const left = list.position;
  // A panel ignores a press while it still has a finger, so this pull moves the list only if the
  // lost one was released.
  pull(100);
  runFrames(120);
  expect(list.position).toBeGreaterThan(left + 90);
});

test('a click selects, once', () => {
  const selected: number[] = [];
  list.selectable = true;
  list.on('select', null, (index) => selected.push(index));
  for (let i = 0; i < 2; i += 1) {
    // Record 1 reaches from 60 to 110. The second click sets the same index, which returns before
    // the event.
    fingers.press(1, 100, 70);
    fingers.lift(1, 100, 70);
  }
  expect({ selected, selectedIndex: list.selectedIndex }).toEqual({ selected: [1], selectedIndex: 1 });
});

test('it moves to a record in its time and then says so', () => {
  let isDone = false;
  list.tweenTo(10, 200, () => {
    isDone = true;
  });
  runFrames(6);
  expect({ hasBegun: list.position > 0, isOnItsWay: list.position < 600, isDone }).toEqual({
    hasBegun: true,
    isOnItsWay: true,
    isDone: false,
  });
  runFrames(8);
  expect({ position: list.position, isDone }).toEqual({ position: 600, isDone: true });
});

test('a list that goes sideways fills its columns from top to bottom', () => {
  list.set({ scroll: 'x', rows: 2, gapY: 0, width: 700 });
  // `rows` and `gapY` are plain fields, so cells already shown keep their old places until this
  // call.
  list.refresh();
  expect([list.cellAt(1)?.x, list.cellAt(1)?.y, list.cellAt(2)?.x]).toEqual([0, 50, 300]);
});
