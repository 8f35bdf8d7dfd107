import { beforeEach, describe, expect, test } from 'vitest';
import { step } from '../../frame';
import { Box } from '../box';
import { List } from '../nodes/list';
import { type Stage, stage } from '../stage';
import { boxAt } from './hitTest';
import { fingers, type Touch } from './touch';

let heard: string[];

beforeEach(() => {
  fingers.loseAll();
  stage.destroyChildren();
  stage.width = 576;
  stage.height = 1024;
  heard = [];
});

/** A box that notes what it hears. */
function place(name: string, fields: Partial<Box>, parent: Box = stage): Box {
  const box = parent.add(new Box().set({ name, width: 100, height: 100 }).set(fields));
  for (const type of ['down', 'move', 'up', 'out', 'click'] as const)
    box.on(type, heard, () => heard.push(`${name} ${type}`));
  return box;
}

function told(): string[] {
  return heard.splice(0);
}

test('a tap goes from the topmost box up to the stage, and can be stopped on its way', () => {
  const panel = place('panel', { x: 50, y: 50, width: 300, height: 300 });
  const button = place('button', { x: 20, y: 20 }, panel);
  const seen: unknown[] = [];
  const look = ({ target, currentTarget, stageX, finger }: Touch) => seen.push([target, currentTarget, stageX, finger]);
  stage.on('down', seen, look);
  fingers.press(7, 80, 80);
  fingers.lift(7, 85, 85);
  expect(told()).toEqual(['button down', 'panel down', 'button up', 'panel up', 'button click', 'panel click']);
  expect(seen).toEqual([[button, stage, 80, 7]]);
  button.on('down', seen, (touch) => touch.stopPropagation());
  fingers.press(7, 80, 80);
  expect(told()).toEqual(['button down']);
  expect(seen.length).toBe(1);
  stage.offAll(seen);
});

test('a finger that slides off a button clicks nothing, also not what holds the button', () => {
  const panel = place('panel', { width: 300, height: 300 });
  place('button', {}, panel);
  fingers.press(1, 50, 50);
  fingers.move(1, 200, 200);
  fingers.lift(1, 200, 200);
  expect(told()).toEqual(['button down', 'panel down', 'button out', 'panel move', 'panel up']);
});

test('a box that gets covered under the finger hears that the finger has left it', () => {
  place('pad', { width: 300, height: 300 });
  fingers.press(1, 50, 50);
  place('cover', { width: 576, height: 1024 });
  fingers.lift(1, 50, 50);
  expect(told()).toEqual(['pad down', 'pad out', 'cover up']);
});

test('a finger that is held by a list belongs to it alone', () => {
  const list = place('list', { width: 300, height: 300 });
  place('cell', {}, list);
  list.once('move', null, (touch) => touch.capture(list));
  fingers.press(1, 50, 50);
  told();
  fingers.move(1, 50, 70);
  fingers.move(1, 500, 900);
  fingers.lift(1, 50, 50);
  expect(told()).toEqual(['cell move', 'list move', 'cell out', 'list move', 'list up']);
});

test('a lost finger is out and up', () => {
  place('pad', {});
  const ends: string[] = [];
  for (const type of ['out', 'up'] as const) stage.on(type, ends, () => ends.push(type));
  fingers.press(1, 50, 50);
  fingers.lose(1);
  fingers.lift(1, 50, 50);
  expect(told()).toEqual(['pad down', 'pad out']);
  expect(ends).toEqual(['out', 'up']);
  stage.offAll(ends);
});

describe('the second tap of a double tap', () => {
  const tap = (x = 50, y = 50) => {
    fingers.press(1, x, y);
    step(80);
    fingers.lift(1, x, y);
  };
  /** A tap on "first" shows or hides a panel that lies over "below". */
  const change = (panel: Box, first: Box) => first.on('click', null, () => panel.set({ visible: !panel.visible }));

  beforeEach(() => {
    place('below', {});
    const panel = place('panel', { width: 576, height: 1024 });
    change(panel, place('first', {}, panel));
  });

  test('reaches nothing that the first one has uncovered', () => {
    tap();
    told();
    step(120);
    tap(62, 41);
    expect(told()).toEqual([]);
    step(120);
    tap();
    expect(told()).toEqual(['below down', 'below up', 'below click']);
  });

  test('reaches nothing that the first one has opened', () => {
    stage.destroyChildren();
    const panel = place('panel', { visible: false });
    const opener = place('opener', { width: 80, height: 80, zOrder: -1 });
    change(panel, opener);
    tap();
    told();
    step(120);
    tap();
    expect(told()).toEqual([]);
  });

  test.each<[string, () => void]>([
    ['moves on', () => fingers.move(1, 50, 80)],
    ['stays down', () => step(300)],
  ])('is heard if the finger %s: then it was more than a tap', (_, go) => {
    tap();
    told();
    fingers.press(1, 50, 50);
    expect(told()).toEqual([]);
    go();
    expect(told()[0]).toBe('below down');
  });

  test.each<[string, (place: Box) => void]>([
    ['stays', () => {}],
    ['sparkles', (pad) => pad.add(new Box().set({ width: 100, height: 100 }))],
    ['moves', (pad) => pad.set({ x: pad.x + 4 })],
  ])('is no such thing on a button that %s: no tap is lost, however fast they come', (_, react) => {
    const button = place('button', {});
    button.on('click', null, () => react(button));
    told();
    for (let i = 0; i < 10; i += 1) tap();
    expect(told().filter((line) => line === 'button click').length).toBe(10);
  });

  test('is meant for another button when it comes down there', () => {
    place('far', { x: 150 });
    tap();
    told();
    tap(190);
    expect(told()).toEqual(['far down', 'far up', 'far click']);
  });
});

