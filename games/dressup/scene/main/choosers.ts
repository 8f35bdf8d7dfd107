import { Animator, type Box, clock, Picture, tweens } from '#engine';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { Helper } from '../../core/helper';
import { ModelManager } from '../../core/modelManager';
import type { SavedRecord } from '../../core/savedRecord';
import { SoundManager } from '../../core/soundManager';
import type { GarmentTileLayout, ItemTileLayout } from '../../layouts';
import type { MainScene } from '../MainScene';
import { PickHint } from './pickHint';

type Tile = GarmentTileLayout | ItemTileLayout;

/** The player's choice in a state of the level. */
interface Choice {
  /** The list of the saved record with the items that the player owns. */
  owned: 'special' | 'color' | 'pattern' | 'jewelry';
  /** The toast for a player who doesn't watch the whole video for an item. */
  refusal: string;
  pick(item: number): void;
}

/** The moves of the panels. The numbers are agreed. */
export enum Slide {
  OUT = 0,
  GARMENTS = 1,
  /** Patterns come in, or the colours of a custom level, which has no garments to choose from. */
  PATTERNS_OR_COLORS = 2,
  /** Colours replace the garments. */
  COLORS_AFTER_GARMENTS = 3,
  ACCESSORIES = 4,
}

/** The tiles from which a garment, a colour, a pattern and an accessory are picked. */
export class Choosers {
  /** The item on each tile of the current deal. */
  chooseArr: number[] = [];
  /** The items that a video has unlocked in the current deal. */
  tempAdArr: number[] = [];

  readonly hint: PickHint;
  /** The index of the tile that shows the target. */
  private targetIndex = 0;
  private readonly garmentTiles: Tile[];
  private readonly itemTiles: Tile[];
  private readonly choices: Partial<Record<gState, Choice>>;

  constructor(private readonly main: MainScene) {
    const { boxBtn1, boxBtn2 } = main.owner;
    this.hint = new PickHint(main);
    this.garmentTiles = tilesOf(boxBtn1.content);
    this.itemTiles = tilesOf(boxBtn2);
    for (const tiles of [this.garmentTiles, this.itemTiles])
      for (const [index, tile] of tiles.entries())
        tile.on('click', this, () => tiles === this.dealtTiles && this.onChooseClick(index));
    this.choices = {
      [gState.CLOTH_CHOOSE]: {
        owned: 'special',
        refusal: '观看完整视频才能获得款式',
        pick: (item) => this.dressCloth(item),
      },
      [gState.SPRAY_CHOOSE]: {
        owned: 'color',
        refusal: '观看完整视频才能获得颜色',
        pick: (item) => main.painting.colorCloth(item),
      },
      [gState.BRUSH_CHOOSE]: {
        owned: 'pattern',
        refusal: '观看完整视频才能获得花纹',
        pick: (item) => main.painting.brushCloth(item),
      },
      [gState.JEWELRY_CHOOSE]: {
        owned: 'jewelry',
        refusal: '观看完整视频才能获得饰品',
        pick: (item) => this.jewelryCloth(item),
      },
    };
  }

  /** Puts both panels below the screen. */
  hide(): void {
    this.hint.hide();
    for (const panel of this.panels) {
      tweens.stopAll(panel);
      panel.set({ bottom: HIDDEN_BOTTOM_UNITS, alpha: 0, visible: false });
    }
  }

  /**
   * Deals the tiles of the current state in order, but with the item `type`, which she asks for, on one of the first
   * three. `name` is the letter in the pictures' names: y for garments, z colours, h patterns, c accessories. `_boundary`
   * is unused: all items are dealt.
   */
  changeBtnSkin(type: number, name: 'y' | 'z' | 'h' | 'c', _boundary = 10): void {
    const { gameState } = this.main;
    const isCloth = gameState === gState.CLOTH_CHOOSE;
    const isJewelry = gameState === gState.JEWELRY_CHOOSE;
    const target = !isCloth && !isJewelry && GameManager.getIns().specialLevel ? 1 : type;
    const randomIndex = Math.floor(Math.random() * FREE_TILES);
    const tiles = this.dealtTiles;
    this.chooseArr = tiles.map((_, i) => i + 1);
    this.chooseArr[target - 1] = randomIndex + 1;
    this.chooseArr[randomIndex] = target;
    this.targetIndex = randomIndex;
    this.tempAdArr = [];
    if (isCloth) this.main.owner.boxBtn1.position = 0;
    for (const [i, tile] of tiles.entries())
      tile.icon.picture = `${isCloth ? 'select' : 'level'}/${name}${this.chooseArr[i]}.png`;
    const label = isCloth ? 'CLOTH' : isJewelry ? 'JEWELRY' : 'BRUSH';
    console.log(`${label}-chooseArr-randomIndex`, this.chooseArr, randomIndex);
  }

