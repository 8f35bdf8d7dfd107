import { castRay, clock, Particles, Ray, Vector3 } from '#engine';
import { ModelData, texelOfHit, textureW } from '../../core/modelData';
import { ModelManager } from '../../core/modelManager';
import type { MainScene } from '../MainScene';

/** Little sparks on the last bare cloth: under a pattern of few dots, it looks as if it were finished. */
export class Glints {
  private spark: Particles | null = null;
  private time = 0;

  constructor(private readonly main: MainScene) {}

  update(): void {
    this.time += clock.delta;
    if (this.time < INTERVAL) return;
    this.time = 0;
    const place = this.findBareCloth();
    if (place) this.sparkleAt(place);
  }

  /** Tries a few places of the side that the player sees. */
  private findBareCloth(): Vector3 | null {
    const { modelId, room, painting } = this.main;
    const garment = ModelData[modelId - 1];
    for (let i = 0; i < TRIES; i += 1) {
      const x = (Math.random() - 0.5) * garment.width;
      ray.origin.set(x, garment.top - Math.random() * garment.heigth, DISTANCE);
      const [hit] = castRay(room.mScene, ray, { maxDistance: DISTANCE });
      if (hit?.node.name !== 'collider') continue;
      const texel = texelOfHit(garment, hit, room.hanger.angles.y);
      if (texel && !painting.changeObj.marks[texel.row * textureW + texel.column]) return hit.point;
    }
    return null;
  }

  private sparkleAt({ x, y, z }: Vector3): void {
    if (this.spark) {
      this.spark.position.set(x, y, z + BEFORE);
      this.spark.play();
      return;
    }
    ModelManager.getIns().getResAsyn('finishParticle', () => {
      if (this.spark) return; // several were asked for while it was loading
      this.spark = ModelManager.getIns().getRes('finishParticle').search('burst1', Particles) as Particles;
      this.spark.data = { ...this.spark.data, burst: 1, life: [0.35, 0.5], radius: 0, speed: 0, size: [0.06, 0.1] };
      this.spark.position.set(x, y, z + BEFORE);
      this.main.room.mScene.add(this.spark);
    });
  }
}

/** In ms. */
const INTERVAL = 50;
const TRIES = 14;
const DISTANCE = 0.7;
/** How far a spark is in front of the cloth. */
const BEFORE = 0.02;

const ray = new Ray(new Vector3(), new Vector3(0, 0, -1));
