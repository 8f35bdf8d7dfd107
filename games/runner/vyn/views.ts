import { type Box, type Constructor, classes, createLayout, files, type LayoutData, type LayoutPath } from '#engine';
import type { layouts } from '../layouts';
import { RuntimeImgViwe } from './scene/runtime';

/**
 * A class for each layout: `new ui.Views.Base.RedDotObjUI()` is "Views/Base/RedDotObj.json" with its named nodes as
 * members. The layout must have been loaded. Layouts can name the classes, too, and so hold each other.
 *
 * A derived class declares members of the layout with `declare`, or its own fields wipe them.
 */
export const ui = {
  Views: {
    ...viewsOf('Views', [
      'ADGetReward',
      'BeRewarded',
      'CheckIn',
      'CheckInDay6RenderObj',
      'CheckInDay7RrwardRenderObj',
      'Defeated',
      'EndLessSettle',
      'Levels',
      'Lottery',
      'LotteryRenderObj',
      'LuckyWheel',
      'LuckyWheelRenderObj',
      'Probabilitypublicity',
      'PropTry',
      'Resurgence',
      'SkillUpgradeObj',
      'SkillUpgradeRenderObj',
      'Skin',
      'SkinRenderObj',
      'SkinTry',
      'SpecialAwards',
      'Victory',
    ]),
    Base: viewsOf('Views/Base', [
      'CloseBtnObj',
      'DialogCommon',
      'DialogHint',
      'DiamondObj',
      'DiamondSingleObj',
      'FloatFontArtObj',
      'FloatFontSystemObj',
      'GameManager',
      'GameManagerBtnObj',
      'GameManagerRenderObj',
      'GoldObj',
      'Guide',
      'Init',
      'PreLoad',
      'PreLoadCutIn',
      'RedDotObj',
      'ReturnBtnObj',
      'Set',
      'Setting',
      'StaminaObj',
      'Start',
    ]),
  },
};

export type View<Root extends Box = Box> = Root & RuntimeImgViwe;

type LayoutName = keyof typeof layouts;
type RootOf<Name> = (typeof layouts)[Name & LayoutName] extends LayoutPath<infer Root> ? Root : Box;
type ViewClasses<Names extends string> = {
  [Name in Names as `${Name}UI`]: Constructor<Name extends LayoutName ? View<RootOf<Name>> : View>;
};

function viewsOf<Name extends string>(folder: string, names: Name[]): ViewClasses<Name> {
  const views: Record<string, Constructor> = {};
  for (const name of names) {
    const view = viewOf(`${folder}/${name}.json`);
    views[`${name}UI`] = view;
    classes.register(`ui.${folder.replace('/', '.')}.${name}UI`, view);
  }
  return views as ViewClasses<Name>;
}

function viewOf(path: string): Constructor {
  return class extends RuntimeImgViwe {
    constructor() {
      super();
      const data = files.get<LayoutData>(path);
      if (data) createLayout(data, this);
      else console.warn(`${path} has not been loaded.`);
    }
  };
}
