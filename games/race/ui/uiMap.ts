import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { RoadRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_mapLayout, ui_mapLayout_maplistCell } from '../layouts';
import { finishTimeText } from './finishTimeText';

/** The map list, from the bottom up: shows the open maps with the best times, and what opens the others. */
export class UI_Map extends WKUI<ui_mapLayout> {
  override sortOrder = 2;

  onAwake(): void {
    const { img_btn_back, maplist } = this.owner;
    img_btn_back.on('click', this, this.back);
    maplist.draw = (cell, index) => this.drawMap(cell, MAP_COUNT - index);
    maplist.array = Array.from({ length: MAP_COUNT }, () => ({}));
  }

  onEnable(): void {
    VessikSdk.showSpot();
    GlobalUnit.mapManager.Init(); // the rank may have opened maps
    this.owner.maplist.refresh();
    this.owner.maplist.scrollTo(20); // there are fewer maps: this is the lower end of the list
    this.owner.aniOpen.play();
  }

  /** Gives the heading a soft edge where the list goes on below it. */
  override _OnUpdate(): void {
    const { soft, maplist } = this.owner;
    soft.alpha = MathEx.Clamp01(maplist.position / soft.height);
  }

  private drawMap(cell: ui_mapLayout_maplistCell, key: number): void {
    const map = GlobalUnit.mapManager.GetConfig(key);
    cell.tipsTxt.visible = map !== null;
    if (map) this.drawKnown(cell, map);
    else {
      cell.text_name.text = '';
      cell.img_new.visible = false;
    }
  }

  private drawKnown(cell: ui_mapLayout_maplistCell, { scene_key, icon_path, scene_name, intro_str }: RoadRow): void {
    const { dataManager, mapManager } = GlobalUnit;
    const isUnlocked = mapManager.CheckUnlocked(scene_key);
    cell.img_icon.picture = icon_path;
    cell.img_lock.visible = !isUnlocked;
    cell.txt_coming.visible = false;
    cell.text_name.text = scene_name;
    cell.img_new.visible = isUnlocked && dataManager.IsMapNew(scene_key);
    cell.tipsTxt.text = isUnlocked ? '' : intro_str;
    cell.maxScoreTitle.text = isUnlocked ? '最好成绩' : '';
    cell.text_time.text = isUnlocked ? `${finishTimeText(dataManager.GetFastScore(scene_key))}s` : '';
  }

  private back(): void {
    GlobalUnit.dataManager.MarkMapOld();
    this.HideUI();
    GlobalUnit.uiRoot.ui_main.map_tip.visible = false;
  }
}

const MAP_COUNT = 10;
