import {
  Collider,
  files,
  type Model,
  type Node3D,
  type Quaternion,
  type Texture,
  textureFrom,
  type Vector3,
} from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile } from '../framework/resdefine';
import { type Leap, leapsOf, placeLeapSigns } from './leapSigns';
import { copyOfLoaded, loadedObject } from './loadedObject';
import { MapChoice } from './mapChoice';
import { hangLobbySky, lightScene, placeParties, placeShows } from './occasions';
import { type PathFile, RoadData } from './roadData';

/** Puts the home screen's slide or the race track into the 3D scene, and converts between positions and poses on it. */
export class RoadManager extends MapChoice {
  roadData!: RoadData;
  totalDistance = 0;
  /** The height of the finish scene: of the water, and of the ground beside the slide. */
  groundHeight = NO_GROUND_HEIGHT_METRES;
  /** The middle of the finish pool. */
  endPoint: Node3D | null = null;
  /** The slide in the 3D scene, of the home screen or of the race. */
  sceneObj: Node3D | null = null;
  colliderObj: Node3D | null = null;
  /** The stretches from which a leap to a later part of the slide pays. */
  leaps: Leap[] = [];
  leapSigns: Node3D[] = [];
  /** The distance along the slide to the map's best-known stretch. */
  highlightDistance = 0;
  /** The arches with spectators of an occasion. */
  parties: Node3D[] = [];
  /** The giants of an occasion. */
  shows: Node3D[] = [];

  /** Lists the files of the race track. */
  LoadAtMatch(loadUrls: string[]): void {
    const { scene_path, start_scene, end_scene } = this.roadConifg;
    loadUrls.push(modelFile(scene_path), modelFile(`${scene_path}_collider`), this.pathFile);
    loadUrls.push(modelFile(start_scene), modelFile(end_scene), modelFile(this.sky), modelFile(this.highlight));
    if (this.occasion) loadUrls.push(modelFile(this.occasion.party), modelFile(this.occasion.show));
  }

  /** Puts the home screen's slide into the scene. */
  InitMainScene(): void {
    const { start_path } = this.roadConifg;
    if (!this.showSlide(modelFile(start_path)) || !this.sceneObj) return;
    const sky = this.occasion && loadedObject(modelFile(this.sky));
    hangLobbySky(this.sceneObj, start_path.replace('lobby', 'sky'), sky);
    lightScene(this.occasion);
  }

  /** Replaces the home screen's slide by the race track. */
  InitFightScene(): void {
    const { scene_path, start_scene, end_scene } = this.roadConifg;
    this.sceneObj?.removeFromParent();
    if (!this.showSlide(modelFile(scene_path))) return;
    const end = this.mount('End', modelFile(end_scene), '当前场景未检测结束场景挂载点');
    this.groundHeight = end ? end.worldPosition.y : NO_GROUND_HEIGHT_METRES;
    if (end) this.findEndPoint(end);
    this.mount('Star', modelFile(start_scene), '当前场景未检测结束开始挂载点');
    this.mount('Sky', modelFile(this.sky), '当前场景未检测天空盒开始挂载点');
    const path = files.get<PathFile>(this.pathFile) as PathFile;
    this.roadData = RoadData.read(path);
    this.totalDistance = this.roadData.totalDistance;
    this.addHighlight();
    this.addLandingColliders(modelFile(`${scene_path}_collider`));
    this.leaps = leapsOf(path);
    this.leapSigns = placeLeapSigns(this.leaps);
    lightScene(this.occasion);
    this.parties = this.occasion ? placeParties(this.occasion) : [];
    this.shows = this.occasion ? placeShows(this.occasion) : [];
  }

  /** Places an object on the slide. Returns the search hint for its next call. */
  UpdateObj(obj: Node3D | null, distance: number, angle: number, searchIndex: number): number {
    return obj ? this.roadData.place(obj, distance, angle, searchIndex) : 0;
  }

  /** The direction of the slide. */
  UpdateCamera(distance: number, searchIndex: number): Quaternion {
    return this.roadData.GetRot(distance / this.totalDistance, searchIndex);
  }

  SearchPos(pos: Vector3, progress: number, searchIndex: number): [number, number] {
    return this.roadData.locate(pos, progress, searchIndex);
  }

  CheckIsBroken(distance: number): boolean {
    const { map_broken } = this.roadConifg;
    for (let i = 0; i < map_broken.length; i += 2) {
      if (distance < map_broken[i]) return false;
      if (!(distance > map_broken[i + 1])) return true;
    }
    return false;
  }

  private get pathFile(): string {
    return `res/animData/${this.roadConifg.scene_path}.json`;
  }

  private showSlide(path: string): boolean {
    const slide = loadedObject(path);
    if (!slide) {
      console.error('资源加载失败', path);
      return false;
    }
    this.sceneObj = GlobalUnit.s3d.add(slide);
    this.replaceTexture(slide);
    return true;
  }

  private replaceTexture(slide: Node3D): void {
    const surface = slide.search('huadao') as Model | null;
    const picture = files.get<Texture>(this.texturePath);
    if (!surface) console.error('当前场景未检测到可替换贴图路径', this.roadConifg.start_path);
    else if (!picture) console.error('贴图无法加载', this.texturePath);
    else {
      void textureFrom(picture).then((texture) => {
        surface.ownMaterial.texture = texture;
      });
    }
  }

  /** Puts a scene on one of the track's mounts, in place of the last one. */
  private mount(name: string, path: string, missing: string): Node3D | null {
    const mount = this.sceneObj?.search(name);
    const scene = loadedObject(path);
    if (!mount) console.error(missing);
    if (!scene) console.error('资源加载失败', path);
    if (!mount || !scene) return null;
    mount.children[0]?.removeFromParent();
    mount.add(scene);
    scene.position.set(0, 0, 0);
    scene.scale.set(1, 1, 1);
    scene.angles.set(0, 0, 0);
    return scene;
  }

  private findEndPoint(end: Node3D): void {
    const endPoint = end.search('endpoint');
    if (!endPoint) {
      console.error(`当前场景无结束点,无法飞行结束${this.roadConifg.id}`);
      return;
    }
    setCollisionGroup(endPoint, CollisionLayer.EndPoint);
    this.endPoint = endPoint;
  }

  private addHighlight(): void {
    const highlight = loadedObject(modelFile(this.highlight));
    if (!highlight) return;
    this.sceneObj?.add(highlight);
    const middle = (highlight.children[0] as Node3D).worldPosition.toVector3();
    const distanceAt = (progress: number) => this.roadData.GetPos(progress, 0)[1].distanceTo(middle);
    const samples = Array.from({ length: HIGHLIGHT_STEPS + 1 }, (_, i) => i / HIGHLIGHT_STEPS);
    const nearest = samples.reduce((best, sample) => (distanceAt(sample) < distanceAt(best) ? sample : best));
    this.highlightDistance = nearest * this.totalDistance;
  }

  private addLandingColliders(path: string): void {
    const colliders = copyOfLoaded(path);
    this.colliderObj = colliders && GlobalUnit.s3d.add(colliders);
    for (const group of colliders?.children ?? []) {
      for (const floor of group.children) setCollisionGroup(floor as Node3D, CollisionLayer.Road);
    }
  }
}

function setCollisionGroup(node: Node3D, group: string): void {
  const collider = node.getScript(Collider);
  if (collider) collider.group = group;
}

const NO_GROUND_HEIGHT_METRES = -100;
/** The number of steps in which the slide is searched for the best-known stretch. */
const HIGHLIGHT_STEPS = 200;