test('several fingers go their own ways, unless the stage follows only one', () => {
  place('left', {});
  place('right', { x: 200 });
  fingers.press(1, 50, 50);
  fingers.press(2, 250, 50);
  fingers.lift(1, 50, 50);
  fingers.lift(2, 250, 50);
  expect(told().filter((line) => line.endsWith('click'))).toEqual(['left click', 'right click']);
  stage.oneFinger = true;
  fingers.press(1, 50, 50);
  fingers.press(2, 250, 50);
  fingers.move(2, 250, 60);
  expect(told()).toEqual(['left down']);
  expect({ pointerX: stage.pointerX, pointerY: stage.pointerY }).toEqual({ pointerX: 50, pointerY: 50 });
  stage.oneFinger = false;
});

test.each([true, false])(
  'a player who changes thumbs keeps control, if the stage follows one finger: %s',
  (oneFinger) => {
    const pad = place('pad', { width: 300, height: 300 });
    let from = 0;
    let moved = 0;
    let steering: number | null = null;
    pad.on('down', null, ({ finger, stageX }) => {
      if (steering === null) [steering, from] = [finger, stageX];
    });
    pad.on('move', null, ({ finger, stageX }) => {
      if (finger === steering) [moved, from] = [moved + stageX - from, stageX];
    });
    pad.on('up', null, ({ finger }) => {
      if (finger === steering) steering = null;
    });
    stage.oneFinger = oneFinger;
    fingers.press(1, 50, 50);
    fingers.press(2, 250, 50);
    fingers.move(1, 60, 50);
    fingers.move(2, 200, 50);
    expect(moved).toBe(10);
    fingers.lift(1, 60, 50);
    fingers.move(2, 190, 50);
    fingers.move(2, 170, 50);
    expect(moved).toBe(-10);
    stage.oneFinger = false;
  },
);

test.each<[string, Partial<Box>, string]>([
  ['the last drawn is hit first', {}, 'above'],
  ['a lower z-order is hit later', { zOrder: -1 }, 'below'],
  ['a hidden box', { visible: false }, 'below'],
  ['one out of life', { active: false }, 'below'],
  ['one that takes no touches', { touchable: false }, 'below'],
  ['one that lets them through', { touchThrough: true }, 'below'],
  ['one scaled to nothing', { scaleX: 0 }, 'below'],
  ['one that is clear', { alpha: 0 }, 'above'],
  ['one that is turned away', { rotation: 90 }, 'below'],
  ['one with an area of its own', { touchArea: [0, 0, 40, 0, 0, 40] }, 'below'],
  ['one with a mask elsewhere', { mask: new Box().set({ width: 20, height: 20 }) }, 'below'],
])('%s', (_, fields, name) => {
  place('below', {});
  place('above', fields);
  expect(boxAt(50, 50).name).toBe(name);
});

test('what reaches over the edge of a cropping box is not hit there', () => {
  const window = place('window', { x: 100, y: 100 });
  place('cell', { y: 60 }, window);
  expect(boxAt(150, 220).name).toBe('cell');
  window.crop = true;
  expect(boxAt(150, 220)).toBe(stage);
  expect(boxAt(150, 180).name).toBe('cell');
});

// Each of these lines must be an error for `npm run check`.
test('the type check finds misspelt events and wrong arguments', () => {
  const gameStage = stage as Stage<{ GameOver: [won: boolean] }>;
  const [box, list] = [new Box(), new List()];
  // @ts-expect-error
  box.on('clik', null, () => {});
  // @ts-expect-error: only lists have it
  box.on('select', null, () => {});
  // @ts-expect-error: the index is a number
  list.on('select', null, (index: string) => index);
  // @ts-expect-error
  gameStage.emit('GameOvr', true);
  // @ts-expect-error
  gameStage.emit('GameOver');
  // @ts-expect-error: the engine knows no event of a game
  stage.emit('GameOver', true);
});
