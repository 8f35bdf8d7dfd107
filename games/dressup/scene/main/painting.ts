import { clock, fingers, type Hit, type Node3D, PaintTexture, type Point, stage, type Touch, tweens } from '#engine';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { textureH, textureW } from '../../core/modelData';
import { ModelManager } from '../../core/modelManager';
import { SoundManager } from '../../core/soundManager';
import type { MainScene } from '../MainScene';
import { METRES_PER_UNIT } from './scale';
import { layOver, type Marks, rollRectangle, sprayDisc } from './texels';
import type { Tool } from './tool';

/** The garment's texture while it is sprayed and rolled, and the finger that moves the tools. */
export class Painting {
  /** The garment as far as it has been painted, which is shown on the hanger. */
  readonly currentTexture = new PaintTexture(textureW, textureH);
  /** The garment as it will be: in the colour, or with the pattern over it. The roller and the finished garment show it. */
  readonly endTexture = new PaintTexture(textureW, textureH);
  purposePixs: Uint8Array = new Uint8Array(textureW * textureH * 4);
  /** The number of moves that the painting finger has made. */
  completeCount = 0;
  /** Whether the effect for the full bar has been played in this brush step. */
  completeProgress = false;
  /** The angle by which the roller turns at its next stroke, in degrees. */
  drumSpeed = 0;
  /** The finger's last position on the stage. */
  readonly preMousePoint = { x: 0, y: 0 };

  /** The finger that holds the tool. */
  private finger: number | null = null;
  /** The way of the current stroke, in stage units. */
  private stroke: Point = { x: 0, y: 0 };
  /** The way of the stroke before, if that has left the tool outside the picture. */
  private strokeBefore?: Point;
  /** The direction in which the hanger turns, kept while the tool is exactly in the middle. */
  private turnSign = 1;

  constructor(private readonly main: MainScene) {}

  get currentPixs(): Uint8Array {
    return this.currentTexture.pixels;
  }

  get endPixs(): Uint8Array {
    return this.endTexture.pixels;
  }

  /** The texels that count as painted. */
  get changeObj(): Marks {
    return this.main.room.garment.marks;
  }

  // Beginning and end of the steps

  /** Hangs up blank cloth. */
  reset(): void {
    this.release();
    this.currentTexture.fill(ModelManager.getIns().getPixels('colour_0'));
  }

  colorCloth(colorId: number): void {
    const { main } = this;
    if (colorId === main.colorId) return;
    main.colorId = colorId;
    const { spray } = main.room;
    spray.active = true;
    this.changeObj.clear();
    this.purposePixs = ModelManager.getIns().getPixels(`colour_${colorId}`);
    this.endTexture.fill(this.purposePixs);
    spray.setTexture(this.endTexture, this.purposePixs);
    spray.slideIn();
    main.owner.btn_next.visible = true;
  }

  brushCloth(patternId: number): void {
    const { main } = this;
    if (patternId === main.patternId) return;
    main.patternId = patternId;
    const { brush } = main.room;
    this.changeObj.clear();
    this.purposePixs = ModelManager.getIns().getPixels(`huawen_${patternId}`);
    this.endTexture.fill(layOver(this.purposePixs, this.currentPixs));
    brush.setTexture(this.endTexture);
    brush.active = true;
    brush.slideIn();
    main.owner.btn_next.visible = true;
  }

  /** Gives the whole garment the colour, also where it was never sprayed. */
  completeSpray(): void {
    this.release();
    this.currentTexture.fill(this.purposePixs);
  }

  startBrush(): void {
    this.completeProgress = false;
    this.main.owner.progress_brush.visible = true;
    this.updateProgress_brush(0);
  }

  completeBrush(): void {
    this.release();
    this.currentTexture.fill(this.endPixs);
    this.main.owner.progress_brush.visible = false;
  }

  // The finger

  onMouseDown({ finger, stageX, stageY }: Touch): void {
    if (this.finger !== null) return;
    this.finger = finger;
    GameManager.getIns().isMouseDown = true;
    this.preMousePoint.x = stageX;
    this.preMousePoint.y = stageY;
    const { tool } = this;
    if (!tool) return;
    tool.endGlide();
    this.stroke = { x: 0, y: 0 };
    tweens.to(tool.angles, tool.heldAngles, TILT_MS, { replace: true });
    if (this.main.gameState !== gState.BRUSH) return;
    this.main.room.brush.playAni('stand');
    SoundManager.getIns().playSound(SoundManager.BRUSH, 0);
  }

