import { type Camera, Highlight, type Model, type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Gives the slide's rims an outline only where they are near, since it draws them twice. */
export class SlideOutline {
  private slide: Node3D | null = null;
  private sections: Section[] = [];
  private highlight: Highlight | undefined;

  update(camera: Camera): void {
    const { sceneObj } = GlobalUnit.roadManager;
    if (this.slide !== sceneObj) this.collect(sceneObj);
    eye.copy(camera.worldPosition);
    for (const { rim, points } of this.sections) {
      rim.highlight = points.some((point) => point.distanceTo(eye) < SEEN_METRES) ? this.highlight : undefined;
    }
  }

  private collect(slide: Node3D | null): void {
    this.slide = slide;
    const edges = slide?.search('edges');
    this.highlight = edges?.getScript(Highlight) ?? undefined;
    this.sections = ((edges?.children ?? []) as Model[]).map((rim) => ({ rim, points: pointsOf(rim) }));
  }
}

interface Section {
  rim: Model;
  /** Samples of the rim's vertices. */
  points: Vector3[];
}

function pointsOf(rim: Model): Vector3[] {
  const { position } = rim.mesh.geometry.attributes;
  const step = Math.ceil(position.count / SAMPLE_COUNT);
  return Array.from({ length: Math.floor(position.count / step) }, (_, i) =>
    rim.toWorld(new Vector3(position.getX(i * step), position.getY(i * step), position.getZ(i * step))),
  );
}

const SAMPLE_COUNT = 40;
const SEEN_METRES = 30;

const eye = new Vector3();
