/*
 * Checks which highlight a model ends up with as scripts and nodes come and go, and how a flash
 * decays with the frame clock.
 */
import { afterEach, expect, test } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import { Node3D } from '../node3d';
import { Scene3D } from '../scene3d';
import { Highlight } from './highlight';
import { Model } from './model';

afterEach(() => stage.destroyChildren());

test('a model has the highlight of its nearest ancestor, whenever either came or went', () => {
  const hero = stage.add(new Scene3D()).add(new Node3D());
  const body = hero.add(new Model());
  const highlight = hero.addScript(Highlight);
  const hat = body.add(new Model());
  expect({ body: body.highlight === highlight, hat: hat.highlight === highlight }).toEqual({ body: true, hat: true });
  // Nearer than the hero's, so it wins for the hat. Destroying the hero's makes the models below
  // look again, and the body finds none.
  const own = hat.addScript(Highlight);
  highlight.destroy();
  expect({ body: body.highlight, isOwn: hat.highlight === own }).toEqual({ body: undefined, isOwn: true });
});

test('a flash fades out in its time', () => {
  const highlight = new Highlight();
  expect(highlight.flashAmount).toBe(0);
  highlight.flash('#ff0000', 200);
  step(50);
  // 150 of the 200 ms remain: 150 / 200. Later the rest is negative and is clamped to 0.
  expect(highlight.flashAmount).toBeCloseTo(0.75);
  step(200);
  expect(highlight.flashAmount).toBe(0);
});
