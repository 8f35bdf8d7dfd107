import { type Material, Node3D } from '#engine';
import { VynPath } from '../../vyn/path';
import type { Catalogue, Resource } from '../../vyn/preLoad';

/*
 * The resource catalogues. Loading screens load their entries one by one and write the results into them, where the
 * game finds them for as long as the page lives.
 */

const LEVELS = `${VynPath.Prefab3D}KeshScene_Levels/Conventional/`;
const EFFECTS = `${VynPath.Prefab3D}KeshScene_Effects/Conventional/`;
const MATERIALS = `${LEVELS}Assets/Art/Mesh/Texture/Materials/`;

/** The resources that the start scene loads. */
export const GameResInit = {
  Image: { ImgArr: { url: ['Init/Preload/img_LOGO.png', 'Init/img_bg_2x.png'] } as Resource },
  Skeleton: { ...named('', { LOGO: 'Init/Logo/LogoAnim.sk' }), ...locked(named('', { load: 'Init/Preload/load.sk' })) },
} satisfies Catalogue;

/** The resources that the preload screen loads: everything from the home screen on. */
export const GameRes = {
  Views: {
    ...named('Base/', {
      DialogHint: 'DialogHint',
      Guide: 'Guide',
      PreLoad: 'PreLoad',
      PreLoadCutIn: 'PreLoadCutIn',
      ReturnBtnObj: 'ReturnBtnObj',
      GoldObj: 'GoldObj',
      DiamondObj: 'DiamondObj',
      DiamondSingleObj: 'DiamondObj',
      StaminaObj: 'StaminaObj',
      GameManagerBtnObj: 'GameManagerBtnObj',
      GameManager: 'GameManager',
      GameManagerRenderObj: 'GameManagerRenderObj',
      FloatFontArtObj: 'FloatFontArtObj',
      FloatFontSystemObj: 'FloatFontSystemObj',
      RedDotObj: 'RedDotObj',
      CloseBtnObj: 'CloseBtnObj',
    }),
    ...named('', {
      CheckIn: 'CheckIn',
      BeRewarded: 'BeRewarded',
      Lottery: 'Lottery',
      LuckyWheelRender: 'LuckyWheelRenderObj',
      CheckInDay6Render: 'CheckInDay6RenderObj',
      CheckInDay7RrwardRender: 'CheckInDay7RrwardRenderObj',
      LotteryRenderObj: 'LotteryRenderObj',
      SkinRenderObj: 'SkinRenderObj',
      SkillUpgradeRenderObj: 'SkillUpgradeRenderObj',
      SkillUpgradeObj: 'SkillUpgradeObj',
    }),
  },
  Scene3D: named(VynPath.Scene3D, {
    MainScene: 'KeshScene_MainScenes/Conventional/MainScenes',
    SkinShow: 'KeshScene_SkinShow/Conventional/SkinShow',
    EndLess: 'KeshScene_EndlessScenes/Conventional/EndlessScenes',
    Skin: 'KeshScene_Skin/Conventional/Skin',
  }),
  Prefab3D: {
    ...same(LEVELS, ['role01', 'paopao01', 'paopao02', 'paopao03', 'Road_Base', 'RoadTied']),
    ...same(LEVELS, ['Road_999', 'Road_997', 'Road_888', 'ZhangaiBian_01', 'ZhangaiBian_02', 'ZhangaiBian_03']),
    ...same(LEVELS, ['KeyFood', 'zhangai00', 'zhangai01', 'zhangai02', 'zhangai03', 'zhangai04', 'zhangai05']),
    ...same(LEVELS, ['zhangai06', 'zhangai07', 'zhangai_xiepo', 'drop']),
    ...same(LEVELS, ['decks', 'rails', 'brink', 'foam', 'drift', 'pictures']),
    ...same(LEVELS, ['sky_sweets', 'sky_fair', 'sky_lagoon', 'sky_winter', 'sky_endless']),
    ...same(LEVELS, ['sky_garden', 'sky_desert', 'sky_dawn', 'sky_aurora', 'summit_sweets']),
    ...named(LEVELS, { marginC: 'scene_1', marginE: 'scene_2' }),
    ...same(EFFECTS, ['effect_change01', 'effect_change02', 'effect_change03', 'effect_change04']),
    ...same(EFFECTS, ['travel01', 'travel02', 'travel03', 'travel04']),
    ...same(EFFECTS, [
      'effect_zuanshi',
      'effect_chongci',
      'effect_right',
      'effect_confetti',
      'effect_dizzy',
      'effect_gust',
      'rocket',
    ]),
  },
  Json: named('', {
    RoadsMsg: 'RoadsMsg',
    Road: 'Road',
    Guide: 'guide1',
    Level: 'Level',
    LevelScore: 'LevelScore',
    Item: 'Item1',
    Reward: 'Reward1',
    Sound: 'Sound',
    Role: 'Role',
    Animator: 'Animator',
    Skill: 'Skill',
    Dinosaur: 'Dinosaur',
    FoodValue: 'FoodValue',
    Body: 'Body',
  }),
  /**
   * The materials of the girl and of the bubbles. The names are crossed: the girl's hair takes `dress0N`, and the dress
   * `hair0N`.
   */
  Material: locked(
    named(MATERIALS, {
      dress01: 'hair01b',
      dress02: 'hair02b',
      dress03: 'hair03b',
      dress04: 'T_Cloth_01',
      endlessRoad: 'hair03b 2',
      hair01: 'hair01a',
      hair02: 'hair02a',
      hair03: 'hair03a',
      hair04: 'T_Cloth_01',
      bubble01: 'Colour_03',
      bubble02: 'Colour_04',
      bubble03: 'Colour_05',
    }),
  ),
} satisfies Catalogue;

