import { castRay, clock, fingers, type Node3D, PaintTexture, Ray, type Touch, tweens, Vector3 } from '#engine';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { ModelData, type ModelInfo, texelOfHit, textureH, textureW } from '../../core/modelData';
import { ModelManager } from '../../core/modelManager';
import { SoundManager } from '../../core/soundManager';
import type { ProgressBarLayout } from '../../layouts';
import type { MainScene } from '../MainScene';
import { Aim } from './aim';
import { Finish } from './finish';
import { Flecks } from './flecks';
import { Glints } from './glints';
import { PaintHint } from './paintHint';
import { tailored } from './tailoring';
import { layOver, Marks, rollRectangle, soften, sprayDisc } from './texels';
import type { Tool } from './tool';

/** The garment's texture while it is sprayed and rolled, and the finger that moves the tools. */
export class Painting {
  /** What has been painted so far, as `currentTexture` shows it on the hanger. */
  readonly currentTexture = new PaintTexture(textureW, textureH);
  /** What the tool brings: the colour, or the pattern over the colour. The roller and the finished garment show it. */
  readonly endTexture = new PaintTexture(textureW, textureH);
  purposePixs: Uint8Array = new Uint8Array(textureW * textureH * 4);
  /** The texels that count as painted. */
  readonly changeObj = new Marks();
  /** Moves of the finger while it paints. */
  completeCount = 0;
  /** The brush step has played its sound of a full bar. */
  completeProgress = false;
  /** How far the roller turns at its next stroke, in degrees. */
  drumSpeed = 0;
  /** Where the finger was at its last event. */
  readonly preMousePoint = { x: 0, y: 0 };

  /** The finger that holds the tool. */
  private finger: number | null = null;
  /** Keeps the hanger turning the same way while the tool is exactly in the middle. */
  private turnSign = 1;
  private readonly aim: Aim;
  private readonly hint: PaintHint;
  private readonly glints: Glints;
  private readonly flecks: Flecks;
  private readonly finish = new Finish(this.currentTexture);
  /** Enough is painted; the rest has taken its colour by itself. */
  isFinished = false;
  /** Little is missing, but that is hard to see. */
  private isAlmostDone = false;
  /** The sparkle of the first half has been seen. */
  private isHalfDone = false;

  constructor(private readonly main: MainScene) {
    this.aim = new Aim(main);
    this.hint = new PaintHint(main);
    this.glints = new Glints(main);
    this.flecks = new Flecks(main);
  }

  get currentPixs(): Uint8Array {
    return this.currentTexture.pixels;
  }

  get endPixs(): Uint8Array {
    return this.endTexture.pixels;
  }

  // What the steps begin and end with

  /** Blank cloth. */
  reset(): void {
    this.release();
    this.hideHint();
    this.finish.stop();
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
    this.purposePixs = tailored(ModelManager.getIns().getPixels(`huawen_${patternId}`), patternId, main.modelId);
    this.endTexture.fill(layOver(this.purposePixs, this.currentPixs));
    brush.setTexture(this.endTexture);
    brush.active = true;
    brush.slideIn();
    main.owner.btn_next.visible = true;
  }

  /** The whole garment takes the colour, with what was never sprayed. */
  completeSpray(): void {
    this.release();
    this.finish.stop();
    this.currentTexture.fill(this.purposePixs);
    this.main.owner.progress_spray.visible = false;
  }

  startSpray(): void {
    const { progress_spray } = this.main.owner;
    this.isFinished = this.isAlmostDone = this.isHalfDone = false;
    progress_spray.visible = true;
    fillBar(progress_spray, 0);
    this.aim.reset();
    this.hint.show(this.main.room.spray);
  }

  startBrush(): void {
    this.isFinished = this.isAlmostDone = this.isHalfDone = this.completeProgress = false;
    this.main.owner.progress_brush.visible = true;
    this.updateProgress_brush(0);
    this.aim.reset();
    this.hint.show(this.main.room.brush);
  }

  completeBrush(): void {
    this.release();
    this.finish.stop();
    this.currentTexture.fill(soften(this.endPixs));
    this.main.owner.progress_brush.visible = false;
  }

  hideHint(): void {
    this.hint.hide();
  }

  // The finger

