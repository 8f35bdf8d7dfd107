import { type AdEnding, Host } from '../host/host';
import type { ParameterSet } from '../host/parameters';
import { CHOICE_COOKIE, type RuntimeHost } from '../runtimes/choice';
import { element } from './element';
import { games } from './games';
import { Phone } from './phone';
import { showCalls, watchServer } from './records';

/** The hall: its host answers the page on the phone, and does what is chosen around it. */
const host = new Host();
const phone = new Phone(host);
const choices = element<HTMLFormElement>('#choices');

declare global {
  interface Window {
    /** Pages on the phone reach the host through it. */
    hallAct: Host['act'];
  }
}
window.hallAct = (action, args) => host.act(action, args);

host.changed = everyFrameAtMost(() => {
  phone.show();
  showOpenGame();
  showSettings();
  showCalls(host.calls);
});

choices.addEventListener('change', takeChoices);
choices.onsubmit = (event) => event.preventDefault(); // Enter in the launch query
element('#back').onclick = () => phone.leave();
element('#reload').onclick = () => phone.reload();
element('#skip').onclick = () => host.skipAd();
element('#pause').onclick = () => phone.setPaused(Boolean(element('#background').hidden));
element('#clear').onclick = () => {
  element('#calls').replaceChildren();
  element('#received').replaceChildren();
};

element('#games').append(...games.map(tile));
takeChoices();
watchServer();
if (location.hash) open(location.hash.slice(1));
addEventListener('hashchange', () => location.reload()); // an address like /#gallery, typed while the hall is open

function tile({ folder, name, kind, icon }: (typeof games)[number]): HTMLElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'tile';
  button.dataset.game = folder;
  button.innerHTML = `<img src="${icon}" alt="" /><b lang="zh">${name}</b><small>${kind}</small>`;
  button.onclick = () => open(folder);
  return button;
}

/** Opens a game as the app does: through the start page, which asks the host where to go. */
function open(game: string): void {
  const debug = new FormData(choices).has('debug');
  const debugAddress = `${location.origin}/app/${game}/index.html?debug=true`;
  host.launch = debug ? { bundle: '', url: debugAddress } : { bundle: game, url: '' };
  history.replaceState(null, '', `#${game}`);
  phone.open('/app/');
}

function takeChoices(): void {
  const chosen = new FormData(choices);
  host.adEnding = chosen.get('adEnding') as AdEnding;
  host.parameters = chosen.get('parameters') as ParameterSet;
  host.settings = { music: chosen.has('music'), sound: chosen.has('sound'), vibrate: chosen.has('vibrate') };
  const runtime = chosen.get('runtime') as RuntimeHost | '';
  host.runtime = runtime ? { host: runtime, query: `${chosen.get('query')}` } : undefined;
  // biome-ignore lint/suspicious/noDocumentCookie: the next page must find it, and the newer interface sets it later
  document.cookie = `${CHOICE_COOKIE}=${host.runtimeCookie}; path=/; samesite=strict`;
  element('[name=query]').hidden = !runtime;
  phone.resize(`${chosen.get('size')}`);
  document.body.dataset.records = `${chosen.get('records')}`;
}

function showOpenGame(): void {
  for (const tile of document.querySelectorAll<HTMLElement>('.tile')) {
    tile.ariaCurrent = `${location.hash === `#${tile.dataset.game}`}`;
  }
}

/** Shows the host's settings, which a game may have changed. */
function showSettings(): void {
  for (const [name, on] of Object.entries(host.settings)) {
    element<HTMLInputElement>(`[name=${name}]`).checked = on;
  }
}

function everyFrameAtMost(show: () => void): () => void {
  let waiting = false;
  return () => {
    if (waiting) return;
    waiting = true;
    requestAnimationFrame(() => {
      waiting = false;
      show();
    });
  };
}
