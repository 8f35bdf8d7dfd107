import { clock, Model, type Node3D } from '#engine';
import * as VynEvent from '../../../vyn/event';
import { objCopy } from '../../../vyn/tools/objArray';
import * as GameData from '../data/gameData';
import { GameEvent } from '../events';
import { copy3D, GameRes } from '../resources';
import { type IDs, LONG_IDS, SHORT_IDS } from '../rules';
import { randomColor } from './bubbleColors';
import { prepareLater } from './laterPrefabs';
import { isGate } from './partNames';
import { addDrifts } from './roadLook';
import { SceneBase } from './sceneBase';
import { ENDLESS_THEMES, type Theme } from './themes';

/** An endless road of randomly drawn segments that get harder. */
export class EndLessScene extends SceneBase {
  static ins: EndLessScene;
  protected readonly margin = 'marginE';
  /** The number of the next segment within its round. */
  private turn: Turn = 1;
  /** The theme of the present sky. */
  private seen?: Theme;

  constructor() {
    super(GameRes.Scene3D.EndLess.instance, 'EndLessScene');
    EndLessScene.ins = this;
  }

  /** The theme of the segment that is being built. */
  protected get theme(): Theme {
    return this.themeAt(this.mileageRoad);
  }

  /** The fraction of the obstacles that are figures of the second cast: all of them in every other landscape. */
  protected get rivals(): number {
    return Math.floor(this.mileageRoad / LANDSCAPE_METRES) % 2;
  }

  ready(): void {
    this.roadDestoryDistance = 200;
    this.roadAddTime = 50;
    void prepareLater('rivals');
    this.showbase();
    this.seen = this.themeAt(0);
  }

  override RoadAdd(): void {
    super.RoadAdd();
    const theme = this.themeAt(this.camaraPoint.worldPosition.z + BORDER_SIGHT_METRES);
    if (theme === this.seen) return;
    this.seen = theme;
    VynEvent.notify(GameEvent.arrived, [theme.landscape]);
    clock.once(FLASH_MS, this, () => {
      this.scene.sky = copy3D(theme.sky);
    });
  }

  protected override themeAt(z: number): Theme {
    return ENDLESS_THEMES[Math.floor(Math.max(z, 0) / LANDSCAPE_METRES) % ENDLESS_THEMES.length];
  }

  protected setEndData(): void {
    VynEvent.notify(GameEvent.roadIndex, [this.roadIndex]);
    const ID = this.draw();
    const row = GameData.Road.getObjByID(ID);
    if (row) this.endRoadData = { ...objCopy(row), color: '0' };
    else console.log('表格中没有这个路段', ID, '第', this.roadIndex);
  }

  /** A random colour. The gate is then replaced by the prefab of that colour. */
  protected override gateColor(): number {
    return randomColor();
  }

  protected override changeDoorColor(part: Node3D): void {
    if (!isGate(part)) return;
    const gate = this.createPart(`ZhangaiBian_0${this.colorIndex}`) as Node3D;
    part.parent?.add(gate).worldPosition.copy(part.worldPosition);
    part.active = false;
  }

  protected override changeRodeColor(part: Node3D): void {
    if (!part.name.startsWith('Road_')) return;
    part.find('road_base_01', Model)?.ownMaterial.linearColor.setRGB(0.3, 0.18, 0.92);
    if (part.name.startsWith('Road_Base') && part.scale.x === 1) addDrifts(part, this.theme);
  }

  /**
   * Draws the ID of the next segment. Each round is a long segment, a short one, and one of either kind. Later rounds may
   * have another short one before the last, and short ones get harder.
   */
  private draw(): number {
    if (this.roadIndex === 0) return START_ID;
    if (this.roadIndex === 1) return this.take(LONG_IDS, 1);
    const stage = this.roadIndex <= 10 ? 0 : this.roadIndex <= 20 ? 1 : 2;
    const short = SHORT_IDS[stage];
    const isLong = Math.random() < 0.5;
    if (this.turn === 1) return this.take(LONG_IDS, 2);
    if (this.turn === 2) return this.take(short, 3);
    if (this.turn === 3 && (stage === 2 || (stage === 1 && !isLong))) return this.take(short, 4);
    return this.take(isLong ? LONG_IDS : short, 1);
  }

  private take([first, last]: IDs, next: Turn): number {
    this.turn = next;
    return Math.round(first + Math.random() * (last - first));
  }
}

const LANDSCAPE_METRES = 800;
/** The distance ahead of the camera at which the sky changes to that of the next landscape. */
const BORDER_SIGHT_METRES = 40;
/** The time until the HUD's flash hides the sky. */
const FLASH_MS = 100;

type Turn = 1 | 2 | 3 | 4;

const START_ID = 888;