  onMouseDown({ finger, stageX, stageY }: Touch): void {
    if (this.finger !== null) return;
    this.finger = finger;
    GameManager.getIns().isMouseDown = true;
    this.preMousePoint.x = stageX;
    this.preMousePoint.y = stageY;
    this.hideHint();
    const { gameState, room } = this.main;
    this.aim.begin();
    tweens.stopAll(room.hanger.angles);
    if (gameState === gState.SPRAY) tweens.to(room.spray.angles, { z: TILT }, TILT_TIME, { replace: true });
    if (gameState !== gState.BRUSH) return;
    tweens.to(room.brush.angles, { y: TILT, z: TILT }, TILT_TIME, { replace: true });
    room.brush.playAni('stand');
    SoundManager.getIns().playSound(SoundManager.BRUSH, 0);
  }

  onMouseMove({ finger, stageX, stageY }: Touch): void {
    const { tool, preMousePoint: before } = this;
    if (!tool || finger !== this.finger) return;
    const [dx, dy] = [stageX - before.x, stageY - before.y];
    before.x = stageX;
    before.y = stageY;
    if (fingers.count > 1) return;
    tool.position.x += dx * UNITS_PER_PIXEL;
    tool.position.y -= dy * UNITS_PER_PIXEL;
    this.aim.rub(Math.hypot(dx, dy));
    if (this.main.gameState === gState.BRUSH) this.drumSpeed = dy * 3;
    this.onCompleteCheck();
  }

  onMouseUp({ finger }: Touch): void {
    const { tool } = this;
    if (finger !== this.finger) return;
    this.release();
    if (!tool) return;
    this.measure();
    this.main.guide.leave();
    this.hint.wait(tool);
    if (this.isFinished) this.main.room.faceFront();
  }

  /** Ends the stroke, also when a screen or the lock has covered the play area. */
  release(): void {
    if (this.finger === null) return;
    this.finger = null;
    GameManager.getIns().isMouseDown = false;
    const { spray, brush } = this.main.room;
    tweens.to(spray.angles, { z: 0 }, TILT_TIME, { replace: true });
    tweens.to(brush.angles, { y: 0, z: 0 }, TILT_TIME, { replace: true });
    if (this.main.gameState !== gState.BRUSH) return;
    brush.playAni('shake');
    SoundManager.getIns().stopSound(SoundManager.BRUSH);
  }

  // Each frame

  updateGame(): void {
    const { gameState, room } = this.main;
    if (gameState !== gState.SPRAY && gameState !== gState.BRUSH) return;
    const { isMouseDown } = GameManager.getIns();
    if (gameState === gState.SPRAY) room.spray.playParticle(isMouseDown);
    this.hint.update();
    this.finish.update();
    if (gameState === gState.SPRAY && this.isFinished) this.fillSprayBar();
    this.main.guide.update();
    if (this.isAlmostDone) this.glints.update();
    if (!isMouseDown) return;
    this.turnHanger(this.paintPoint.worldPosition.x);
    this.onCollideCheck();
    if (this.tool) this.aim.draw(this.tool, this.preMousePoint);
    this.flecks.update();
  }

  /** The hanger turns 1 to 2 degrees a frame, the faster the further the tool is from the middle. */
  turnHanger(x: number): void {
    this.turnSign = Math.sign(x) || this.turnSign;
    const speed = Math.min(Math.max(Math.abs(x / 0.22) * 2, 1), 2) * this.turnSign;
    const { angles } = this.main.room.hanger;
    angles.y = (angles.y - (speed * clock.delta) / 16) % 360;
  }

  /** Paints where a ray from the tool meets the garment. */
  onCollideCheck(): void {
    const { x, y, z } = this.paintPoint.worldPosition;
    ray.origin.set(x, y, z + RAY_START);
    const [hit] = castRay(this.main.room.mScene, ray, { maxDistance: z + RAY_START });
    const texel = hit && texelOfHit(this.garment, hit, this.main.room.hanger.angles.y);
    if (texel) this.paintAt(texel.column, texel.row);
  }

