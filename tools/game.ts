/** A game's description: the default export of the `game.ts` in its folder. It is all that the tools know of a game. */
export interface Game {
  /** The name of the game, on its tile in the hall. */
  title: string;
  /** The title of the page, where it isn't the game's name. */
  pageTitle?: string;
  /** The kind of game, in English; the second line of the tile. */
  kind?: string;
  /** The width of the stage in its own units, as the engine is started with. It decides how sharp atlases are. */
  stageWidth: number;
  /** The CSS background of the page, which the player sees until the first frame is drawn. */
  background: string;
  /** The files that are delivered beside the code. */
  resources?: Resources;
  /** Pages for developers, with the game's resources: name under `/app/` → subfolder that holds the page's `main.ts`. */
  developerPages?: Record<string, string>;
  /** Scripts that are built on their own and delivered, but not run by the page: delivered path → entry in the folder. */
  scripts?: Record<string, string>;
  /** The name in deployments/registrations.ts, where it isn't the folder's. */
  registeredAs?: string;
  /** Loads the table check, which every build runs. It throws what would make a level unwinnable or crash it. */
  tables?: () => Promise<{ checkTables(): unknown }>;
  /** Loads what `npm run levels -- <game> [arguments]` runs: a bot plays, and prints how it went. */
  bot?: () => Promise<{ reportLevels(args: string[]): unknown }>;
  /** Loads the round through the game that `npm run screenshots` and `npm run bench -- <game> memory` play. */
  tour?: () => Promise<{ tour: import('../hall/tester/tour').Tour }>;
  /** Loads the moments that `npm run bench -- <game> [moment]` measures. */
  bench?: () => Promise<{ bench: import('./bench').Bench }>;
}

/**
 * Every game gets the SDK's files and its own `assets/` folder; `from` adds more. PNG pictures are packed into atlases,
 * one for each folder. The patterns are tested against the paths by which the game asks for its files.
 */
export interface Resources {
  /**
   * Start of a path in the project → what replaces it in the game. In place of a text, a function gets the rest of each
   * file's path, and returns its whole path in the game, or undefined to leave the file out.
   */
  from?: Record<string, string | ((rest: string) => string | undefined)>;
  /** PNG pictures that are delivered byte for byte: not rescaled, not recompressed, in no atlas. */
  exact?: RegExp;
  /** Files that the start doesn't need. They are fetched when the game asks for them; all others come in one pack. */
  later?: RegExp;
  /**
   * Files of the first screens. They are in the pack even if `later` matches them, and such pictures get atlases of their
   * own: a weak phone takes long to upload a large one.
   */
  first?: RegExp;
  /**
   * The files that come first in the pack, after the manifests: the game can use a file while the rest is still arriving.
   */
  order?: RegExp[];
}
