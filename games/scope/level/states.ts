/*
 * The states of a level's state machines, which are stepped in every frame, and those of its HUD. Some do nothing and last one
 * frame: the numbers and the timing of all states are agreed. Browser tests read this file in the page of the built game, so
 * it imports nothing.
 */

/** A level, from the set-up of its scene to the chests. */
export enum LevelState {
  setUp = 10,
  ready = 15,
  /** The level waits for the player's first touch. */
  waiting = 20,
  leaving = 25,
  starting = 30,
  started = 35,
  /** Shows the HUD of the level. */
  entry = 40,
  play = 45,
  end = 50,
  countdown = 55,
  over = 60,
}

/** The end of a level. */
export enum EndState {
  none = 0,
  won = 10,
  countingDown = 101,
}

/** Whether the player has begun to play. */
export enum GameState {
  prepared = 0,
  playing = 10,
}

/** The player's scope, from the press on the fire button to the shot. */
export enum ScopeState {
  closed = 10,
  zoomingIn = 20,
  aimed = 30,
  fired = 40,
}

/** The zoom into the scope. */
export enum ScopeOpening {
  idle = 10,
  zooming = 20,
  done = 30,
}

/** The time after a shot: the recoil and the victim's fall, the reload, the zoom back out. */
export enum ScopeClosing {
  idle = 10,
  fired = 20,
  recoil = 35,
  recoilStarting = 36,
  recoilStarted = 37,
  recoiling = 38,
  reload = 40,
  zoomingOut = 50,
  done = 60,
}

/** The camera that follows the last bullet. */
export enum BulletCameraState {
  off = 0,
  start = 10,
  starting = 11,
  flight = 20,
  hit = 30,
  over = 999,
}

/** A walk from waypoint to waypoint. */
export enum WalkState {
  turning = 10,
  walking = 20,
}

/** A fall along a death path. */
export enum PathState {
  none = 0,
  moving = 10,
  nextPoint = 20,
  done = 30,
}

/** A body that is flung back. */
export enum FlyBackState {
  none = 0,
  flying = 10,
  stopped = 20,
}

/** The target boards of a range. */
export enum BoardState {
  choose = 10,
  moveIn = 20,
  inView = 30,
  hit = 35,
  prepareToLeave = 40,
  moveOut = 50,
  done = 60,
}

/** A wave of moles. */
export enum MoleState {
  draw = 10,
  comeUp = 20,
  up = 30,
  leave = 40,
  hitStarting = 41,
  hitStarted = 42,
  reeling = 43,
  downStarting = 48,
  downStarted = 49,
  goingDown = 50,
}

/** The look of the HUD's fire button. */
export enum FireButton {
  hidden = -1,
  ready = 1,
  pressed = 2,
}

/** The sight that the HUD shows. */
export enum Sight {
  /** Shows no sight, and no target counter either. */
  none = -1,
  cross = 0,
  scope = 1,
}

/** The effect of the HUD's next touch. */
export enum StartStep {
  leaveMenu = 1,
  beginPlay = 2,
}
