import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Script, Settings } from './settings';

/** Everything from the hall that `npm start` serves. */
const settings: Settings = {
  apiServer: '/server/api',
  logServer: '/server/log',
  nativeShellServer: '/server/shell',
  eventServer: '/server/events',
  imageServer: '/server/images',
  hostBridge: fromHall('hostBridge.js'),
  hostRuntime: fromHall('hostRuntime.js'),
  accessibilityHost: 'https://accessibility.example',
  testFrame: 'liquid/index.html',
  testGames: [
    ...['runner', 'race', 'dressup', 'zombie', 'scope', 'keltra', 'liquid'].map((game) => `${game}/index.html`),
    ...['runner', 'race', 'dressup', 'zombie'].map((game) => `${game}/index.html?debug=true`),
  ],
  analytics: { address: '', digest: '', token: '' },
};

export default settings;

function fromHall(file: string): Script {
  const script = readFileSync(new URL(`../hall/host/${file}`, import.meta.url));
  return { address: `/commJs/${file}`, digest: `sha384-${createHash('sha384').update(script).digest('base64')}` };
}
