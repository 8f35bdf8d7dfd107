import settings from '#settings';

/* Developer page: opens other web games, three buttons a row. */
for (const address of settings.testGames) {
  const button = document.createElement('button');
  button.textContent = nameOf(address);
  button.onclick = () => loadGame(address);
  document.getElementById('games')?.append(button);
}

function loadGame(address: string): void {
  location.href = address;
}

/** The name of a game is that of its folder. */
function nameOf(address: string): string {
  const [path, options] = address.split('?');
  const [folder] = path.split('/').slice(-2);
  return [folder, options].filter(Boolean).join(' ');
}

Object.assign(window, { loadGame });
