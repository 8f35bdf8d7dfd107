/** The globals of the 2D engine, once its scripts have run. */
declare global {
  interface Window {
    startEngine(options: EngineOptions): void;
  }
}

interface EngineOptions {
  renderMode: 'webgl';
  /** 0 is the engine's default. */
  audioType: 0;
  canvasScale(context: object): number;
}

/** Loads the scripts that the game's manifest names, and starts the engine when all have run. */
export async function bootGame(): Promise<void> {
  try {
    const reply = await fetch(`./manifest.json?v=${Math.random()}`);
    const { initial, game } = await reply.json();
    loadScript([...initial, ...game], startEngine);
  } catch {} // without a manifest, the page shows its background
}

/** Runs scripts strictly one after the other. One that fails ends the row; `callback` runs after the last. */
export function loadScript([address, ...rest]: string[], callback: () => void): void {
  if (address) loadSingleScript(address, () => (rest.length ? loadScript(rest, callback) : callback()));
}

export function loadSingleScript(address: string, callback: () => void): void {
  const script = document.createElement('script');
  script.async = false;
  script.src = address;
  script.onload = () => {
    script.remove();
    callback();
  };
  script.onerror = () => console.error(`${address} can't be loaded: the game does not start`);
  document.body.append(script);
}

function startEngine(): void {
  window.startEngine({ renderMode: 'webgl', audioType: 0, canvasScale });
}

/** The pixel ratio of the canvas. Some web views enlarge the picture themselves, by a factor that they tell. */
function canvasScale(context: { backingStorePixelRatio?: number }): number {
  return (window.devicePixelRatio || 1) / (context.backingStorePixelRatio || 1);
}
