import { clock } from '#engine';
import * as VynControl from '../../../vyn/control';
import * as GameData from '../data/gameData';
import { GameRes } from '../resources';
import { type Piece, SceneBase } from './sceneBase';
import { THEMES } from './themes';

/** The road of a level. */
export class MainScene extends SceneBase {
  static ins: MainScene;
  protected readonly margin = 'marginC';
  protected theme = THEMES[0];
  /** A copy of the finish stair, made before the run: cloning its many parts would stall a frame. */
  private stair?: Piece;

  constructor() {
    super(GameRes.Scene3D.MainScene.instance, 'MainScene');
    MainScene.ins = this;
  }

  ready(): void {
    this.roadDataArr = GameData.Level.getRoadDataArr();
    this.theme = THEMES[(VynControl.Game.levelDisplay - 1) % THEMES.length];
    this.showbase();
    const counted = this.roadDataArr.slice(0, -3); // not the last straight, the stair and what lies behind it
    this.mileageTotal = counted.reduce((sum, { length }) => sum + length, 0);
    clock.once(500, this, () => {
      this.stair ??= super.copyOf(STAIR);
    });
  }

  protected setEndData(): void {
    this.endRoadData = this.roadDataArr[this.roadIndex];
  }

  protected override copyOf(name: string): Piece {
    const { stair } = this;
    if (name !== STAIR || !stair) return super.copyOf(name);
    this.stair = undefined;
    return stair;
  }
}

const STAIR = 'Road_999';
