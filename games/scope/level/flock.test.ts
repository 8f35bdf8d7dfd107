import { beforeAll, expect, test } from 'vitest';
import { stage } from '#engine';
import { runFrames } from '#testing';
import { enterLevel } from '../bots/headless';
import { MathTools } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { levelOf } from './looks/looks';
import { loadGameInHall } from './testLevel';

beforeAll(loadGameInHall);

test.each([1, 2, 3])(
  'when the fair comes back, its balloons fly differently and stay in the rest view (look %i)',
  async (look) => {
    Object.assign(SceneWorld, { lastRandomLevel: 5, isSetBack: true });
    const level = await enterLevel(levelOf(look));
    const balloons = MathTools.getAllNodeByName(level.owner, 'level5Check', true);
    const before = balloons.map((node) => node.worldPosition.toVector3());
    for (let moment = 0; moment < 40; moment += 1) {
      runFrames(30);
      for (const balloon of balloons) {
        const { x, y } = level.scenePosToScreenPos(balloon.worldPosition);
        expect(Math.abs(x - stage.width / 2)).toBeLessThan(stage.width / 2 - 20);
        expect(y).toBeGreaterThan(240);
        expect(y).toBeLessThan(stage.height * 0.66);
        expect(level.cameraRayScene(x, y)[0].node.name).toBe('level5Check');
      }
    }
    for (const [i, balloon] of balloons.entries())
      expect(balloon.worldPosition.toVector3().distanceTo(before[i])).toBeGreaterThan(0.2);
  },
);