  onMouseMove({ finger, stageX, stageY }: Touch): void {
    const { tool, preMousePoint: before } = this;
    if (!tool || finger !== this.finger) return;
    const [dx, dy] = [stageX - before.x, stageY - before.y];
    before.x = stageX;
    before.y = stageY;
    if (fingers.count > 1) return;
    tool.position.x += dx * METRES_PER_UNIT;
    tool.position.y -= dy * METRES_PER_UNIT;
    this.stroke.x += dx;
    this.stroke.y += dy;
    if (this.main.gameState === gState.BRUSH) this.drumSpeed = dy * DRUM_DEGREES_PER_UNIT;
    this.onCompleteCheck();
  }

  onMouseUp({ finger }: Touch): void {
    if (finger === this.finger) this.release();
  }

  /** Ends the stroke, even if a screen or the lock has covered the play area. */
  release(): void {
    if (this.finger === null) return;
    this.finger = null;
    GameManager.getIns().isMouseDown = false;
    const { spray, brush } = this.main.room;
    this.main.owner.paintSpot.visible = false;
    this.bringBack();
    tweens.to(spray.angles, { z: 0 }, TILT_MS, { replace: true });
    tweens.to(brush.angles, { y: 0, z: 0 }, TILT_MS, { replace: true });
    if (this.main.gameState !== gState.BRUSH) return;
    brush.playAni('shake');
    SoundManager.getIns().stopSound(SoundManager.BRUSH);
  }

  /**
   * Brings a tool that the stroke has left outside the picture back to its edge, so that the next stroke leads over the
   * garment: to the near edge at first, and to the far one for a player who strokes the same way again.
   */
  private bringBack(): void {
    const { tool, stroke, strokeBefore } = this;
    this.strokeBefore = undefined;
    if (!tool) return;
    const { mCamera, garment } = this.main.room;
    const { x, y } = mCamera.toStage(tool.tipAt({}));
    if (x >= 0 && x <= stage.width && y >= 0 && y <= stage.height - BANNER_UNITS) return;
    this.strokeBefore = stroke;
    const held = tool.tipAt(tool.heldAngles);
    const tip = mCamera.toStage(held);
    const unitsPerMetre = mCamera.toStage({ ...held, x: held.x + 1 }).x - tip.x;
    const bare = garment.findBarePatch() ?? { x: 0, y: garment.info.top };
    const patch = mCamera.toStage({ x: bare.x, y: bare.y, z: held.z });
    const isSameWay = strokeBefore && stroke.x * strokeBefore.x + stroke.y * strokeBefore.y > 0;
    const way = isSameWay ? { x: -stroke.x, y: -stroke.y } : { x: tip.x - patch.x, y: tip.y - patch.y };
    const edge = edgeOfPicture(patch, way);
    tool.glideBy((edge.x - tip.x) / unitsPerMetre, (tip.y - edge.y) / unitsPerMetre);
  }

  // The paint

  /** Called in every frame from the first painting step to the end of the level. */
  updateGame(): void {
    const { gameState, room, guide } = this.main;
    if (gameState !== gState.SPRAY && gameState !== gState.BRUSH) return;
    const { isMouseDown } = GameManager.getIns();
    if (gameState === gState.SPRAY) room.spray.playParticle(isMouseDown);
    guide.update();
    if (!isMouseDown) return;
    this.turnHanger(this.paintPoint.worldPosition.x);
    this.onCollideCheck();
  }

  /** Turns the hanger: the further the tool is from the middle, the faster. */
  private turnHanger(x: number): void {
    this.turnSign = Math.sign(x) || this.turnSign;
    const speed = Math.abs(x / FULL_TURN_AT_METRES) * FASTEST_TURN_DEGREES;
    const turn = Math.min(Math.max(speed, SLOWEST_TURN_DEGREES), FASTEST_TURN_DEGREES) * this.turnSign;
    const { angles } = this.main.room.hanger;
    angles.y = (angles.y - (turn * clock.delta) / TURN_MS) % 360;
  }

  /** Paints where a ray from the tool meets the garment. */
  onCollideCheck(): void {
    const hit = this.main.room.garment.hitFrom(this.paintPoint.worldPosition);
    this.showSpot(hit);
    if (hit) this.paintAt(hit);
  }