/** Prefabs that the first level doesn't need. The game loads each for the levels that show it. */
const LATER = {
  ...same(LEVELS, ['rivals', 'summit_jubilee']),
  ...same(LEVELS, ['summit_fair', 'summit_lagoon', 'summit_winter', 'summit_garden', 'summit_desert', 'summit_stars']),
  ...same(EFFECTS, ['party_fair', 'party_lagoon', 'party_winter', 'party_garden', 'party_desert', 'party_stars']),
  ...same(EFFECTS, ['party_jubilee']),
};

export function urlOfLater(name: string): string | undefined {
  return (LATER as Record<string, Resource>)[name]?.url as string | undefined;
}

/** The resources that the transit screen loads, by the name of the screen that it opens. */
export const GameResCutIn = {
  Skin: { Scene3D: named(VynPath.Scene3D, { SkinScene: 'KeshScene_Skin/Conventional/Skin' }) },
} satisfies Record<string, Catalogue>;

/** A new copy of a 3D prefab, or of one of its children; undefined for an unknown name. */
export function create3D(name: string, child?: string): Node3D | undefined {
  const prefab = prefabNamed(name);
  const original = child ? prefab?.getChild(child, Node3D) : prefab;
  return original?.clone();
}

/** A new copy of a 3D prefab, or of one of its children. Throws if there is no such prefab. */
export function copy3D(name: string, child?: string): Node3D {
  const copy = create3D(name, child);
  if (!copy) throw new Error(`There is no prefab "${name}".`);
  return copy;
}

/** A 3D prefab itself, to copy from. */
export function prefabNamed(name: string): Node3D | undefined {
  return (GameRes.Prefab3D as Record<string, Resource>)[name]?.instance;
}

/** A loaded material, shared by all models that use it. */
export function materialNamed(name: string): Material | undefined {
  return (GameRes.Material as Record<string, Resource>)[name]?.instance;
}

type Resources<Name extends string> = Record<Name, Resource>;

function named<Name extends string>(folder: string, urls: Record<Name, string>): Resources<Name> {
  const entries = Object.entries<string>(urls).map(([name, url]) => [name, { url: folder + url }]);
  return Object.fromEntries(entries) as Resources<Name>;
}

function locked<Name extends string>(resources: Resources<Name>): Resources<Name> {
  for (const resource of Object.values<Resource>(resources)) resource.lock = true;
  return resources;
}

/** Entries that have the names of their files. */
function same<Name extends string>(folder: string, names: Name[]): Resources<Name> {
  return Object.fromEntries(names.map((name) => [name, { url: folder + name }])) as Resources<Name>;
}
