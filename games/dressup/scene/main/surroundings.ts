import { Model, Node3D, type Photo, type Scene3D } from '#engine';
import { ModelManager } from '../../core/modelManager';
import { isMirrored, occasionOf } from '../../data/occasions';

/**
 * Where she is: her salon, with the place for which she dresses behind its window and a guest beside her. In the photo, she is
 * at that place.
 */
export class Surroundings {
  private readonly salon: Node3D;
  /** The window's first view, until another place has been loaded. */
  private readonly firstView: Model;
  /** What the place takes the place of. */
  private readonly room: Model[];
  private occasion: Node3D | null = null;
  private name = '';

  constructor(scene: Scene3D) {
    this.salon = scene.getChild('beijin/salon', Node3D);
    this.firstView = this.salon.getChild('view', Model);
    this.room = [
      scene.getChild('beijin/dimian', Model),
      scene.getChild('beijin/dimian2', Model),
      ...modelsIn(this.salon),
    ];
  }

  /** Shows the occasion of a level, as soon as it has been loaded. */
  show(level: number): void {
    const { name } = occasionOf(level);
    this.name = name;
    ModelManager.getIns().getResAsyn(`occasion_${name}`, () => {
      if (name !== this.name) return;
      if (this.occasion?.name !== name) this.replaceBy(ModelManager.getIns().getRes(`occasion_${name}`));
      this.mirror(isMirrored(level) ? -1 : 1);
    });
  }

  /** `side`: where the guest sits, 1 is right. What is lit isn't turned inside out, since it would be dark. */
  private mirror(side: 1 | -1): void {
    const { occasion } = this;
    if (!occasion) return;
    for (const picture of ['view', 'place/backdrop']) occasion.getChild(picture, Model).scale.x = side;
    const { position } = occasion.getChild('guest', Model);
    position.x = Math.abs(position.x) * side;
  }

  private replaceBy(occasion: Node3D): void {
    this.occasion?.destroy();
    this.occasion = occasion;
    occasion.active = this.salon.active;
    this.salon.add(occasion);
    this.firstView.visible = false;
  }

  /** Loads the next level's, so that it is there at once. */
  fetch(level: number): void {
    ModelManager.getIns().getResAsyn(`occasion_${occasionOf(level).name}`, () => {});
  }

  /** While the camera is elsewhere, nothing of it is drawn. */
  set isShown(shown: boolean) {
    if (this.occasion) this.occasion.active = shown;
  }

  /** Takes a photo of her at the place itself. */
  photograph(take: () => Photo | null): Photo | null {
    const { occasion } = this;
    if (!occasion) return take();
    const hidden = [...this.room, occasion.getChild('view', Model)].filter(({ visible }) => visible);
    const place = occasion.getChild('place', Node3D);
    for (const model of hidden) model.visible = false;
    place.active = true;
    const photo = take();
    place.active = false;
    for (const model of hidden) model.visible = true;
    return photo;
  }
}

function modelsIn(node: Node3D): Model[] {
  return (node.children as Node3D[]).flatMap((child) => [
    ...(child instanceof Model ? [child] : []),
    ...modelsIn(child),
  ]);
}
