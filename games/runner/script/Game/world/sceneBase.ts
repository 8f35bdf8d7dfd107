import { Camera, clock, Node3D, type Scene3D, stage } from '#engine';
import * as VynEvent from '../../../vyn/event';
import * as VynAni3D from '../../../vyn/tween3d';
import * as GameData from '../data/gameData';
import type { RoadPart, RoadRecord } from '../data/levels';
import { GameEvent } from '../events';
import { copy3D, create3D } from '../resources';
import { AIR_HEIGHT_METRES } from '../rules';
import { Aloft } from './aloft';
import { changeColor, chooseColors } from './bubbleColors';
import type { Landscape } from './landscapes';
import { dressFor } from './partLook';
import {
  gateColorOf,
  groupOf,
  isBubble,
  isGate,
  isKey,
  isWall,
  kindOf,
  STAIR_ROAD,
  START_ROAD,
  TOP_ROAD,
} from './partNames';
import { addRails, paintRoad, trimSegment } from './roadLook';
import { Scenery } from './scenery';
import type { Theme } from './themes';
import { widen } from './view';

/** A segment of the road, or an object on it. */
export interface Piece extends Node3D {
  /** The colour of a bubble. */
  colorIndex?: number;
  /** The height of the road at the end of a segment. */
  heightRoad?: number;
}

/**
 * A 3D scene with a road along +z. Segments are added ahead of the camera rig and removed behind it; the states of the
 * girl move the rig.
 */
export abstract class SceneBase {
  /** The rig that travels with the girl and carries the camera. */
  readonly camaraPoint: Node3D;
  readonly mainCamara: Camera;
  readonly roadParent: Node3D;
  readonly marginParent: Node3D;

  roadDataArr: RoadRecord[] = [];
  endRoadData?: RoadRecord;
  endRoad?: Piece;
  endMargin?: Node3D;
  /** The index of the next segment. */
  roadIndex = 0;
  /** The index of the next strip of scenery. */
  marginIndex = FIRST_MARGIN_INDEX;
  /** The z at which the next segment starts. */
  mileageRoad = 0;
  /** The y at which the next segment starts. */
  heightRoad = 0;
  /** The length that counts as progress; 0 for an endless road. */
  mileageTotal = 0;
  /** The colour of the last gate. */
  colorIndex = 1;
  /** The time that a segment takes to rise, in ms. */
  roadAddTime = 200;
  /** The distance behind the rig at which a segment is removed. */
  roadDestoryDistance = 80;

  /** The catalogue name of the scenery strips beside the road, one for each landscape. */
  protected abstract readonly margin: string;
  protected abstract readonly theme: Theme;
  /** The fraction of the obstacles that are figures of the second cast. */
  protected abstract readonly rivals: number;
  private rivalsDue = 0;
  private covered = 0;

  constructor(
    readonly scene: Scene3D,
    name: string,
  ) {
    scene.name = name;
    this.camaraPoint = scene.getChild('CameraPoint', Node3D);
    this.mainCamara = this.camaraPoint.getChild('Main Camera', Camera);
    widen(this.mainCamara);
    this.roadParent = scene.add(new Node3D().set({ name: 'roadParent' }));
    this.marginParent = scene.add(new Node3D().set({ name: 'marginParent' }));
    stage.add(scene, 0);
  }

  /** Sets up a run. */
  abstract ready(): void;
  /** Writes the record of the next segment to `endRoadData`, or undefined at the end of the road. */
  protected abstract setEndData(): void;

  get landscape(): Landscape {
    return this.theme.landscape;
  }

  /** The distance covered in this run. */
  get mileageCur(): number {
    return this.covered;
  }
  set mileageCur(distance: number) {
    this.covered = this.mileageTotal ? Math.min(distance, this.mileageTotal) : distance;
    const fraction = this.mileageTotal ? this.covered / this.mileageTotal : 0;
    VynEvent.notify(GameEvent.updateLvSchedule, [fraction, this.covered]);
  }

  showbase(): void {
    clock.stopAll(this);
    this.mileageRoad = 0;
    this.heightRoad = 0;
    this.mileageTotal = 0;
    this.mileageCur = 0;
    this.roadIndex = 0;
    this.marginIndex = FIRST_MARGIN_INDEX;
    this.colorIndex = 1;
    this.scene.sky = copy3D(this.theme.sky);
    this.start();
    clock.everyFrames(1, this, () => this.RoadAdd());
    clock.everyFrames(10, this, () => this.RoadDestory());
    VynEvent.register(GameEvent.addMileageCur, this, this.advance);
  }

  start(): void {
    this.emptyRoad();
    for (let i = 0; i < 4; i += 1) this.createRoad();
    this.createMargin();
  }

  clear(): void {
    this.hideBase();
  }

  /** Stops streaming and removes the road. */
  hideBase(): void {
    clock.stopAll(this);
    VynEvent.offAllCaller(this);
    this.emptyRoad();
  }

  /** Adds the next segment. Returns whether that was possible. */
  createRoad(): boolean {
    this.setEndData();
    const record = this.endRoadData;
    if (!record) return false;
    const railed = RAILED[record.name];
    if (railed) {
      const segment = this.copyOf(record.name);
      this.place(segment, record);
      paintRoad(segment, this.theme);
      addRails(segment, ...railed, this.theme);
      this.changeRodeColor(segment);
      return true;
    }
    const parts = GameData.RoadsMsg.getChildDataArrByRoadName(record.name);
    if (!parts) {
      console.log(record.name, '没有数据', record, '索引值：', this.roadIndex);
      clock.stopAll(this);
      return false;
    }
    const segment: Piece = new Node3D().set({ name: record.name });
    this.place(segment, record);
    if (!parts.every((part) => this.addPart(segment, part, record))) return false;
    chooseColors(record, this.colorIndex);
    for (const child of segment.children) changeColor(child as Piece, record);
    trimSegment(segment, record.length, this.theme);
    return true;
  }