  /** Slides the panels; the screen is locked until they have arrived. */
  selectTween(kind: Slide): void {
    const [garments, items] = this.panels;
    const unlock = () => {
      Helper.getIns().unLockScreen();
      if (kind !== Slide.OUT) this.offerHint();
    };
    Helper.getIns().lockScreen();
    if (kind === Slide.OUT) {
      slideOut(garments);
      slideOut(items, unlock);
    } else if (kind === Slide.GARMENTS) {
      this.showBadges(this.garmentTiles, 'special');
      boxToStart(garments);
      slideIn(garments, unlock);
    } else if (kind === Slide.COLORS_AFTER_GARMENTS) {
      slideOut(garments);
      slideIn(items, unlock, SLIDE_OUT_MS);
      clock.once(BADGE_DELAY_MS, this.main, () => this.showBadges(this.itemTiles, 'color'));
    } else {
      boxToStart(items);
      slideIn(items, unlock);
      if (kind === Slide.PATTERNS_OR_COLORS)
        this.showBadges(this.itemTiles, this.main.gameState === gState.SPRAY_CHOOSE ? 'color' : 'pattern');
      else clock.once(BADGE_DELAY_MS, this.main, () => this.showBadges(this.itemTiles, 'jewelry'));
    }
  }

  /** Begins to wait for the player to hesitate. In a custom level every tile is right, whatever the card shows. */
  private offerHint(): void {
    if (GameManager.getIns().specialLevel) return;
    const { index, isWished } = this.findHintTile();
    this.hint.offerTile(this.dealtTiles[index], isWished);
  }

  /** Shows a newcomer how to go on after a pick: with the next button, or with the tile that she wishes if he picked another. */
  private offerHintAfter(picked: number): void {
    if (GameManager.getIns().gameInfo.completeness.length) return;
    const { index, isWished } = this.findHintTile();
    if (isWished && picked !== index) this.hint.offerTile(this.dealtTiles[index], isWished);
    else this.hint.offerNext();
  }

  /** The tile with her wish. If there is none, or it costs a video, any free tile will do. */
  private findHintTile(): { index: number; isWished: boolean } {
    const { specialLevel, levelInfo, gameInfo } = GameManager.getIns();
    let index = this.targetIndex;
    let isWished = !specialLevel;
    if (this.main.gameState === gState.JEWELRY_CHOOSE) {
      const { jewelryId } = levelInfo; // the deal has another target
      const wished = this.chooseArr.indexOf(jewelryId);
      isWished &&= wished >= 0 && (wished < FREE_TILES || gameInfo.jewelry.includes(jewelryId));
      if (isWished) index = wished;
    }
    return { index, isWished };
  }

