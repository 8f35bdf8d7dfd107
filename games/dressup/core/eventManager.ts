import { Events } from '#engine';

/** The game's event bus, between the screens, the main scene and the gold counters. */
export class EventManager extends Events<GameEvents> {
  static readonly EVENT_INIT = 'EVENT_INIT';
  static readonly EVENT_START = 'EVENT_START';
  static readonly EVENT_UPDATE_GOLD = 'EVENT_UPDATE_GOLD';
  static readonly EVENT_OUTFIT_SEEN = 'EVENT_OUTFIT_SEEN';
  static readonly EVENT_SKIP_LEVEL = 'EVENT_SKIP_LEVEL';
  static readonly EVENT_SKIP_SPECIAL = 'EVENT_SKIP_SPECIAL';
  static readonly EVENT_SHOW_NATIVE = 'EVENT_SHOW_NATIVE';
  static readonly EVENT_CHANGE_STATE = 'EVENT_CHANGE_STATE';
  static readonly EVENT_SHOW_EXPORTGAME = 'EVENT_SHOW_EXPORTGAME';

  private static instance?: EventManager;

  static getIns(): EventManager {
    EventManager.instance ??= new EventManager();
    return EventManager.instance;
  }
}

export interface GameEvents {
  /** Sets up a level: its number from 1, or none for the first unfinished one. */
  EVENT_INIT: [level?: number | null];
  /** Starts the level that is set up. */
  EVENT_START: [];
  /** The player's gold has changed. */
  EVENT_UPDATE_GOLD: [];
  /** The player has seen the outfit that was won. */
  EVENT_OUTFIT_SEEN: [];
  /** Sets up and starts a regular level, 1 to 60. */
  EVENT_SKIP_LEVEL: [level: number];
  /** Starts a custom level, 1 to 12. */
  EVENT_SKIP_SPECIAL: [level: number];
  /** Opens the host's native advertisement, if there is one. */
  EVENT_SHOW_NATIVE: [];
}
