import * as GameData from '../data/gameData';
import { GameRes } from '../resources';
import { SceneBase } from './sceneBase';

/** The road of a level. */
export class MainScene extends SceneBase {
  static ins: MainScene;
  protected readonly margin = 'marginC';

  constructor() {
    super(GameRes.Scene3D.MainScene.instance, 'MainScene');
    MainScene.ins = this;
  }

  ready(): void {
    this.roadDataArr = GameData.Level.getRoadDataArr();
    this.showbase();
    const counted = this.roadDataArr.slice(0, -3); // not the last straight, the stair and what lies behind it
    this.mileageTotal = counted.reduce((sum, { length }) => sum + length, 0);
  }

  protected setEndData(): void {
    this.endRoadData = this.roadDataArr[this.roadIndex];
  }
}
