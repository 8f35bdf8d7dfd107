/*
 * Builds layouts from plain data and checks the outcome: members of the root, fields of scripts,
 * fallbacks for unknown names, and timelines as time passes. Trees come from `createLayout`, and
 * adding them to the stage wakes their scripts. Time moves when a test calls `step` or
 * `runTimelineFrames`, so the expected values follow from the keys. The stage and the class
 * registry are shared between the tests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { runMs } from '#testing';
import { files } from '../../files/files';
import { step } from '../../frame';
import { classes } from '../../tree/classes';
import { Script } from '../../tree/script';
import { Box } from '../box';
import { Label } from '../nodes/label';
import { stage } from '../stage';
import { createLayout, type LayoutData, memberOf } from './layout';
import type { Timeline } from './timeline';

// Without this, trees of the previous test would stay on the shared stage and go on running with
// the next one's steps.
beforeEach(() => stage.destroyChildren());

class Start extends Script {
  declare button: Box;
  declare icon: Label;
  declare reward: number;
  awoke = false;

  onAwake() {
    // True only if both references were set and the label had its text before this hook ran.
    this.awoke = this.button.live !== undefined && this.icon.text === '7';
  }
}
// The layouts below name it as 'script/Start', without the ending, and still have to find it.
classes.register('script/Start.ts', Start);

const screen: LayoutData<Box & { btnStart: Box; title: Label }> = {
  width: 576,
  height: 1024,
  script: { class: 'script/Start', reward: 20, button: { node: 'btnStart' }, icon: { node: 'btnStart/badge' } },
  children: [
    {
      type: 'Box',
      name: 'panel',
      children: [{ name: 'btnStart', x: 10, children: [{ type: 'Label', name: 'badge', text: '7' }] }],
    },
    { type: 'Label', name: 'title', text: '#ff0000', color: '#ff0000', centerX: 0 },
  ],
};

test('a layout gives its named nodes to the root, and its scripts their fields before they awake', () => {
  const root = createLayout(screen);
  expect(root.btnStart).toBe(root.find('panel/btnStart'));
  // The same string stays text in one field and becomes 0xff0000 in the other, because the builder
  // converts it only where the field's name ends in "color".
  expect({ text: root.title.text, color: root.title.color }).toEqual({ text: '#ff0000', color: 0xff0000 });
  const start = root.getScript(Start) as Start;
  expect({ reward: start.reward, button: start.button, awoke: start.awoke }).toEqual({
    reward: 20,
    button: root.btnStart,
    awoke: false,
  });
  stage.add(root);
  expect(start.awoke).toBe(true);
  // The data isn't used up: a second build makes new nodes.
  expect(createLayout(screen).btnStart).not.toBe(root.btnStart);
});

test('a layout may hold others, which keep their names to themselves', () => {
  files.put('res/gold.json', { type: 'Label', text: '0', children: [{ name: 'icon' }] });
  const root = createLayout({ children: [{ layout: 'res/gold.json', name: 'gold', text: '99' }] });
  const gold = root.getChild('gold', Label);
  // The outer '99' is set after the inner layout has been built with '0'. The inner builder has
  // its own root, so `icon` becomes a member of `gold`.
  expect({ text: gold.text, hasIcon: 'icon' in root }).toEqual({ text: '99', hasIcon: false });
  expect(memberOf(gold, 'icon', Box)).toBeInstanceOf(Box);
});

test('what a layout names and nobody has leaves the rest as it is, and says so', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const root = createLayout({
    type: 'Label',
    class: 'ui.Lost',
    script: ['script/Lost', 'script/Start'],
    children: [{ name: 'lost' }],
  });
  expect(root).toBeInstanceOf(Label);
  expect({ scripts: root.scripts.length, lost: memberOf(root, 'lost', Box) }).toEqual({
    scripts: 1,
    lost: root.children[0],
  });
  // The class is looked up when the node is created, before its scripts are attached, hence this
  // order.
  expect(warn.mock.calls.map(([text]) => text)).toEqual([
    expect.stringContaining('ui.Lost'),
    expect.stringContaining('script/Lost'),
  ]);
  warn.mockRestore();
});

const animated: LayoutData<Box & { pointer: Box; cover: Box; change: Timeline }> = {
  children: [{ name: 'pointer' }, { name: 'cover', visible: false }],
  timelines: {
    swing: {
      play: 'loop',
      tracks: {
        'pointer/rotation': [
          [0, -90],
          [20, 90],
          [40, -90],
        ],
      },
    },
    change: {
      labels: { change: 6, end: 12 },
      tracks: {
        'cover/visible': [
          [0, true],
          [12, false],
        ],
        alpha: [
          [0, 1],
          [12, 0, 'quadIn'],
        ],
      },
    },
  },
};

/** Runs frames of the animation, 24 of which are a second. */
function runTimelineFrames(frames: number): void {
  runMs((frames * 1000) / 24);
}

