/*
 * Boots the runner without its usual menus: the engine starts first, then the version and atlas
 * tables load, then the currencies are set up and a loading script fetches the resources. When
 * loading completes, `home` shows the chosen road and waits for a tap. The events of the run write
 * to one shared label, and a victory leads back to `home` with the next level.
 */
import { files } from '../../../engine/files/files';
import { clock } from '../../../engine/frame';
import { Box } from '../../../engine/screen/box';
import { Label } from '../../../engine/screen/label';
import { stage } from '../../../engine/screen/stage';
import { canvas, startEngine } from '../../../engine/start';
import { SdkManager } from '../../../sdk/sdk';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { LevelMode, RoleState } from '../script/Game/enums';
import { GameEvent } from '../script/Game/events';
import { GameRes, GameResCutIn } from '../script/Game/resources';
import { Role } from '../script/Game/role/role';
import { EndLessScene } from '../script/Game/world/endLessScene';
import { MainScene } from '../script/Game/world/mainScene';
import { SkinScene, SkinShowScene } from '../script/Game/world/skinScenes';
import * as VynControl from '../vyn/control';
import * as VynCurrency from '../vyn/currency';
import * as VynEvent from '../vyn/event';
import { PreLoadBase } from '../vyn/preLoad';

/** The run alone: a tap starts it, and where it ends the next one waits. `?level=3` and `?endless` choose the road. */
const wanted = new URLSearchParams(location.search);

await startEngine({ width: 576, background: 0xffeedd });
canvas.element.style.cssText = 'display: block; width: 100vw; height: 100vh';
files.fetchAhead('start.pack');
files.useVersions((await files.load<Record<string, string>>('version.json')) ?? {});
files.useAtlases((await files.load<Record<string, [string, string[]]>>('fileconfig.json')) ?? {});
void SdkManager.init({ isWebSub: true });
new VynControl.Init(30, [6, -1], false, false);
new VynCurrency.Init({
  Gold: { appearScene: [] },
  Diamond: { appearScene: [] },
  Stamina: { appearScene: [], maxNum: 50, addNumByTime: 5, addOnceByTime: 300_000 },
});

class Loading extends PreLoadBase {
  override onAwake(): void {
    // The empty `Views` replaces the one in `GameRes`, so no views are passed on for loading.
    this.lodeStart({ ...GameRes, Views: {} });
  }

  override lodeAllComplete(): number {
    // The game data is set up before the address can override mode and level; `home` comes last
    // because it reads both.
    new GameData.Init();
    Control3D.Init();
    if (wanted.has('endless')) GameData.Level.mode = LevelMode.endless;
    if (wanted.has('level')) VynControl.Game.level = Number(wanted.get('level'));
    home();
    return 0;
  }

  override lodeAllCompleteAfter(): boolean {
    return true;
  }
}

/**
 * Must exist before loading completes, since `home` writes to it.
 */
const text = Object.assign(new Label(), { size: 34, bold: true, color: 0xffffff, outline: 6, outlineColor: 0x1955c0 });
stage.add(Object.assign(text, { x: 20, y: 60, zOrder: 5, text: '...' }));
stage.add(new Box()).addScript(Loading);

function home(): void {
  const isEndless = GameData.Level.mode === LevelMode.endless;
  if (isEndless) Control3D.showEndLess();
  else Control3D.showMainScene();
  text.text = isEndless ? '无尽模式' : `第 ${VynControl.Game.levelDisplay} 关`;
  // `once` takes a single tap, so further taps during a run don't start it again; each call of
  // `home` arms the next one. Without `sprint` in the address, `get` gives null and `Number` makes
  // that 0.
  stage.once('click', null, () => Control3D.start(Number(wanted.get('sprint'))));
}

VynEvent.register(GameEvent.bubblesNum, text, (energy: number) => {
  text.text = `${VynControl.Game.levelDisplay}: ${energy}`;
});
// The level goes up before `home` runs, so the label and the scene are those of the next level.
VynEvent.register(GameEvent.victory, text, () => {
  VynControl.Game.level += 1;
  home();
});
VynEvent.register(GameEvent.Resurgence, text, (reason: unknown) => {
  text.text = '再来';
  // The role comes back half a second after the label changes, and the event's reason goes along
  // to its new state.
  clock.once(500, text, () => Role.ins.setState(RoleState.Resurgence, [reason]));
});

Object.assign(window, {
  run: {
    Role,
    Control3D,
    GameData,
    clock,
    MainScene,
    EndLessScene,
    SkinScene,
    SkinShowScene,
    GameResCutIn,
    files,
    stage,
  },
});
