import type { WeChat } from '#sdk';

/** The globals of the chat app's mini-game runtime. */
export const host = globalThis as unknown as { wx?: WeChat };

export function isInChatApp(): boolean {
  return navigator.userAgent.includes('MicroMessenger');
}

/** The runtime, when the game runs as a mini game and not as a web page in the chat app. */
export function miniGame(): WeChat | undefined {
  return navigator.userAgent.includes('MiniGame') ? host.wx : undefined;
}