  onChooseClick(index: number): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.hint.hide();
    const { gameState } = this.main;
    const choice = this.choices[gameState];
    if (!choice) return;
    const item = this.chooseArr[index];
    const isFree = index < FREE_TILES || this.owns(choice, item) || this.tempAdArr.includes(item);
    if (isFree) choice.pick(item);
    else this.main.playVideo(choice.refusal, this.unlocker(choice, index));
    this.updateXZ(this.dealtPanel, index);
    if (this.main.owner.btn_next.visible) this.offerHintAfter(index);
  }

  /** The reward of a completed video. One that ends after its deal still unlocks the item, but picks and scores nothing. */
  private unlocker(choice: Choice, index: number): () => void {
    const deal = this.chooseArr;
    const item = deal[index];
    const isScored = choice.owned === 'color' || choice.owned === 'pattern';
    return () => {
      const manager = GameManager.getIns();
      if (!this.owns(choice, item)) manager.gameInfo[choice.owned].push(item);
      manager.setStorage();
      if (this.chooseArr !== deal || this.choices[this.main.gameState] !== choice) return;
      choice.pick(item);
      if (isScored && !manager.specialLevel) manager.score += 1;
      this.updateAd(choice.owned === 'special' ? this.garmentTiles : this.itemTiles, index);
    };
  }

  /** The tiles of the current step. */
  get dealtTiles(): readonly Tile[] {
    return this.main.gameState === gState.CLOTH_CHOOSE ? this.garmentTiles : this.itemTiles;
  }

  private get dealtPanel(): Box {
    const { boxBtn1, boxBtn2 } = this.main.owner;
    return this.main.gameState === gState.CLOTH_CHOOSE ? boxBtn1 : boxBtn2;
  }

  /** Moves the selection frame onto a tile. It stays there until the next tap on that panel. */
  updateXZ(panel: Box, index: number): void {
    const isGarment = panel === this.main.owner.boxBtn1;
    const column = index % ITEMS_IN_ROW;
    const position = isGarment
      ? { x: GARMENT_PITCH_UNITS * index - 11 } // the frame is larger than a tile
      : { x: ITEM_PITCH_UNITS * column - 8, y: index < ITEMS_IN_ROW ? -6 : 104 };
    panel.getChild('box_xz', Picture).set({ ...position, visible: true });
  }

  updateAd(tiles: Tile[], index: number): void {
    this.tempAdArr.push(this.chooseArr[index]);
    tiles[index].spAd.visible = false;
  }

  dressCloth(modelId: number): void {
    const { main } = this;
    if (modelId === main.modelId) return;
    main.modelId = modelId;
    main.room.hang(modelId, main.painting.currentTexture);
    this.playParticle();
    main.owner.btn_next.visible = true;
  }

  jewelryCloth(jewelryId: number): void {
    const { main } = this;
    if (jewelryId === main.jewelryId) return;
    main.jewelryId = jewelryId;
    main.room.wearJewelry(jewelryId);
    main.mirror.show();
    this.playParticle();
    main.owner.btn_next.visible = true;
  }

  /** Shows sparkles around the garment. */
  playParticle(): void {
    ModelManager.getIns().getResAsyn('finishParticle', () => {
      SoundManager.getIns().playSound(SoundManager.SHINE);
      const sparkle = this.main.room.mScene.add(ModelManager.getIns().getRes('finishParticle'));
      sparkle.find('Dummy001')?.getScript(Animator)?.play('Take 001');
      clock.once(SPARKLE_MS, sparkle, () => sparkle.destroy());
    });
  }

  private get panels(): [Box, Box] {
    return [this.main.owner.boxBtn1, this.main.owner.boxBtn2];
  }

  private owns({ owned }: Choice, item: number): boolean {
    return GameManager.getIns().gameInfo[owned].includes(item);
  }

  /** Shows a video badge on each tile beyond the third whose item the player doesn't own. */
  private showBadges(tiles: Tile[], owned: keyof SavedRecord & Choice['owned']): void {
    const items = GameManager.getIns().gameInfo[owned];
    for (const [i, { spAd }] of tiles.entries()) spAd.visible = i >= FREE_TILES && !items.includes(this.chooseArr[i]);
  }
}

const FREE_TILES = 3;
const ITEMS_IN_ROW = 5;
/** The distance between the tiles of the garments. */
const GARMENT_PITCH_UNITS = 170;
/** The distance between the tiles of the colours, patterns and accessories. */
const ITEM_PITCH_UNITS = 143;
/** The height of a hidden panel's lower edge above that of the stage. */
const HIDDEN_BOTTOM_UNITS = -260;
/** The height of a shown panel's lower edge above that of the stage. The host's banner lies below it. */
const SHOWN_BOTTOM_UNITS = 212;
const SLIDE_IN_MS = 500;
const SLIDE_OUT_MS = 250;
/** The time until the badges are shown. By then, the tiles have been dealt again. */
const BADGE_DELAY_MS = 260;
const SPARKLE_MS = 1500;

function tilesOf(panel: Box): Tile[] {
  return panel.children.filter((child): child is Tile => 'spAd' in child);
}

function boxToStart(panel: Box): void {
  tweens.stopAll(panel);
  panel.set({ bottom: HIDDEN_BOTTOM_UNITS, alpha: 0 });
}

function slideIn(panel: Box, done: () => void, delay = 0): void {
  panel.visible = true;
  tweens.to(panel as Movable, { bottom: SHOWN_BOTTOM_UNITS, alpha: 1 }, SLIDE_IN_MS, { delay, done, replace: true });
}

function slideOut(panel: Box, done?: () => void): void {
  const hide = () => {
    panel.visible = false;
    done?.();
  };
  tweens.to(panel as Movable, { bottom: HIDDEN_BOTTOM_UNITS, alpha: 0 }, SLIDE_OUT_MS, { done: hide, replace: true });
}

/** A box that is placed by its distance from the lower edge. */
type Movable = Box & { bottom: number };
