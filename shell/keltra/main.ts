/* The page of a game that was exported from another engine: loads it, and hands it the rewards that the host grants. */
import settings from '#settings';
import { VIDEO_STARTED } from '../hostRuntime';
import { runScript } from '../runScript';
import { BUILD, type ExportedEngine, type GameInstance, LOADER_SCRIPT } from './exportedEngine';
import { showMessage } from './messages';

declare global {
  interface Window extends ExportedEngine {
    gameInstance?: GameInstance;
    cpp_Calljs(code: number, flag: unknown): void;
  }
}

const canvas = element<HTMLCanvasElement>('canvas');
const loading = element('loading');

/** Called by the host when a rewarded video begins, and when it has ended. */
window.cpp_Calljs = (code, flag) => {
  if (Number(code) === VIDEO_STARTED) return;
  window.gameInstance?.sendMessage('H5Manager', flag === 1 ? 'RewardOutcomeSuccess' : 'RewardOutcomeFail', flag);
};

chooseLayout();
loading.hidden = false;
await runScript(settings.hostBridge);
await runScript(settings.hostRuntime);
loadGame();

function chooseLayout(): void {
  if (!/iPhone|iPad|iPod|Android/i.test(navigator.userAgent)) return;
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width, height=device-height, initial-scale=1.0, user-scalable=no, shrink-to-fit=yes';
  document.head.append(viewport);
  document.body.className = 'mobile';
}

function loadGame(): void {
  const loader = document.createElement('script');
  loader.src = LOADER_SCRIPT;
  loader.onload = () => startGame().catch((error) => alert(error?.message ?? error));
  document.body.append(loader);
}

async function startGame(): Promise<void> {
  const game = await window.createGameInstance(canvas, { ...BUILD, showMessage }, showProgress);
  loading.hidden = true;
  element('fullscreen').onclick = () => game.setFullscreen(true);
  window.gameInstance = game;
}

function showProgress(done: number): void {
  element('fill').style.width = `${100 * done}%`;
}

function element<Kind extends HTMLElement>(id: string): Kind {
  return document.getElementById(id) as Kind;
}
