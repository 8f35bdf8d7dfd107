import { clock } from '#engine';
import * as VynControl from '../../../vyn/control';
import * as GameData from '../data/gameData';
import { GameRes } from '../resources';
import { prepareLater } from './laterPrefabs';
import { STAIR_ROAD, TOP_ROAD } from './partNames';
import { type Piece, SceneBase } from './sceneBase';
import { paintStair } from './stair';
import { createSummit, prepareSummit, type Summit, summitOf } from './summits';
import { rivalsIn, THEMES } from './themes';

/** The road of a level. */
export class MainScene extends SceneBase {
  static ins: MainScene;
  protected readonly margin = 'marginC';
  protected theme = THEMES[0];
  protected rivals = 0;
  summit: Summit = 'sweets';
  /** The `levelDisplay` for which the road was built. A late video may skip that level meanwhile. */
  levelDisplay = 1;
  /** A copy of the finish stair, made before the run: cloning its many parts would stall a frame. */
  private stair?: Piece;

  constructor() {
    super(GameRes.Scene3D.MainScene.instance, 'MainScene');
    MainScene.ins = this;
  }

  ready(): void {
    this.roadDataArr = GameData.Level.getRoadDataArr();
    const { levelDisplay } = VynControl.Game;
    this.levelDisplay = levelDisplay;
    this.theme = THEMES[(levelDisplay - 1) % THEMES.length];
    this.rivals = rivalsIn(levelDisplay);
    if (rivalsIn(levelDisplay + 1)) void prepareLater('rivals');
    this.summit = summitOf(levelDisplay, this.landscape);
    this.showbase();
    const counted = this.roadDataArr.slice(0, -3); // without the last straight, the stair and the stage
    this.mileageTotal = counted.reduce((sum, { length }) => sum + length, 0);
    clock.once(STAIR_DELAY_MS, this, () => {
      this.stair ??= super.copyOf(STAIR_ROAD);
      paintStair(this.stair, this.summit);
      void prepareSummit(this.summit);
    });
  }

  protected setEndData(): void {
    this.endRoadData = this.roadDataArr[this.roadIndex];
  }

  protected override copyOf(name: string): Piece {
    const { stair } = this;
    if (name === TOP_ROAD) return this.topWithSummit();
    if (name !== STAIR_ROAD) return super.copyOf(name);
    this.stair = undefined;
    return stair ?? paintStair(super.copyOf(name), this.summit);
  }

  private topWithSummit(): Piece {
    const top = super.copyOf(TOP_ROAD);
    top.add(createSummit(this.summit)).position.z = SUMMIT_Z_METRES;
    return top;
  }
}

/** The time after which the stair is copied, when the run's first frames are over. */
const STAIR_DELAY_MS = 500;
const SUMMIT_Z_METRES = 96;
