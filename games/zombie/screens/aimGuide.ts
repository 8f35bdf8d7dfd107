import { type Box, clock, eases, type Point, Shape } from '#engine';
import { dragTo } from '../battle/aim';
import type { ZombieScript } from '../battle/zombieScript';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { BattleLayout } from '../layouts';

/**
 * The hint on how to shoot, for a player who doesn't: dots lead from the crosshair to the nearest zombie's head, and a hand
 * drags exactly as far as a finger has to.
 */
export class AimGuide {
  /** The time since the player last aimed, or fired after that. */
  private idleMs = 0;
  /** The time since the hand began to press. */
  private gestureMs = 0;

  constructor(private readonly view: BattleLayout) {
    drawRing(view.ring);
    this.reset();
    stage.on('shootWithCross', this, () => plugins.game.isAimed && this.reset()); // a tap fires, too
  }

  /** Hides the guide until the player has done nothing for a while. */
  reset(): void {
    this.idleMs = this.gestureMs = 0;
    this.view.guide.visible = false;
  }

  /** Called in every frame. */
  update(): void {
    if (GameData.gamePause) return;
    const target = plugins.game.state && !plugins.game.Death ? plugins.game.nextArrival : undefined;
    if (target) this.idleMs += clock.delta;
    const isBeginner = PlayerData.Level === 1 && !(plugins.game.isAimed && GameData.killZombie);
    if (target && this.idleMs > (isBeginner ? BEGINNER_HINT_AFTER_MS : HINT_AFTER_MS)) this.show(target);
    else this.view.guide.visible = false;
  }

  private show(zombie: ZombieScript): void {
    const { guide, hand, crosshair, dots, ring } = this.view;
    const head = PlimsyTools.worldToScreenPoint(GameData.camera, zombie.face);
    const radius = NEAR_RING_RADIUS_UNITS / zombie.distance;
    const progress = eases.sineInOut(Math.max(0, Math.min((this.gestureMs - HAND_MS.press) / HAND_MS.drag, 1)));
    const [x, y] = [head.x - crosshair.x, head.y - crosshair.y];
    const drag = dragTo(zombie.face);
    const start = this.dragStart(zombie, head, radius, drag);
    guide.visible = true;
    hand.set({ x: start.x + drag.x * progress, y: start.y + drag.y * progress });
    hand.scale(this.gestureMs < HAND_MS.press ? 1.25 - (0.25 * this.gestureMs) / HAND_MS.press : 1);
    ring.set({ x: head.x, y: head.y, rotation: ring.rotation + (RING_DEGREES_PER_SECOND * clock.delta) / 1000 });
    ring.scale(radius / RING_RADIUS_UNITS);
    for (const dot of ring.children as Box[]) dot.scale(Math.sqrt(RING_RADIUS_UNITS / radius)); // a near ring hides nobody
    const gap = Math.hypot(x, y);
    dots.visible = gap > CROSSHAIR_RADIUS_UNITS + radius;
    for (const [i, dot] of (dots.children as Box[]).entries()) {
      const along = (i + 0.5) / dots.children.length;
      const fraction = (CROSSHAIR_RADIUS_UNITS + along * (gap - radius - CROSSHAIR_RADIUS_UNITS)) / gap;
      dot.set({ x: crosshair.x + x * fraction, y: crosshair.y + y * fraction });
    }
    this.gestureMs = (this.gestureMs + clock.delta) % (HAND_MS.press + HAND_MS.drag + HAND_MS.rest);
  }

  /** The position at which the hand begins its drag: below the crosshair, or beside a zombie that has come so near. */
  private dragStart({ owner }: ZombieScript, head: Point, radius: number, drag: Point): Point {
    const y = stage.height - HAND_BOTTOM_UNITS - Math.max(0, drag.y);
    const feet = PlimsyTools.worldToScreenPoint(GameData.camera, owner.position);
    if (feet.y < y) return { x: this.view.crosshair.x, y };
    const isLeft = head.x < stage.width / 2;
    return { x: isLeft ? head.x + radius + Math.max(0, -drag.x) : head.x - radius - Math.max(0, drag.x), y };
  }
}

function drawRing(ring: Shape): void {
  for (let i = 0; i < RING_DOT_COUNT; i += 1) {
    const angle = (2 * Math.PI * i) / RING_DOT_COUNT;
    const [x, y] = [RING_RADIUS_UNITS * Math.cos(angle), RING_RADIUS_UNITS * Math.sin(angle)];
    ring.add(new Shape().set({ x, y }).circle(0, 0, 10, 0x4a3b86).circle(0, 0, 6, 0xffe45c));
  }
}

/** The idle time after which a player is shown how to shoot. */
const HINT_AFTER_MS = 4000;
/** The idle time after which a player who hasn't aimed or killed yet is shown how to shoot. */
const BEGINNER_HINT_AFTER_MS = 330;
/** The times for which the hand presses, drags and rests, in a loop. */
const HAND_MS = { press: 250, drag: 830, rest: 420 };
/** The distance of the hand from the lower edge of the stage: low enough to cover no zombie before it is near. */
const HAND_BOTTOM_UNITS = 400;
/** The radius that is kept clear around the crosshair. */
const CROSSHAIR_RADIUS_UNITS = 60;
/** The radius of the ring around a head that is one metre away. */
const NEAR_RING_RADIUS_UNITS = 780;
/** The radius with which the ring is drawn, before it is scaled. */
const RING_RADIUS_UNITS = 56;
const RING_DOT_COUNT = 12;
const RING_DEGREES_PER_SECOND = 60;
