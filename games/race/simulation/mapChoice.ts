import { NEVER_FINISHED_SECONDS } from '../framework/dataManager';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile } from '../framework/resdefine';
import { RoadConfig, type RoadRow } from '../framework/tables';
import { type Occasion, occasionOf } from './occasions';

/** Chooses the map of the next race, its occasion, and the slide's texture. */
export class MapChoice {
  /** The map of the next or current race. */
  roadConifg!: RoadRow;
  /** Whether the next map is the first one of the player's rank, as after a rank-up. */
  isFirstChange = false;
  /** The slide's texture. */
  texturePath = '';
  /** The occasion of the next or current race; null for a slide as its map has it. */
  occasion: Occasion | null = null;
  /** The number of the last occasion, by which they take turns. */
  turn = Number.NaN;

  /** The slides that have been raced on since the game was opened, by their numbers. */
  private readonly visited = new Set<number>();
  private lastTexture = -1;

  /** Chooses map, occasion and texture for the next visit to the home screen, and lists the files that it needs. */
  PreLoad(loadUrls: string[]): void {
    const ids = GlobalUnit.dataManager.currentRankInfo.scene_ids.filter((id) => id < FIRST_UNUSED_ID);
    const id = this.isFirstChange ? ids[0] : MathEx.RandomFromArray(ids);
    this.isFirstChange = false;
    this.roadConifg = RoadConfig.data[id as number];
    this.chooseOccasion();
    loadUrls.push(modelFile(this.roadConifg.start_path));
    if (this.occasion) loadUrls.push(modelFile(this.sky));
    this.chooseTexture();
    loadUrls.push(this.texturePath);
  }

  /** The sky of the next or current race. */
  get sky(): string {
    return this.occasion?.sky ?? this.roadConifg.sky_scene;
  }

  /** The model of the map's best-known stretch, such as the whale that a slide leads through. */
  get highlight(): string {
    return this.roadConifg.scene_path.replace('huadao', 'highlight');
  }

  /** The occasion, or the name of a slide that shows itself as it is. */
  get raceName(): string {
    return this.occasion?.name ?? this.roadConifg.scene_name;
  }

  /** Leaves a slide that is new to the player as it is. On a known one, no race has the occasion of the one before. */
  private chooseOccasion(): void {
    const { dataManager } = GlobalUnit;
    const { scene_key } = this.roadConifg;
    const isKnown = this.visited.has(scene_key) || dataManager.GetFastScore(scene_key) < NEVER_FINISHED_SECONDS;
    this.visited.add(scene_key);
    const last = this.occasion;
    this.occasion = null;
    if (!isKnown) return;
    if (Number.isNaN(this.turn)) this.turn = dataManager.cupCount;
    do this.turn += 1;
    while (occasionOf(this.turn) === last);
    this.occasion = occasionOf(this.turn);
  }

  /** Never chooses the same texture twice in a row. */
  private chooseTexture(): void {
    const count = GameConst.maxRandomTexCount;
    let texture = MathEx.RandomInt(1, count + 1);
    if (texture === this.lastTexture) texture = (texture % count) + 1;
    this.lastTexture = texture;
    this.texturePath = `res/huadaoTex/huadao_0${texture}.jpg`;
  }
}

/** Maps with this id and above are never chosen. */
export const FIRST_UNUSED_ID = 15;
