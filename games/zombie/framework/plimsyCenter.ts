/*
 * Holds the single instance of each plugin and hands it out on demand. A read such as
 * `plugins.arts` goes through a getter to `getInstance` and then to a create method, which builds
 * the plugin on first use and returns the same one afterwards. The plugin classes are imported as
 * types only and arrive through `PlimsyCenter.classes`, which avoids an import cycle at run time.
 * They have to be set before the first plugin is asked for.
 */
import type { PlimsyGamePlugin } from '../battle/plimsyGamePlugin';
import type { PlimsyADPlugin } from './plimsyADPlugin';
import type { PlimsyArtsPlugin } from './plimsyArtsPlugin';
import type { PlimsyDataPlugin } from './plimsyDataPlugin';
import { PlimsyPlugin } from './plimsyPlugin';
import type { PlimsyUIPlugin } from './plimsyUIPlugin';

export enum Platform_Type {
  _Browser = 0,
  _Wx = 1,
  _Qq = 2,
  _Oppo = 3,
  _Vivo = 4,
}

/** Does nothing: no platform needs preparation. */
export const PlimsyData = {
  videoSwitch: 0,
  init(_appid: string, _resVersion: string, _miniGamePlatType: Platform_Type): void {},
};

/** Unused: nothing in the game asks for this plugin. */
export class PlimsyNetPlugin extends PlimsyPlugin {
  override initPlugin(): void {
    this.afterInit();
  }
}

/** Unused: nothing in the game asks for this plugin. */
export class PlimsyMatrixPlugin extends PlimsyNetPlugin {}

export interface Plugins {
  data: PlimsyDataPlugin;
  arts: PlimsyArtsPlugin;
  ui: PlimsyUIPlugin;
  game: PlimsyGamePlugin;
  ad: PlimsyADPlugin;
}

/**
 * Demands a class for each name in `Plugins`, with a constructor that needs no arguments. A plugin
 * added there also needs its class, create method and getter here.
 */
type PluginClasses = { [Name in keyof Plugins]: new () => Plugins[Name] };

/** Creates each plugin when it is first asked for. The game's own code reaches them through `plugins`. */
export class PlimsyCenter {
  private static instance?: PlimsyCenter;
  /** `plugins.ts` sets them, since the plugins themselves import this module. */
  static classes: PluginClasses;

  /**
   * Each field is undefined until its create method has run, so code that needs an instance should
   * go through that method.
   */
  dataPlugin?: PlimsyDataPlugin;
  netPlugin?: PlimsyNetPlugin;
  artsPlugin?: PlimsyArtsPlugin;
  uiPlugin?: PlimsyUIPlugin;
  matrixPlugin?: PlimsyMatrixPlugin;
  gamePlugin?: PlimsyGamePlugin;
  adPlugin?: PlimsyADPlugin;

  static getInstance(): PlimsyCenter {
    PlimsyCenter.instance ??= new PlimsyCenter();
    return PlimsyCenter.instance;
  }

  /** Reads the saved record. */
  initPlimsy(appId = '', resVersion = '1', miniGamePlatType = Platform_Type._Browser): void {
    this.createDataPlugin().initPlugin();
    PlimsyData.init(appId, resVersion, miniGamePlatType);
  }

  /**
   * Throws if `classes` hasn't been set yet. Keeping the one instance matters because plugins
   * carry state, such as the ad plugin's list of native ads.
   */
  createDataPlugin(): PlimsyDataPlugin {
    this.dataPlugin ??= new PlimsyCenter.classes.data();
    return this.dataPlugin;
  }

  createArtsPlugin(): PlimsyArtsPlugin {
    this.artsPlugin ??= new PlimsyCenter.classes.arts();
    return this.artsPlugin;
  }

  createUIPlugin(): PlimsyUIPlugin {
    this.uiPlugin ??= new PlimsyCenter.classes.ui();
    return this.uiPlugin;
  }

  createNetPlugin(): PlimsyNetPlugin {
    this.netPlugin ??= new PlimsyNetPlugin();
    return this.netPlugin;
  }

  createMatrixPlugin(): PlimsyMatrixPlugin {
    this.matrixPlugin ??= new PlimsyMatrixPlugin();
    return this.matrixPlugin;
  }

  createGamePlugin(): PlimsyGamePlugin {
    this.gamePlugin ??= new PlimsyCenter.classes.game();
    return this.gamePlugin;
  }

  /**
   * Creating a plugin doesn't start it. `Main` calls `initPlugin` on this one once the arts have
   * loaded.
   */
  createAdPlugin(): PlimsyADPlugin {
    this.adPlugin ??= new PlimsyCenter.classes.ad();
    return this.adPlugin;
  }
}

/** All plugins: `plugins.ui.uiOpenShop()`. */
export const plugins: Readonly<Plugins> = {
  // These are getters, not stored values, so importing this module creates no plugin and `classes`
  // can still be filled in afterwards.
  get data() {
    return PlimsyCenter.getInstance().createDataPlugin();
  },
  get arts() {
    return PlimsyCenter.getInstance().createArtsPlugin();
  },
  get ui() {
    return PlimsyCenter.getInstance().createUIPlugin();
  },
  get game() {
    return PlimsyCenter.getInstance().createGamePlugin();
  },
  get ad() {
    return PlimsyCenter.getInstance().createAdPlugin();
  },
};
