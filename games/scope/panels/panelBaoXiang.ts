import { Box, clock, Label, memberOf, onStageResize, Picture, Script, stage } from '#engine';
import { Claim, FastCheckBox, RepeatableClaim } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import type { BoxLayout, ChestLayout } from '../layouts';

/** The chests at the end of a level: nine, each with gold. A key opens one; without a key, a video does. */
export class PanelBaoXiang extends Script<BoxLayout> {
  declare owner: BoxLayout;

  KeyNum = Math.floor(Math.random() * MOST_KEYS) + 1;
  /** 1 for each chest that is open, by its number. */
  isOpen: Record<number, number> = {};
  /** The number of open chests. */
  dianjiNum = 0;
  allGift: Record<number, { type: string; num: number }> = {};
  /** The kind of the best prize, which is found once at most. */
  zuijiaProp = 'coin';
  zuijiaPropNum = SceneWorld.RandomInt(...BEST_CHEST_GOLD);
  isGetZuiJia = false;
  /** The chance of the best prize in percent, by the number of open chests, the new one included. */
  zuijiaGL = [0, 0, 0, 10, 30, 40, 50, 80, 90, 100];

  private readonly claims = NUMBERS.map(() => new Claim());
  private readonly keysOffer = new RepeatableClaim();

  onAwake(): void {
    const { addBut, closeBut, fastCheckBox } = this.owner;
    onStageResize(this.owner, () => this.placeBoard());
    addBut.visible = closeBut.visible = false;
    for (const number of NUMBERS) this.prepareBox(number);
    this.showKeys();
    closeBut.on('click', this, this.leave);
    addBut.on('click', this, this.watchForKeys);
    VessikSdk.showSpot();
    fastCheckBox.getScript(FastCheckBox)?.init(
      () => this.watchForKeys(),
      () => this.leave(),
    );
    fastCheckBox.visible = false;
    clock.every(ROCK_EVERY_MS, this, () => this.rockOne());
  }

  onDestroy(): void {
    clock.stopAll(this);
  }

  private placeBoard(): void {
    const { board } = this.owner;
    const size = Math.min((stage.height - TOP_HEIGHT_UNITS - BANNER_HEIGHT_UNITS) / board.height, LARGEST_FACTOR);
    board.scale(size);
    board.centerY = TOP_HEIGHT_UNITS + (board.height * size - stage.height) / 2;
  }

  private prepareBox(number: number): void {
    const box = this.box(number);
    this.allGift[number] = { type: 'coin', num: SceneWorld.RandomInt(...CHEST_GOLD) };
    box.getChild('open/num', Label).text = this.allGift[number].num;
    box.getChild('open', Box).visible = false;
    this.markVideo(box, false);
    box.on('click', this, () => this.tapBox(number));
  }

  private tapBox(number: number): void {
    if (this.isOpen[number]) return;
    if (this.KeyNum > 0) {
      this.KeyNum -= 1;
      this.claims[number - 1].take(() => this.openBox(number));
      return;
    }
    SdkUtil.TDEvent('视频点击宝箱');
    this.claims[number - 1].watchVideo(() => {
      SdkUtil.TDEvent('视频完成宝箱');
      this.openBox(number);
    });
  }

  /** Pays the gold of a chest, also if the player has left before the end of the video. */
  private openBox(number: number): void {
    this.isOpen[number] = 1;
    this.dianjiNum += 1;
    const isBest = !this.isGetZuiJia && SceneWorld.RandomInt(1, 100) <= this.zuijiaGL[this.dianjiNum];
    if (isBest) this.isGetZuiJia = true;
    const prize = isBest ? this.zuijiaPropNum : this.allGift[number].num;
    UserDataStore.addGold(prize);
    PanelManager.gameUI?.refreshGoldUI();
    if (!this.live) return;
    this.box(number).getChild('open/num', Label).text = prize;
    this.refresh();
    this.box(number).aniLoot.play();
    SoundPlayer.playSound('Btn');
  }

  private refresh(): void {
    const { opentips, fastCheckBox, addBut, closeBut } = this.owner;
    for (const number of NUMBERS) {
      const box = this.box(number);
      box.getChild('open', Box).visible = Boolean(this.isOpen[number]);
      box.getChild('close', Box).visible = !this.isOpen[number];
      this.markVideo(box, this.KeyNum <= 0);
    }
    this.showKeys();
    const isAnyLeft = this.dianjiNum < NUMBERS.length;
    opentips.visible = false;
    fastCheckBox.visible = addBut.visible = isAnyLeft;
    closeBut.visible = !isAnyLeft;
    closeBut.centerX = 0;
  }

  /** Draws attention to one of the closed chests. */
  private rockOne(): void {
    const closed = NUMBERS.filter((number) => !this.isOpen[number]);
    if (closed.length) this.box(closed[Math.floor(Math.random() * closed.length)]).aniRock.play();
  }

  private markVideo(box: Box, isShown: boolean): void {
    box.getChild('close/ad', Box).visible = isShown;
    box.getChild('close/adbg', Box).visible = isShown;
  }

  private showKeys(): void {
    for (let key = 1; key <= MOST_KEYS; key += 1) {
      memberOf(this.owner, `key${key}`, Picture)?.set({ visible: key <= this.KeyNum });
    }
  }

  private watchForKeys(): void {
    SoundPlayer.playSound('Btn');
    if (this.KeyNum >= MOST_KEYS) {
      this.rockOne(); // there is nothing to refill, but a chest to open
      return;
    }
    this.keysOffer.watchVideo(() => {
      SdkUtil.TDEvent('视频完成宝箱购买钥匙');
      if (!this.live) return;
      this.KeyNum = MOST_KEYS;
      this.refresh();
    });
  }

  private leave(): void {
    if (!this.live) return;
    SoundPlayer.playSound('Btn');
    this.owner.destroy();
    void PanelManager.ShowUIPanel('Win');
  }

  private box(number: number): ChestLayout {
    return memberOf(this.owner, `BoxBtn${number}`, Picture) as ChestLayout;
  }
}

const NUMBERS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
export const MOST_KEYS = 3;
/** The least and the most that a chest holds. */
export const CHEST_GOLD = [25, 150] as const;
const BEST_CHEST_GOLD = [100, 200] as const;
const ROCK_EVERY_MS = 1400;
/** The height of the HUD's gold, below which the board begins. */
const TOP_HEIGHT_UNITS = 137;
/** The height of the host's banner, above which the board ends. */
const BANNER_HEIGHT_UNITS = 126;
/** With this scale the board is as wide as the stage. */
const LARGEST_FACTOR = 1.13;
