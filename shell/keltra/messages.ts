import type { MessageType } from './exportedEngine';

/** Shows a line near the top of the page. Errors stay, anything else goes after a while. */
export function showMessage(message: string, type: MessageType): void {
  const area = document.getElementById('warnings') as HTMLElement;
  const line = document.createElement('div');
  line.className = type;
  line.textContent = message;
  area.append(line);
  if (type !== 'error') setTimeout(() => line.remove(), 5000);
}