  private paintAt(hit: Hit): void {
    const { currentPixs, purposePixs, endPixs, changeObj, drumSpeed } = this;
    const { gameState, room } = this.main;
    const isSpray = gameState === gState.SPRAY;
    const radius = isSpray ? SPRAY_RADIUS_TEXELS : BRUSH_RADIUS_TEXELS;
    const area = room.garment.areaAround(hit, radius);
    if (!area) return;
    const { left, top, right, bottom } = area;
    if (isSpray) sprayDisc(currentPixs, purposePixs, changeObj, area, { ...area, radius });
    else rollRectangle(currentPixs, endPixs, changeObj, area);
    this.currentTexture.invalidate(left, top, right - left, bottom - top);
    if (isSpray) return;
    room.brush.drum.rotate(drumSpeed, 0, 0);
    this.drumSpeed = 0;
  }

  /** Shows a ring where the tool paints. It is faint while the tool is beside the garment. */
  private showSpot(hit?: Hit): void {
    const { owner, room } = this.main;
    const { x, y } = room.mCamera.toStage(hit?.point ?? this.paintPoint);
    owner.paintSpot.set({ x, y, alpha: hit ? 1 : FAINT_ALPHA, visible: true });
  }

  // Progress

  /** Measures the painted part of the garment. That takes time, so not every move does it. */
  onCompleteCheck(): void {
    this.completeCount += 1;
    if (this.completeCount % MOVES_PER_CHECK) return;
    const { gameState, owner, room } = this.main;
    const progress = room.garment.paintedFraction / REQUIRED_FRACTION;
    if (gameState === gState.BRUSH && owner.progress_brush.visible) this.showProgress(progress);
    if (progress > 1) owner.btn_next.visible = true;
  }

  private showProgress(progress: number): void {
    if (progress > 1 && !this.completeProgress) {
      this.completeProgress = true;
      SoundManager.getIns().playSound(SoundManager.correct);
    }
    this.updateProgress_brush(Math.min(progress, 1));
  }

  updateProgress_brush(value: number): void {
    const { fill, percent } = this.main.owner.progress_brush;
    fill.width = value * BAR_WIDTH_UNITS;
    percent.text = `${Math.floor(value * 100)}%`;
  }

  /** The tool of the current step; null while nothing is painted. */
  get tool(): Tool | null {
    const { gameState, room } = this.main;
    if (gameState === gState.SPRAY) return room.spray;
    return gameState === gState.BRUSH ? room.brush : null;
  }

  /** The node from which the tool in use paints. */
  get paintPoint(): Node3D {
    return (this.tool ?? this.main.room.brush).tip;
  }
}

/** The part of the garment that must be painted. */
const REQUIRED_FRACTION = 0.7;
/** The opacity of the ring while the tool is beside the garment. */
const FAINT_ALPHA = 0.4;
const MOVES_PER_CHECK = 5;
const BAR_WIDTH_UNITS = 486;
const SPRAY_RADIUS_TEXELS = 80;
const BRUSH_RADIUS_TEXELS = 50;
const DRUM_DEGREES_PER_UNIT = 3;
/** The time in which the hanger turns by `SLOWEST_TURN_DEGREES` to `FASTEST_TURN_DEGREES`. */
const TURN_MS = 16;
const SLOWEST_TURN_DEGREES = 1;
const FASTEST_TURN_DEGREES = 2;
/** The distance from the middle at which a tool turns the hanger fastest. */
const FULL_TURN_AT_METRES = 0.22;
const TILT_MS = 100;
/** The height of the host's banner, which covers the lower end of the stage. */
const BANNER_UNITS = 116;
/** The distances from the picture's edges to the tip of a tool that has come back. It is held leaning to the left. */
const EDGE_UNITS = { left: 70, right: 200, top: 110, bottom: 300 };

/** The point near the picture's edge that lies in a direction from another point. */
function edgeOfPicture(from: Point, way: Point): Point {
  const { left, right, top, bottom } = EDGE_UNITS;
  const x = Math.max(left, Math.min(from.x, stage.width - right));
  const y = Math.max(top, Math.min(from.y, stage.height - bottom));
  const room = {
    x: way.x < 0 ? x - left : stage.width - right - x,
    y: way.y < 0 ? y - top : stage.height - bottom - y,
  };
  const factor = Math.min(room.x / Math.abs(way.x || 1), room.y / Math.abs(way.y || 1));
  return { x: x + way.x * factor, y: y + way.y * factor };
}
