import { Box, Node3D, Scene3D, stage } from '#engine';
import { uiBase } from '../screens/uiBase';
import { GameData } from './gameData';

/** Puts the empty 3D scene on the stage, and the layer of the screens above it. */
export function createWorld(): void {
  const scene = stage.add(new Scene3D());
  GameData.scene = scene;
  uiBase.root = stage.add(new Box().set({ name: 'screens', fillParent: true, touchThrough: true }));
  scene.fog = { color: 0x9585d1, start: 0, range: 300 };
  GameData.docker = scene.add(new Node3D().set({ name: 'Docker' }));
  GameData.ObjectList = scene.add(new Node3D().set({ name: 'Object' }));
  scene.ambient = { sky: 0xe6dbcc, ground: 0xe6dbcc, intensity: 1 };
}
