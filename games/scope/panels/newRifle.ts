import { eases, Puppet, pop, tweens } from '#engine';
import { SoundPlayer } from '../core/soundPlayer';
import type { RifleRecord } from '../core/userDataStore';
import type { ShopLayout } from '../layouts';
import { MANNERS } from '../level/rifleManner';
import { Showcase } from './showcase';

/** How far the rifle turns to and fro, in degrees, and how long that takes, in ms. */
const SWAY = { angle: 14, time: 1700 };

/** The moment of a new rifle: it fills the screen, from the side, before rays of light. A tap leads back to the shop. */
export class NewRifle {
  private readonly showcase: Showcase;

  constructor(private readonly owner: ShopLayout) {
    const { gain, gainShow, gainRays } = owner;
    this.showcase = new Showcase(gainShow);
    gainRays.add(new Puppet().set({ puppet: 'res/longGu/tuisong.sk' })).play('tuisong', true);
    gain.on('click', this, this.close);
  }

  show({ name, playerId }: RifleRecord): void {
    const { gain, gainTitle, gainShow, gainRays, gainName, gainMotto } = this.owner;
    const { name: nickname, motto } = MANNERS[playerId];
    gainName.text = nickname;
    gainMotto.text = motto;
    gain.visible = true;
    SoundPlayer.playSound('huanDan');
    const stand = this.showcase.show(name);
    if (stand) {
      stand.angles.y = SIDE_ON - SWAY.angle;
      const sway = (angle: number) => {
        const done = () => sway(-angle);
        tweens.to(stand.angles, { y: SIDE_ON + angle }, SWAY.time, { ease: eases.sineInOut, done });
      };
      sway(SWAY.angle);
    }
    [gainRays, gainShow, gainTitle, gainName, gainMotto].forEach((node, i) => {
      pop(node, 0, 420, { delay: i * 90, size: node === gainRays ? 1.6 : 1 });
    });
  }

  private close(): void {
    SoundPlayer.playSound('Btn');
    this.owner.gain.visible = false;
  }
}

/** The angle of the stand at which a rifle's whole length is seen. */
const SIDE_ON = 90;
