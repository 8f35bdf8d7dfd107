import type { Point } from '#engine';
import { getPosToScreen } from '../../vyn/tools/d3';
import { RoleState } from './gameEnum';
import { cheer as cheerOf } from './role/cheer';
import { Role } from './role/role';
import { Destination } from './role/states/destination';
import { Effect3D } from './world/effect3D';
import { EndLessScene } from './world/endLessScene';
import { MainScene } from './world/mainScene';
import type { SceneBase } from './world/sceneBase';
import { SkinScene, SkinShowScene } from './world/skinScenes';

/* The facade through which the screens use the 3D world. */

/** Builds the world. Call it once, after all resources have been loaded. */
export function Init(): void {
  new MainScene();
  new EndLessScene();
  new Role();
  new Effect3D();
  new SkinScene();
  new SkinShowScene();
}

export function hideAll(): void {
  SkinScene.ins.hide();
  for (const track of [MainScene.ins, EndLessScene.ins]) {
    track.scene.active = false;
    track.clear();
  }
}

/** Shows the road of the current level, with the girl dancing at its start. */
export function showMainScene(): void {
  showTrack(MainScene.ins);
}

export function showEndLess(): void {
  showTrack(EndLessScene.ins);
}

export function showSkinScene(): void {
  hideAll();
  SkinScene.ins.show();
}

/** Starts the run; `sprint` is a `MoveForwardArgs`. */
export function start(sprint?: number): void {
  Role.ins.setState(RoleState.Start, [sprint]);
}

/** Makes the girl of the home screen cheer. */
export function cheer(): void {
  cheerOf(Role.ins);
}

/** The position of the girl's waist on the stage. */
export function girlOnStage(): Point {
  const { role, camera } = Role.ins;
  const { x, y, z } = role.worldPosition;
  return getPosToScreen({ x, y: y + WAIST_METRES, z }, camera);
}

const WAIST_METRES = 5;

/** The number of the level on the road, as the player sees it. */
export function roadLevel(): number {
  return MainScene.ins.levelDisplay;
}

/** The covered fraction of the level. */
export function covered(): number {
  const { mileageCur, mileageTotal } = MainScene.ins;
  return mileageTotal && mileageCur / mileageTotal;
}

export function stepsToTop(): number {
  return Destination.ins.missingSteps;
}

function showTrack(track: SceneBase): void {
  hideAll();
  track.scene.active = true;
  track.ready();
  Role.ins.changeScene(track.scene);
  Role.ins.setState(RoleState.Ready);
}
