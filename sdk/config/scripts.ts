import type { Registrations, Settings } from '../../deployments/settings';

/**
 * The scripts that a game's page runs before its own code, by file name and in the order in which they run. They give
 * the SDK the registrations of the game at the hosts that it may run in.
 */
export function configScripts({ registrations }: Settings, game: string): Record<string, string> {
  const scripts: Record<string, string> = {};
  for (const [host, config] of Object.entries(registrations.games[game].hosts)) {
    const record = JSON.stringify(config, null, 2);
    scripts[`sdkConfig/ad/VessikAd_${host}.js`] = `window.VessikAd ??= {};\nwindow.VessikAd.${host} = ${record};\n`;
  }
  scripts['sdkConfig/SdkAdConfigData.js'] = Object.entries(configData(registrations, game))
    .map(([name, value]) => `window.${name} = ${JSON.stringify(value)};\n`)
    .join('');
  return scripts;
}

function configData(
  { games, onlineIds, analyticsToken }: Registrations,
  game: string,
): Record<string, string | number | boolean> {
  const { onlineId, version } = games[game];
  const data: Record<string, string | number | boolean> = {};
  for (const host of ['wx', 'oppo', 'vivo', 'qq', 'tt', 'huawei', 'kuaishou']) {
    data[`${host}qGameId`] = host === 'kuaishou' ? onlineId : (onlineIds[host] ?? '');
    data[`${host}GameVersion`] = host === 'kuaishou' ? version : 1;
  }
  return { ...data, geAccessToken: analyticsToken, BRX_APP_KEY: '', BRX_DEBUG: false };
}
