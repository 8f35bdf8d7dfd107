/*
 * Plays clips of a small in-memory puppet on the stage and compares bone values at known times, by
 * running frames or setting `time`.
 */
import { expect, test } from 'vitest';
import { runFrames } from '#testing';
import { stage } from '../stage';
import { Puppet, type PuppetData } from './puppet';

/**
 * The arm rests at 5, a value that no key of `wave` has at its ends, so a reset shows.
 */
const data: PuppetData = {
  bones: [{ name: 'body', children: [{ name: 'arm', rotation: 5 }] }],
  clips: {
    wave: {
      tracks: {
        'arm/rotation': [
          [0, 0],
          [100, 90],
          [200, 0],
        ],
      },
    },
    nod: {
      length: 400,
      tracks: {
        'body/y': [
          [0, 0],
          [100, 8],
        ],
      },
    },
  },
};

test('a puppet plays what it was told before its file was there', () => {
  const puppet = stage.add(new Puppet());
  puppet.play('wave');
  runFrames(3);
  puppet.puppet = data;
  runFrames(6);
  expect(puppet.bone('arm')?.rotation).toBeCloseTo(90);
  // Twelve frames are one whole loop of 200 ms, so the arm is back at its peak.
  runFrames(12);
  expect(puppet.bone('arm')?.rotation).toBeCloseTo(90);
  puppet.destroy();
});

test('a part of a clip plays once and stops exactly at its end', () => {
  const puppet = stage.add(new Puppet().set({ puppet: data, speed: 2 }));
  let stops = 0;
  puppet.on('stopped', null, () => (stops += 1));
  puppet.play('wave', false, 50, 150);
  expect(puppet.bone('arm')?.rotation).toBeCloseTo(45);
  // At double speed the 100 ms part ends well within these frames; the rest would expose a second
  // `stopped`.
  runFrames(10);
  expect({ time: puppet.time, rotation: puppet.bone('arm')?.rotation, isPlaying: puppet.isPlaying, stops }).toEqual({
    time: 150,
    rotation: 45,
    isPlaying: false,
    stops: 1,
  });
  puppet.destroy();
});

test('a clip starts from the bones as the file has them', () => {
  const puppet = stage.add(new Puppet().set({ puppet: data }));
  puppet.play('wave', false, 100);
  puppet.play('nod');
  // `nod` has no track for the arm; `play` resets the tracks of all clips, which undoes the 90
  // left by `wave`.
  expect(puppet.bone('arm')?.rotation).toBe(5);
  puppet.time = 50;
  expect(puppet.bone('body')?.y).toBe(4);
  puppet.destroy();
});
