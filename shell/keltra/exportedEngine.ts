/** The interface of the exported engine's loader script. */
export interface ExportedEngine {
  createGameInstance(
    canvas: HTMLCanvasElement,
    build: BuildConfig,
    progress: (done: number) => void,
  ): Promise<GameInstance>;
}

export interface GameInstance {
  setFullscreen(on: boolean): void;
  /** Gives a message with a value to an object inside the game. */
  sendMessage(object: string, message: string, value: unknown): void;
}

export interface BuildConfig {
  dataFile: string;
  frameworkScript: string;
  codeModule: string;
  streamingAssets: string;
  companyName: string;
  productName: string;
  productVersion: string;
  showMessage(message: string, type: MessageType): void;
}

export type MessageType = 'error' | 'warning' | 'info';

export const LOADER_SCRIPT = 'Build/web.loader.js';

export const BUILD: Omit<BuildConfig, 'showMessage'> = {
  dataFile: 'Build/web.data',
  frameworkScript: 'Build/web.framework.js',
  codeModule: 'Build/web.wasm',
  streamingAssets: 'StreamingAssets',
  companyName: 'DefaultCompany',
  productName: 'Keltra',
  productVersion: '1.0.0',
};
