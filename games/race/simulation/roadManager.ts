import { Collider, files, type Model, type Node3D, type Quaternion, type Texture, textureFrom, Vector3 } from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { NO_TIME } from '../framework/dataManager';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { QuaternionEx } from '../framework/quaternionEx';
import { modelFile } from '../framework/resdefine';
import { RoadConfig, type RoadRow } from '../framework/tables';
import { Vector3Ex } from '../framework/vector3Ex';
import { type Leap, leapsOf, placeLeapSigns } from './leapSigns';
import { copyOfLoaded, loadedObject } from './loadedObject';
import { hangLobbySky, lightScene, type Occasion, occasionAt, placeParties, placeShows } from './occasions';
import { type PathFile, RoadData } from './roadData';

/**
 * The slide: chooses the map, puts the lobby's slide and the race track into the 3D scene, and converts between places on
 * the slide (distance along it, angle across the channel) and poses in the world.
 */
export class RoadManager {
  /** The map of the next or current race. */
  roadConifg!: RoadRow;
  roadData!: RoadData;
  totalDistance = 0;
  /** The height of the finish scene: of the water, and of the ground beside the slide. */
  groundHeight = NO_GROUND_HEIGHT;
  /** The middle of the finish pool. */
  endPoint: Node3D | null = null;
  /** The slide in the 3D scene, of the lobby or of the race. */
  sceneObj: Node3D | null = null;
  colliderObj: Node3D | null = null;
  /** Where a leap to a later part of the slide pays. */
  leaps: Leap[] = [];
  leapSigns: Node3D[] = [];
  /** Where the stretch lies for which the slide is known. */
  highlightDistance = 0;
  /** The picture on the slide. */
  texturePath = '';
  /** After a rank-up, the next map is the first of the new rank. */
  isFirstChange = false;

  /** What makes the next or current race a special one. */
  occasion: Occasion | null = null;
  shows: Node3D[] = [];

  /** Whose turn it is of the occasions. */
  turn = Number.NaN;

  /** The slides that have been raced on since the game was opened, by their numbers. */
  private readonly visited = new Set<number>();
  private lastTexture = -1;

  /** Chooses map and texture of the next lobby visit, and lists their files. */
  PreLoad(loadUrls: string[]): void {
    const ids = GlobalUnit.dataManager.currentRankInfo.scene_ids.filter((id) => id < FIRST_UNUSED_ID);
    const id = this.isFirstChange ? ids[0] : MathEx.RandomFromArray(ids);
    this.isFirstChange = false;
    this.roadConifg = RoadConfig.data[id as number];
    const { start_path } = this.roadConifg;
    this.chooseOccasion();
    loadUrls.push(modelFile(start_path));
    if (this.occasion) loadUrls.push(modelFile(this.sky));
    this.chooseTexture();
    loadUrls.push(this.texturePath);
  }

  /** The sky of the next or current race. */
  get sky(): string {
    return this.occasion?.sky ?? this.roadConifg.sky_scene;
  }

  /** The occasion, or the name of a slide that shows itself as it is. */
  get raceName(): string {
    return this.occasion?.name ?? this.roadConifg.scene_name;
  }

  /** Lists the files of the race track. */
  LoadAtMatch(loadUrls: string[]): void {
    const { scene_path, start_scene, end_scene } = this.roadConifg;
    loadUrls.push(modelFile(scene_path), modelFile(`${scene_path}_collider`), this.pathFile);
    loadUrls.push(modelFile(start_scene), modelFile(end_scene), modelFile(this.sky), modelFile(this.highlight));
    if (this.occasion) loadUrls.push(modelFile(this.occasion.party), modelFile(this.occasion.show));
  }

  /** Puts the lobby's slide into the scene. */
  InitMainScene(): void {
    const { start_path } = this.roadConifg;
    if (!this.showSlide(modelFile(start_path)) || !this.sceneObj) return;
    const sky = this.occasion && loadedObject(modelFile(this.sky));
    hangLobbySky(this.sceneObj, start_path.replace('lobby', 'sky'), sky);
    lightScene(this.occasion);
  }

  /** Replaces the lobby's slide by the race track. */
  InitFightScene(): void {
    const { scene_path, start_scene, end_scene } = this.roadConifg;
    this.sceneObj?.removeFromParent();
    if (!this.showSlide(modelFile(scene_path))) return;
    const end = this.mount('End', modelFile(end_scene), '当前场景未检测结束场景挂载点');
    this.groundHeight = end ? end.worldPosition.y : NO_GROUND_HEIGHT;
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
    if (this.occasion) placeParties(this.occasion);
    this.shows = this.occasion ? placeShows(this.occasion) : [];
  }

  /** Places an object on the slide. Answers the search hint for its next call. */
  UpdateObj(obj: Node3D | null, distance: number, angle: number, searchIndex: number): number {
    if (!obj) return 0;
    const progress = distance / this.totalDistance;
    const [index, center] = this.roadData.GetPos(progress, searchIndex);
    const tilt = QuaternionEx.FromEulerAngle(0, angle / 5, angle);
    const rotation = this.roadData.GetRot(progress, searchIndex).multiply(tilt);
    obj.worldPosition.copy(center.add(QuaternionEx.Multiply(rotation, RACER_OFFSET)));
    obj.worldRotation = rotation;
    return index;
  }

