import { files, Node3D, needed, type Point3D, type Prefab, releaseUnused, type Scene3D, stage, warmUp } from '#engine';
import type { LevelManager } from '../level/levelManager';
import { createScene, otherHour } from '../level/looks/dress';
import { lookOf, partsOf } from '../level/looks/looks';
import { CameraRig, findRig } from './cameraRig';
import { PanelManager } from './panelManager';
import { TUNING } from './tuning';
import { UserDataStore } from './userDataStore';
import { visit } from './visit';

/** The 3D world: loads the level scenes, and holds what level code and panels reach from everywhere. */
export const SceneWorld = {
  /** The templates of effects, rifles, bullets and materials. Only copies of them are shown. */
  models: null as Node3D | null,
  currentScene: null as Scene3D | null,
  levelManager: null as LevelManager | null,
  /** The scene of the last random level. */
  lastRandomLevel: 15,
  /** Whether the next load repeats the scene of a random level. */
  isSetBack: false,
  /** The look of the current scene; 0 is the original one. */
  look: 0,

  ...new CameraRig(),

  /** Replaces the level scene by that of the player's level. `_param` is unused. */
  async onSceneLoaded(_param?: unknown, onLoaded?: () => void): Promise<void> {
    SceneWorld.clear();
    const request = {};
    latestRequest = request;
    const level = await needed(() => files.load<Prefab>(levelPath(chooseScene())));
    const { look, hour } = await loadLook();
    if (request !== latestRequest) return; // the player has restarted meanwhile
    files.lock(levelPath(visit.sceneNumber), false);
    SceneWorld.show(createScene(level, look, hour));
    onLoaded?.();
  },

  /** Loads the scene of the player's next level in advance, unless that is going to be a random one. */
  loadAhead(): void {
    const level = UserDataStore.getUserData('activeLevel');
    if (level > TUNING.levelMax) return;
    files.lock(levelPath(level));
    void files.load(levelPath(level));
  },

  /** Adds the props of mishaps to the model library, once. A level can do without them. */
  async loadProps(): Promise<void> {
    const { models } = SceneWorld;
    if (!models || models.find(PROPS)) return;
    const library = await files.load<Prefab>(`${MODELS}${PROPS}.glb`);
    if (library && !models.find(PROPS)) models.add(library.create()).name = PROPS;
  },

  clear(): void {
    if (!SceneWorld.currentScene) return;
    SceneWorld.currentScene.destroy();
    SceneWorld.currentScene = null;
    SceneWorld.levelManager = null;
    releaseUnused(SceneWorld.models ? [SceneWorld.models] : []);
  },

  show(scene: Scene3D): void {
    warmUpContours(scene);
    SceneWorld.currentScene = stage.add(scene, 0);
    Object.assign(SceneWorld, findRig(scene));
    SceneWorld.levelManager = scene.addScriptNamed('LevelManager') as LevelManager;
    PanelManager.gameUI?.sceneLoadOver();
  },

  /** A random integer from `min` to `max`. These two are half as likely as each one between them. */
  RandomInt(min: number, max: number): number {
    return Math.round(Math.random() * (max - min) + min);
  },

  RandomFloat(min: number, max: number): number {
    return Math.random() * (max - min) + min;
  },

  /** The last local midnight, in ms since 1970. */
  getDayZeroTime(): number {
    return new Date().setHours(0, 0, 0, 0);
  },

  /** Copies an effect into the level; without a position it starts where `parent` is. The caller destroys it. */
  createFx(name: string, parent?: Node3D | null, position?: Point3D): Node3D | null {
    const template = SceneWorld.models?.find('fx')?.find(name, Node3D);
    const home = parent ?? SceneWorld.currentScene;
    if (!template || !home) return null;
    const effect = template.clone();
    if (position) effect.position.copy(home instanceof Node3D ? home.toLocal(position) : position);
    home.add(effect); // starts the effect, which needs its position by then
    return effect;
  },
};

let latestRequest: object | undefined;

function levelPath(scene: number): string {
  return `${MODELS}Level${scene}.glb`;
}

/** Loads the models of the current look. A level whose look doesn't load is played in the original one. */
async function loadLook(): Promise<{ look?: Prefab | null; hour?: Prefab | null }> {
  const { model, isAtOtherHour } = partsOf(SceneWorld.look);
  const look = model ? await files.load<Prefab>(`${MODELS}Look${visit.sceneNumber}_${model}.glb`) : null;
  const hour = look && isAtOtherHour ? await files.load<Prefab>(`${MODELS}${otherHour(look)}.glb`) : null;
  return { look, hour };
}

/** Chooses the scene of the player's level: a random one in levels that have none of their own. */
function chooseScene(): number {
  const level = UserDataStore.getUserData('activeLevel');
  SceneWorld.look = lookOf(level);
  visit.sceneNumber = level > TUNING.levelMax ? pickScene() : level;
  SceneWorld.isSetBack = false;
  return visit.sceneNumber;
}

/** Picks any scene but the last one, so that one that fails to load isn't asked for again at once. */
function pickScene(): number {
  const { levelMax } = TUNING;
  const last = SceneWorld.lastRandomLevel;
  if (SceneWorld.isSetBack) return last;
  while (SceneWorld.lastRandomLevel === last) {
    SceneWorld.lastRandomLevel = Math.floor(Math.random() * levelMax) + 1;
  }
  return SceneWorld.lastRandomLevel;
}

/** Renders a radar contour once in advance, since the first one is slow. */
function warmUpContours(scene: Scene3D): void {
  const person = scene.search('Stickmanmiao')?.parent3D;
  if (hasWarmContours || !person) return;
  hasWarmContours = true;
  const figure = person.clone();
  figure.getChild('Stickmanmiao', Node3D).active = true;
  warmUp([figure]);
}

let hasWarmContours = false;

/** The folder of levels, models and people. */
export const MODELS = 'res/Scene/Conventional/';
/** The name of the model that holds the props of mishaps. */
export const PROPS = 'Stunts';
