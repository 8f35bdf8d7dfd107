import { clock, eases, type Picture, tweens } from '#engine';
import { GARMENT_COUNT } from '../../core/catalogue';
import { GameManager } from '../../core/gameManager';
import { Helper } from '../../core/helper';
import { occasionOf } from '../../core/occasions';
import { EMPTY_STAR, FULL_STAR, MOST_STARS, praiseFor } from '../../core/praise';
import { screens } from '../../core/screens';
import { ScreenshotManager } from '../../core/screenshotManager';
import { SoundManager } from '../../core/soundManager';
import { UIManager } from '../../core/uiManager';
import type { MainScene } from '../MainScene';
import { mainHosts } from './hosts';
import { MODEL_VIEW } from './room';
import { showWishMarks } from './wishMarks';

/** The girl's reaction to the result. */
interface Reaction {
  /** The clip that she plays. */
  name: string;
  /** The time for which she plays it, in ms. */
  delay: number;
}

/** Plays the end of a level: the camera returns to the girl, who gets her stars, reacts to them and is photographed. */
export class Ending {
  readonly failAniNameArray: Reaction[] = [
    { name: 'cuo', delay: 2400 },
    { name: 'duojiao', delay: 2000 },
  ];
  readonly succAniNameArray: Reaction[] = [
    { name: 'dui', delay: 5200 },
    { name: 'ye', delay: 1800 },
  ];

  constructor(private readonly main: MainScene) {}

  play(): void {
    const { main } = this;
    const { name, delay } = this.chooseReaction();
    main.owner.spTop.visible = false;
    if (name === 'ye') main.room.whirl();
    main.room.glide(MODEL_VIEW, () => {
      this.showStars();
      this.celebrate();
      main.playPerson(name);
      clock.once(delay, main, () => this.finish());
    });
  }

  showStars(): void {
    const { spStar, imgStar0, imgStar1, imgStar2 } = this.main.owner;
    const { score } = GameManager.getIns();
    if (score === MOST_STARS) SoundManager.getIns().playSound(SoundManager.STAR);
    Helper.getIns().lockScreen();
    spStar.visible = true;
    showWishMarks(this.main);
    for (const [i, star] of [imgStar0, imgStar1, imgStar2].entries()) popStar(star, i < score, i * STAR_DELAY_MS);
  }

  /** Chooses her reaction by the score. Accessory 4, a false nose, always annoys her. */
  private chooseReaction(): Reaction {
    if (this.main.jewelryId === ANNOYING_JEWELRY) return this.failAniNameArray[1];
    const reactions = GameManager.getIns().score > 0 ? this.succAniNameArray : this.failAniNameArray;
    return reactions[Math.floor(Math.random() * reactions.length)];
  }

  private celebrate(): void {
    const { score } = GameManager.getIns();
    if (score > 0) this.main.room.playCelebrate(true, praiseFor(score).ribbons);
  }

  /** Takes the photo and opens the next screen: the mystery outfit, as long as there are garments to win, or the photo. */
  private finish(): void {
    const { main } = this;
    const { score, specialLevel, gameInfo, realLevel } = GameManager.getIns();
    const isMysteryDue = score > 0 && !specialLevel && gameInfo.special.length < GARMENT_COUNT;
    clock.stopAll(main);
    if (score > 0) main.playPerson(occasionOf(realLevel).pose); // for the photo
    mainHosts.levelLeft();
    if (!mainHosts.openAfterLevel(isMysteryDue)) this.openAfterLevel(isMysteryDue);
    main.owner.spStar.visible = false;
    Helper.getIns().unLockScreen();
  }

  private openAfterLevel(isMysteryDue: boolean): void {
    ScreenshotManager.getIns().screenshot(() => console.log('截图成功'));
    if (isMysteryDue) screens.open(UIManager.MYSTERY, false);
    else clock.once(PHOTO_DELAY_MS, this.main, () => screens.open(UIManager.PHOTO, false));
  }
}

const ANNOYING_JEWELRY = 4;
/** The time from one star to the next. */
const STAR_DELAY_MS = 400;
const STAR_POP_MS = 400;
/** The time until the photo screen opens. By then, the photo has been taken. */
const PHOTO_DELAY_MS = 200;

function popStar(star: Picture, isLit: boolean, delay: number): void {
  star.set({ picture: isLit ? FULL_STAR : EMPTY_STAR, alpha: 0, scaleX: 0, scaleY: 0 });
  tweens.to(star, { alpha: 1, scaleX: 1, scaleY: 1 }, STAR_POP_MS, { delay, ease: eases.backOut, replace: true });
}
