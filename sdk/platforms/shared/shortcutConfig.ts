/** Switches and counts of the prompts for a shortcut and for the host's favourites. A switch is on only as the number 1. */
export interface ShortcutConfig {
  addCommonUse?: unknown;
  installShortcut?: unknown;
  /** The most prompts in one run. */
  addCommonUseNum?: number;
  installShortcutNum?: number;
  /** Seconds after the SDK's start without a prompt; it applies only when the online parameters give it. */
  startTime?: number;
  isNew?: unknown;
}

/** The defaults, until the online parameter `installShortcut` replaces the whole record. */
export const DEFAULT_SHORTCUT_CONFIG: ShortcutConfig = {
  addCommonUseNum: 1,
  addCommonUse: 1,
  installShortcut: 1,
  installShortcutNum: 2,
  startTime: 180,
  isNew: 1,
};