  private paintAt(column: number, row: number): void {
    const { garment, currentPixs, purposePixs, endPixs, changeObj } = this;
    const isSpray = this.main.gameState === gState.SPRAY;
    const radius = isSpray ? SPRAY_RADIUS : BRUSH_RADIUS;
    const { uvTop, uvHeigth, type } = garment;
    const left = Math.max(column - radius, 0);
    const top = Math.max(row - radius, uvTop);
    const right = Math.min(column + radius, textureW);
    const bottom = Math.min(row + radius, type === 0 ? uvTop + uvHeigth : textureH);
    if (!(right > left && bottom > top)) return;
    const area = { left, top, right, bottom };
    if (isSpray) sprayDisc(currentPixs, purposePixs, changeObj, area, { column, row, radius });
    else rollRectangle(currentPixs, endPixs, changeObj, area);
    this.currentTexture.invalidate(left, top, right - left, bottom - top);
    if (isSpray) return;
    this.main.room.brush.drum.rotate(this.drumSpeed, 0, 0);
    this.drumSpeed = 0;
  }

  // How much is painted

  /** Measures at every fifth move. */
  onCompleteCheck(): void {
    this.completeCount += 1;
    if (this.completeCount % 5 === 0) this.measure();
  }

  private measure(): void {
    const { main, garment } = this;
    const rows = garment.type === 0 ? garment.uvHeigth : textureH - garment.uvTop;
    const share = this.changeObj.count / (textureW * rows);
    const { progress_brush, progress_spray } = main.owner;
    if (main.gameState === gState.BRUSH && progress_brush.visible) this.showProgress(share / ENOUGH);
    else if (!this.isFinished) fillBar(progress_spray, share);
    main.guide.follow(share / ENOUGH);
    this.isAlmostDone = share > ENOUGH * ALMOST && share <= ENOUGH;
    const shown = main.gameState === gState.BRUSH ? share / ENOUGH : share;
    if (shown > 0.5 && !this.isHalfDone) {
      this.isHalfDone = true;
      main.choosers.playParticle();
    }
    if (share > ENOUGH) this.showFinished();
  }

  private showFinished(): void {
    const { main } = this;
    main.owner.btn_next.visible = true;
    if (this.isFinished) return;
    this.isFinished = true;
    this.finish.begin(main.gameState === gState.SPRAY ? this.purposePixs : soften(this.endPixs));
    main.choosers.playParticle();
    main.room.twirl();
    main.mirror.react();
  }

  private showProgress(part: number): void {
    if (part > 1 && !this.completeProgress) {
      this.completeProgress = true;
      SoundManager.getIns().playSound(SoundManager.correct);
    }
    this.updateProgress_brush(Math.min(part, 1));
  }

  /** White cloth is hard to overlook, so this bar tells how much has its colour, and fills up as the rest takes it. */
  private fillSprayBar(): void {
    const { progress_spray } = this.main.owner;
    fillBar(progress_spray, Math.max(progress_spray.fill.width / BAR_WIDTH, ENOUGH + (1 - ENOUGH) * this.finish.part));
  }

  updateProgress_brush(value: number): void {
    fillBar(this.main.owner.progress_brush, value);
  }

  private get garment(): Readonly<ModelInfo> {
    return ModelData[this.main.modelId - 1];
  }

  /** The tool in use, while the finger holds it. */
  private get tool(): Tool | null {
    const { gameState, room } = this.main;
    if (this.finger === null) return null;
    if (gameState === gState.SPRAY) return room.spray;
    return gameState === gState.BRUSH ? room.brush : null;
  }

  /** Where the tool in use paints from. */
  get paintPoint(): Node3D {
    const { gameState, room } = this.main;
    return gameState === gState.SPRAY ? room.spray.paint : room.brush.drum;
  }
}

function fillBar({ fill, percent }: ProgressBarLayout, value: number): void {
  fill.width = value * BAR_WIDTH;
  percent.text = `${Math.floor(value * 100)}%`;
}

/** The part of the garment that must be painted. */
const ENOUGH = 0.7;
/** The part of the bar from which on bare cloth sparkles. */
const ALMOST = 0.8;
const BAR_WIDTH = 486;

/** In texels. */
const SPRAY_RADIUS = 80;
const BRUSH_RADIUS = 50;

const UNITS_PER_PIXEL = 0.001;
const RAY_START = 0.2;
const TILT = 30;
/** In ms. */
const TILT_TIME = 100;

/** Straight ahead, from the tool to the hanger's axis. */
const ray = new Ray(new Vector3(), new Vector3(0, 0, -1));