test('a timeline that plays by itself begins on the stage and comes round', () => {
  const root = createLayout(animated);
  runTimelineFrames(10);
  expect(root.pointer.rotation).toBe(0);
  stage.add(root);
  // The first key applies as soon as the root is added, before time has passed.
  expect(root.pointer.rotation).toBe(-90);
  runTimelineFrames(10);
  expect(root.pointer.rotation).toBeCloseTo(0);
  // 10 + 40 = 50 frames, which in a loop of 40 is frame 10 again, halfway from -90 to 90.
  runTimelineFrames(40);
  expect(root.pointer.rotation).toBeCloseTo(0);
});

test('a timeline emits its labels and its end, once and in order, and leaves the last look', () => {
  const root = stage.add(createLayout(animated));
  const heard: string[] = [];
  root.change.on('label', null, (name) => heard.push(`${name} ${root.cover.visible}`));
  root.change.on('complete', null, () => heard.push('complete'));
  root.change.play();
  runTimelineFrames(2);
  // `quadIn` squares the progress: 2 of 12 frames give (1/6)² = 1/36 of the way from 1 to 0.
  expect(root.alpha).toBeCloseTo(1 - 1 / 36);
  // One step passes both labels and the end. `cover` is already hidden when 'change' is heard, so
  // the tracks are set before the labels are emitted.
  step(5000);
  runTimelineFrames(5);
  expect(heard).toEqual(['change false', 'end false', 'complete']);
  expect(root.alpha).toBe(0);
});

test('a listener may end a timeline in the middle', () => {
  const root = stage.add(createLayout(animated));
  const heard: string[] = [];
  root.change.on('label', null, (name) => {
    heard.push(name);
    // Neither the label 'end' nor 'complete' may follow, though the same step passes them too.
    root.destroy();
  });
  root.change.on('complete', null, () => heard.push('complete'));
  root.change.play();
  step(5000);
  runTimelineFrames(5);
  expect(heard).toEqual(['change']);
});

test('a timeline waits for its delay and completes once; playing it anew drops the earlier completion', () => {
  const root = stage.add(
    createLayout<Box & { grow: Timeline }>({
      timelines: {
        grow: {
          tracks: {
            scale: [
              [0, 0],
              [24, 1],
            ],
          },
        },
      },
    }),
  );
  const heard: string[] = [];
  root.grow.play(0, false, { done: () => heard.push('dropped') });
  root.grow.play(0, false, { delay: 300, done: () => heard.push('done') });
  step(250);
  // 250 ms is still within the delay of 300, yet the node already shows the first key.
  expect(root.scaleY).toBe(0);
  step(550);
  // 250 + 550 - 300 = 500 ms of playing, which is 12 of 24 frames and so half the scale.
  expect({ scaleX: root.scaleX, scaleY: root.scaleY, heard }).toEqual({ scaleX: 0.5, scaleY: 0.5, heard: [] });
  // The first step reaches the end at 1000 ms; the second would reveal a repeated completion.
  for (const _ of [1, 2]) step(500);
  expect(heard).toEqual(['done']);
});
