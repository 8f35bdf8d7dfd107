import { type Box, clock, eases, type Shape } from '#engine';
import { dragTo } from '../battle/aim';
import type { ZombieScript } from '../battle/zombieScript';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { BattleLayout } from '../layouts';

/**
 * Shows how to shoot, until the player does it: dots lead from the crosshair to the nearest zombie's head, and a hand drags
 * exactly as far as a finger has to.
 */
export class AimGuide {
  /** For how long the player has done nothing. */
  private idleMs = 0;
  /** How long ago the hand began to press. */
  private gestureMs = 0;

  constructor(private readonly view: BattleLayout) {
    drawRing(view.ring);
    this.reset();
    stage.on('shootWithCross', this, this.reset);
  }

  /** Hides the guide until the player has done nothing for a while. */
  reset(): void {
    this.idleMs = this.gestureMs = 0;
    this.view.guide.visible = false;
  }

  /** Runs once in each frame. */
  update(): void {
    if (GameData.gamePause) return;
    const target = plugins.game.state && !plugins.game.Death ? plugins.game.nextArrival : undefined;
    if (target) this.idleMs += clock.delta;
    const isBeginner = PlayerData.Level === 1 && GameData.killZombie === 0;
    if (target && this.idleMs > (isBeginner ? BEGINNER_HINT_AFTER_MS : HINT_AFTER_MS)) this.show(target);
    else this.view.guide.visible = false;
  }

  private show(zombie: ZombieScript): void {
    const { guide, hand, crosshair, dots, ring } = this.view;
    const head = PlimsyTools.worldToScreenPoint(GameData.camera, zombie.face);
    const radius = RING.radius / zombie.distance;
    const way = eases.sineInOut(Math.max(0, Math.min((this.gestureMs - HAND_MS.press) / HAND_MS.drag, 1)));
    const [x, y] = [head.x - crosshair.x, head.y - crosshair.y];
    const drag = dragTo(zombie.face);
    guide.visible = true;
    hand.set({ x: crosshair.x + drag.x * way, y: crosshair.y + drag.y * way + HAND_BELOW });
    hand.scale(this.gestureMs < HAND_MS.press ? 1.25 - (0.25 * this.gestureMs) / HAND_MS.press : 1);
    ring.set({ x: head.x, y: head.y, rotation: ring.rotation + (RING.degreesPerSecond * clock.delta) / 1000 });
    ring.scale(radius / RING.size);
    const toRing = Math.max(0, 1 - radius / Math.hypot(x, y));
    for (const [i, dot] of (dots.children as Box[]).entries()) {
      const part = (toRing * (i + 1)) / (dots.children.length + 1);
      dot.set({ x: crosshair.x + x * part, y: crosshair.y + y * part });
    }
    this.gestureMs = (this.gestureMs + clock.delta) % (HAND_MS.press + HAND_MS.drag + HAND_MS.rest);
  }
}

/** For how long a player may do nothing before he is shown how to shoot. */
const HINT_AFTER_MS = 4000;
/** For how long somebody who has never hit a zombie may do nothing before he is shown how to shoot. */
const BEGINNER_HINT_AFTER_MS = 330;
/** How long the hand that shows how to aim presses, drags and rests, again and again. */
const HAND_MS = { press: 250, drag: 830, rest: 420 };
/** How far below the crosshair the hand drags, so that it covers no face. */
const HAND_BELOW = 230;
/** The ring around a head; `radius` is its radius on the stage at a distance of one metre. */
const RING = { radius: 780, size: 56, dots: 12, degreesPerSecond: 60 };

function drawRing(ring: Shape): void {
  for (let i = 0; i < RING.dots; i += 1) {
    const angle = (2 * Math.PI * i) / RING.dots;
    const [x, y] = [RING.size * Math.cos(angle), RING.size * Math.sin(angle)];
    ring.circle(x, y, 10, 0x4a3b86).circle(x, y, 6, 0xffe45c);
  }
}