  /** The direction of the slide. */
  UpdateCamera(distance: number, searchIndex: number): Quaternion {
    return this.roadData.GetRot(distance / this.totalDistance, searchIndex);
  }

  /** The angle and the distance of a landing point that lies near `progress`. */
  SearchPos(pos: Vector3, progress: number, searchIndex: number): [number, number] {
    const best = this.nearestProgress(pos, progress, searchIndex);
    const rotation = this.roadData.GetRot(best, searchIndex);
    const fromCenter = Vector3Ex.Subtract(pos, this.roadData.GetPos(best, searchIndex)[1]);
    const down = QuaternionEx.Multiply(rotation, Vector3Ex.down);
    const angle = Vector3Ex.SignedAngle(down, fromCenter, QuaternionEx.Multiply(rotation, Vector3Ex.forward));
    const limit = GameConst.maxRoadDegree - 5;
    return [MathEx.Clamp(angle, -limit, limit), this.totalDistance * best];
  }

  /** Whether the slide is broken there. */
  CheckIsBroken(distance: number): boolean {
    const { map_broken } = this.roadConifg;
    for (let i = 0; i < map_broken.length; i += 2) {
      if (distance < map_broken[i]) return false;
      if (!(distance > map_broken[i + 1])) return true;
    }
    return false;
  }

  /** A slide that is new to the player shows itself as it is; after that, no race is like the one before. */
  private chooseOccasion(): void {
    const { dataManager } = GlobalUnit;
    const { scene_key } = this.roadConifg;
    const isKnown = this.visited.has(scene_key) || dataManager.GetFastScore(scene_key) < NO_TIME;
    this.visited.add(scene_key);
    const last = this.occasion;
    this.occasion = null;
    if (!isKnown) return;
    if (Number.isNaN(this.turn)) this.turn = dataManager.cupCount;
    do this.turn += 1;
    while (occasionAt(this.turn) === last);
    this.occasion = occasionAt(this.turn);
  }

  /** The model of the stretch for which the slide is known. */
  private get highlight(): string {
    return this.roadConifg.scene_path.replace('huadao', 'highlight');
  }

  private get pathFile(): string {
    return `res/animData/${this.roadConifg.scene_path}.json`;
  }

  /** Never the same twice in a row. */
  private chooseTexture(): void {
    const count = GameConst.maxRandomTexCount;
    let texture = MathEx.RandomInt(1, count + 1);
    if (texture === this.lastTexture) texture = (texture % count) + 1;
    this.lastTexture = texture;
    this.texturePath = `res/huadaoTex/huadao_0${texture}.jpg`;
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

  /** Puts a scene on one of the track's mounts, in the place of the last one. */
  private mount(name: string, path: string, missing: string): Node3D | null {
    const place = this.sceneObj?.search(name);
    const scene = loadedObject(path);
    if (!place) console.error(missing);
    if (!scene) console.error('资源加载失败', path);
    if (!place || !scene) return null;
    place.children[0]?.removeFromParent();
    place.add(scene);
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
    const way = (step: number) => this.roadData.GetPos(step / 200, 0)[1].distanceTo(middle);
    const nearest = Array.from({ length: 201 }, (_, step) => step).reduce((a, b) => (way(b) < way(a) ? b : a));
    this.highlightDistance = (nearest / 200) * this.totalDistance;
  }

  private addLandingColliders(path: string): void {
    const colliders = copyOfLoaded(path);
    this.colliderObj = colliders && GlobalUnit.s3d.add(colliders);
    for (const group of colliders?.children ?? []) {
      for (const floor of group.children) setCollisionGroup(floor as Node3D, CollisionLayer.Road);
    }
  }

  /** Tries the stretch around `progress` in small steps. */
  private nearestProgress(pos: Vector3, progress: number, searchIndex: number): number {
    const end = MathEx.Clamp01(progress + SEARCH_PROGRESS);
    let best = MathEx.Clamp01(progress - SEARCH_PROGRESS);
    let bestDistance = 9999;
    for (let at = best; at < end; at += 0.001) {
      const distance = Vector3Ex.DistanceSqrt(pos, this.roadData.GetPos(at, searchIndex)[1]);
      if (distance >= bestDistance) continue;
      best = at;
      bestDistance = distance;
    }
    return best;
  }
}

function setCollisionGroup(node: Node3D, group: string): void {
  const collider = node.getScript(Collider);
  if (collider) collider.group = group;
}

/** Maps with this id and above are never chosen. */
const FIRST_UNUSED_ID = 15;
const NO_GROUND_HEIGHT = -100;
/** From the centre line to a racer at the bottom of the channel. */
const RACER_OFFSET = new Vector3(0, -1.7, 0);
/** How much of the slide on either side of the touched collider is searched for the landing place. */
const SEARCH_PROGRESS = 0.05;
