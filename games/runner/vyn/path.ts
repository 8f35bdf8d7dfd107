/** The folders of the game's files. */
export const VynPath = {
  VynEffects: 'Vyn/Effects/',
  VynUI: 'Vyn/UI/',
  Init: 'Init/',
  GameUI: 'Game/UI/',
  GameSound: 'Game/Sound/',
  GameData: 'GameData/',
  Skeleton: 'GameData/',
  Views: 'Views/',
  ViewsBase: 'Views/Base/',
  Scene3D: 'Game3D/Scene3D/',
  Prefab3D: 'Game3D/Prefab3D/',
} as const;
