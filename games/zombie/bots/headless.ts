/*
 * Gets the game running in Node for the bots. `loadGame` comes first: it fills `GameData` and
 * waits for the battle screen. `withoutEffects` then replaces entries of those shared lists with
 * bare ones, which holds for every later battle in the process.
 */
import { files, Node3D, Prefab, sound } from '#engine';
import { useGameFiles } from '#tools';
import { EFFECTS } from '../battle/effects';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { stage } from '../framework/stage';
import '../framework/plugins';
import { prefabPath } from '../framework/prefabs';
import { UiData } from '../framework/uiData';
import { createWorld } from '../framework/world';
import { uiBattle } from '../screens/uiBattle';

/** Removes effects and scenery, which would cost a bot most of its time. */
export function withoutEffects(screen: uiBattle): void {
  for (const effect of EFFECTS) files.forget(prefabPath(effect));
  for (const event of ['hitBody', 'hitHead'] as const) stage.off(event, screen, screen[event]);
  // Empty prefabs instead of an empty list keep its length and indexes valid.
  GameData.bloodList = GameData.bloodList.map(() => new Prefab(new Node3D()));
  GameData.groundList = GameData.groundList.map((ground) => {
    const bare = new Node3D();
    // Loops over a copy, because moving a child to `bare` can change the list it comes from. Only
    // the nodes named `ZombieBorn…` stay.
    for (const child of [...ground.create().children]) if (child.name.startsWith('ZombieBorn')) bare.add(child);
    return new Prefab(bare);
  });
  for (const list of ['gunList', 'gunBigList'] as const) GameData[list] = GameData[list].map(withoutFlash);
  GameData.sky = GameData.sky4 = null;
  screen.hasHelpers = false;
}

function withoutFlash(gun: Prefab): Prefab {
  const model = gun.create();
  const hand = model.find('Gun/Bone001') as Node3D;
  hand.find('Fire')?.destroy();
  // An empty node takes over the name, so that a search for `Fire` under the hand still finds one.
  hand.add(new Node3D()).name = 'Fire';
  return new Prefab(model);
}

/** Loads the game in Node, without a host, and creates its battle screen. The caller steps the engine. */
export async function loadGame(): Promise<uiBattle> {
  await useGameFiles('zombie');
  globalThis.DownUrl = { resUrl: 'res/' };
  createWorld();
  await plugins.arts.LoadRes();
  await plugins.arts.loadLater();
  GameData.init();
  sound.musicMuted = sound.effectsMuted = true;
  PlayerData.shock = 0;
  const screen = new uiBattle('Battle');
  // `play` takes the screen from here, not from the return value.
  UiData.uiGame = screen;
  // The view appears some time after the constructor returns. Each timeout lets pending work run,
  // which a plain loop would block for ever; `play` needs the view for its crosshair.
  while (!screen._view) await new Promise((resolve) => setTimeout(resolve));
  return screen;
}