  createMargin(): void {
    const strip = copy3D(this.margin, this.themeAt(this.marginIndex * MARGIN_METRES).landscape);
    strip.addScript(Scenery, { rig: this.camaraPoint, isSwapped: this.marginIndex % 2 !== 0 });
    strip.position.z = this.marginIndex * MARGIN_METRES;
    this.endMargin = this.marginParent.add(strip);
    this.marginIndex += 1;
  }

  /** Adds the segment and the strip of scenery that come into sight. */
  RoadAdd(): void {
    const { z } = this.camaraPoint.worldPosition;
    if (this.endRoad && this.endRoad.position.z - z < SIGHT_METRES && this.createRoad() && this.roadIndex > 3)
      this.raise();
    if (this.endMargin && z > this.endMargin.position.z) this.createMargin();
  }

  /** Removes segments and scenery behind the rig, except the finish. */
  RoadDestory(): void {
    const { z } = this.camaraPoint.worldPosition;
    if (this.roadIndex > 2) {
      for (const segment of [...this.roadParent.children] as Piece[]) {
        if (FINISH_NAMES.includes(segment.name) || z - segment.position.z <= this.roadDestoryDistance) continue;
        segment.destroy();
      }
    }
    if (this.marginIndex <= 2 || this.marginParent.children.length < 2) return;
    for (const strip of [...this.marginParent.children] as Node3D[])
      if (z - strip.position.z > MARGIN_METRES) strip.destroy();
  }

  /** A copy of a segment that is a prefab of its own. */
  protected copyOf(name: string): Piece {
    return copy3D(name);
  }

  /** A new part of a segment, in the look of the landscape. */
  protected createPart(kind: string): Node3D | undefined {
    const part = create3D(kind);
    if (part) dressFor(this.theme.landscape, part, this.isNextRival(part));
    return part;
  }

  /** Whether this part is a figure of the second cast. These are spread evenly among the others. */
  private isNextRival(part: Node3D): boolean {
    if (!isWall(part)) return false;
    this.rivalsDue += this.rivals;
    if (this.rivalsDue < 1) return false;
    this.rivalsDue -= 1;
    return true;
  }

  /** The theme at this distance. */
  protected themeAt(_z: number): Theme {
    return this.theme;
  }

  /** The colour that a gate gives. The bubbles behind the gate are coloured to match. */
  protected gateColor(name: string): number {
    return gateColorOf(name);
  }

  /** Hooks by which a mode changes the look of the road and the gates. */
  protected changeRodeColor(_part: Node3D): void {}
  protected changeDoorColor(_part: Node3D): void {}

  /** Adds a step. In a level, a jump or a revive counts in full, so that the progress bar is full at the finish. */
  private readonly advance = (distance: number): void => {
    const covered = this.mileageCur + distance;
    this.mileageCur = this.mileageTotal ? Math.max(covered, this.camaraPoint.position.z) : covered;
  };

  private emptyRoad(): void {
    this.roadParent.destroyChildren();
    this.marginParent.destroyChildren();
    this.endRoad = undefined;
    this.endMargin = undefined;
  }

  private place(segment: Piece, { length, height }: RoadRecord): void {
    segment.position.set(0, this.heightRoad, this.mileageRoad);
    this.mileageRoad += length;
    this.heightRoad += height;
    segment.heightRoad = this.heightRoad;
    this.endRoad = this.roadParent.add(segment);
    this.roadIndex += 1;
  }

  private addPart(segment: Piece, { name, active, data }: RoadPart, record: RoadRecord): boolean {
    const kind = kindOf(name);
    const part = kind && this.createPart(kind);
    if (!part) {
      console.log(record.name, '不存在资源:', name);
      return false;
    }
    part.name = name;
    part.position.set(data.localPositionX, data.localPositionY, data.localPositionZ);
    part.scale.set(data.localScaleX, data.localScaleY, data.localScaleZ);
    part.angles.set(data.localRotationEulerX, data.localRotationEulerY, data.localRotationEulerZ);
    part.active = active;
    if (isKey(part)) part.position.y += 2;
    if (isBubble(part)) record[groupOf(name)] = 1;
    if (isGate(part)) this.colorIndex = this.gateColor(name);
    if (data.localPositionY > AIR_HEIGHT_METRES) part.addScript(Aloft);
    segment.add(part);
    paintRoad(part, this.theme);
    this.changeRodeColor(part);
    this.changeDoorColor(part);
    return true;
  }

  /** Raises the last segment into position, with a small overshoot. */
  private raise(): void {
    const segment = this.endRoad as Piece;
    const { y } = segment.position;
    segment.position.y = y - 20;
    VynAni3D.moveToY(segment, y + 3, this.roadAddTime, this, null, () =>
      VynAni3D.moveToY(segment, y, this.roadAddTime / 2),
    );
  }
}

/** The distance from the rig to the start of the last segment below which the next one is added. */
const SIGHT_METRES = 100;
const MARGIN_METRES = 200;
/** The index of the first strip of scenery: two lie behind the start. */
const FIRST_MARGIN_INDEX = -2;

const FINISH_NAMES = [STAIR_ROAD, TOP_ROAD];

/** The stretch with rails of each segment that is a prefab. All others are built from the table "RoadsMsg". */
const RAILED: Record<string, [from: number, to: number] | undefined> = {
  [START_ROAD]: [-44, 0],
  [STAIR_ROAD]: [0, 48],
  [TOP_ROAD]: [0, 124],
};
