import { existsSync } from 'node:fs';
import type { Settings } from '../deployments/settings';
import { path } from './project';

/** The settings of a place of delivery. Fails when there is none of that name, or when nobody should deliver with them. */
export async function settingsOf(deployment: string): Promise<Settings> {
  const file = `deployments/${deployment}.ts`;
  const isThere = /^\w[\w-]*$/.test(deployment) && existsSync(path(file));
  const settings: Settings | null = isThere ? (await import(`../deployments/${deployment}.ts`)).default : null;
  if (!settings?.registrations) throw new Error(`There is no deployment "${deployment}": write ${file}.`);
  const [fault] = settingsFaults(settings);
  if (fault) throw new Error(`${file}: ${fault}`);
  return settings;
}

/** One line for each server or script without HTTPS, and for each script that could be exchanged on its way. */
export function settingsFaults({ testFrame, testGames, ...settings }: Settings): string[] {
  return faultsIn(settings, '');
}

function faultsIn(value: unknown, name: string): string[] {
  if (typeof value === 'string') return /^http:/i.test(value) ? [`${name} is a plain-HTTP address`] : [];
  if (typeof value !== 'object' || value === null) return [];
  const { address, digest } = value as { address?: string; digest?: string };
  const isOpen = address && digest !== undefined && !/^sha(256|384|512)-/.test(digest);
  const inside = Object.entries(value).flatMap(([key, member]) => faultsIn(member, name ? `${name}.${key}` : key));
  return isOpen ? [...inside, `${name} has no digest`] : inside;
}
