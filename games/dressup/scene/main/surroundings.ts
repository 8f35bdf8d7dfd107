import {
  eases,
  files,
  Model,
  Node3D,
  type Photo,
  type Point3D,
  type Scene3D,
  type Texture,
  type Texture3D,
  textureFrom,
  tweens,
} from '#engine';
import { ModelManager } from '../../core/modelManager';
import { isMirrored, type Occasion, occasionOf } from '../../core/occasions';

/**
 * The girl's surroundings: her salon with a guest, and behind its window the place for which she dresses. The photo shows her
 * at that place.
 */
export class Surroundings {
  private readonly salon: Node3D;
  private readonly view: Model;
  /** The models that a photo doesn't show, since it shows the place instead. */
  private readonly room: Model[];
  /** The picture of the first occasion comes with the stage, so that a new player waits for nothing. */
  private readonly firstPicture: Texture3D | null;
  private picture = FIRST_PICTURE;
  /** The picture for the next level, decoded while the current one is played. */
  private next?: { picture: string; texture: Promise<Texture3D | null> };
  private place: Node3D | null = null;
  private guest: Node3D | null = null;
  private guestName = '';
  private side: 1 | -1 = 1;
  private isNear = true;
  /** The guest's position on the home screen, in the salon; null at the end of a level. */
  private waitingPosition: Point3D | null = null;

  constructor(scene: Scene3D) {
    this.salon = scene.getChild('beijin/salon', Node3D);
    this.view = this.salon.getChild('view', Model);
    this.firstPicture = this.view.material.texture;
    this.room = [
      scene.getChild('beijin/dimian', Model),
      scene.getChild('beijin/dimian2', Model),
      ...this.salon.all(Model),
    ];
  }

  /** Shows the place of a level's occasion, as soon as it has been loaded. */
  show(level: number): void {
    const before = this.picture;
    this.picture = pictureOf(occasionOf(level));
    this.side = isMirrored(level) ? -1 : 1;
    if (before !== this.picture) void this.hang(this.picture, before);
    ModelManager.getIns().getResAsyn('place', () => this.build());
  }

  /** Shows the guest of a level, who hops in. */
  invite(level: number): void {
    const { guest: name } = occasionOf(level);
    this.guestName = name;
    ModelManager.getIns().getResAsyn(`guest_${name}`, () => {
      if (name !== this.guestName) return;
      this.guest?.destroy();
      this.guest = this.salon.add(ModelManager.getIns().getRes(`guest_${name}`));
      this.guest.active = this.isNear;
      this.seat();
      const { x, y, z } = this.guest.scale;
      this.guest.scale.set(0.01, 0.01, 0.01);
      tweens.to(this.guest.scale, { x, y, z }, HOP_MS, { ease: eases.backOut });
    });
  }

  /** Loads a level's picture and guest ahead, so that the level shows them at once. */
  fetch(level: number): void {
    const occasion = occasionOf(level);
    const picture = pictureOf(occasion);
    const isKnown = [FIRST_PICTURE, this.picture, this.next?.picture].includes(picture);
    if (!isKnown) this.next = { picture, texture: load(picture) };
    ModelManager.getIns().getResAsyn(`guest_${occasion.guest}`, () => {});
  }

  /** Whether the guest is drawn. While the camera is elsewhere, that would only take time. */
  set isShown(shown: boolean) {
    this.isNear = shown;
    if (this.guest) this.guest.active = shown;
  }

  /** Seats the guest on the home screen, where no gown and no button hides it; without a position, beside her. */
  seatAt(position: Point3D | null): void {
    this.waitingPosition = position && this.salon.toLocal(position);
    this.seat();
  }

  private seat(): void {
    const { x, z } = this.waitingPosition ?? { ...AT_GIRL_METRES, x: this.side * AT_GIRL_METRES.x };
    const size = this.waitingPosition ? WAITING_SIZE_FRACTION : 1;
    this.guest?.position.set(x, this.guest.position.y, z);
    this.guest?.scale.set(size, size, size);
  }

  /** Takes a photo of the girl at the place for which she dresses. */
  photograph(take: () => Photo | null): Photo | null {
    const { place } = this;
    if (!place) return take();
    const hidden = this.room.filter(({ visible }) => visible);
    for (const model of hidden) model.visible = false;
    place.active = true;
    const photo = take();
    place.active = false;
    for (const model of hidden) model.visible = true;
    return photo;
  }

  private async hang(path: string, before: string): Promise<void> {
    const texture = path === FIRST_PICTURE ? this.firstPicture : await this.textureFor(path);
    if (path !== this.picture) return;
    if (!texture) {
      this.picture = before; // it stays, and the next level set-up tries again
      return;
    }
    this.view.material.texture = texture;
    this.build();
  }

  private async textureFor(path: string): Promise<Texture3D | null> {
    const fetched = this.next?.picture === path ? await this.next.texture : null;
    return fetched ?? load(path);
  }

  /** Gives the place the picture of the window. The ground is never mirrored, since that would turn its lighting dark. */
  private build(): void {
    if (!ModelManager.getIns().has('place')) return;
    this.place ??= this.salon.add(ModelManager.getIns().getRes('place'));
    this.view.scale.x = this.side;
    const [backdrop, earth] = ['backdrop', 'earth'].map((name) => this.place?.getChild(name, Model) as Model);
    backdrop.material.texture = earth.material.texture = this.view.material.texture;
    backdrop.scale.x = this.side;
  }
}

const HOP_MS = 350;
/** The guest's position at the end of a level: beside the salon's middle, before its wall. The girl stands at z = 1.3. */
const AT_GIRL_METRES = { x: 0.37, z: 1.58 };
/** The guest's size on the home screen, where he has to fit between the buttons. */
const WAITING_SIZE_FRACTION = 0.75;
const FIRST_PICTURE = pictureOf(occasionOf(0));

function pictureOf({ name }: Occasion): string {
  return `places/${name}.jpg`;
}

/** Loads a picture as a texture for models. The picture itself, which the screens could draw, isn't kept. */
async function load(path: string): Promise<Texture3D | null> {
  const picture = await files.load<Texture>(path);
  if (!picture) return null;
  const texture = await textureFrom(picture);
  files.forget(path);
  picture.destroy(true);
  return texture;
}
