/*
 * Checks the values of the settings and returns what it finds as lines of text; an empty list
 * means no faults. `textsIn` flattens nested settings to pairs of path and text, so that
 * `addressFaults` can judge a text by the end of its path. Scripts, companies, registrations and
 * outside games have checks of their own on top. Nothing here throws for a fault, so all of them
 * come out at once.
 */
import type { Script, Settings } from '../deployments/settings';
import { outsideGameFaults } from './outsideGames';
import { type Page, registeredName } from './pages';

/** The faults of settings whose types are right: one line for each, which begins with the field. */
export function settingsFaults(settings: Settings, pages: Page[]): string[] {
  // The two test fields are taken out, so their texts are not checked.
  const { testFrame, testGames, ...delivered } = settings;
  const { companies, hostBridge, hostRuntime, analytics, registrations, outsideGames } = delivered;
  const names = pages.flatMap((page) => registeredName(page) ?? []);
  return [
    ...textsIn(delivered).flatMap(([name, text]) => addressFaults(name, text)),
    ...Object.entries({ hostBridge, hostRuntime, analytics }).flatMap(([name, script]) => scriptFaults(name, script)),
    ...textsIn(companies, 'companies').flatMap(([name, text]) => (text.trim() ? [] : [`${name} is empty`])),
    ...names.filter((name) => !registrations.games[name]).map((name) => `registrations.games has no "${name}"`),
    ...outsideGameFaults(outsideGames),
  ];
}

/** All texts below a value, with their paths. */
function textsIn(value: unknown, name = ''): [name: string, text: string][] {
  if (typeof value === 'string') return [[name, value]];
  if (typeof value !== 'object' || value === null) return [];
  // `{ a: { b: 'x' } }` gives `['a.b', 'x']`. Members of a list have their index as key; numbers,
  // booleans and null give nothing.
  return Object.entries(value).flatMap(([key, member]) => textsIn(member, name ? `${name}.${key}` : key));
}

function addressFaults(name: string, text: string): string[] {
  if (/^http:/i.test(text)) return [`${name} is a plain-HTTP address`];
  const isServer = /(Server|Host)$/.test(name);
  // An empty server address passes. One that starts with "/" does too, but not "/" alone, which
  // ends with a slash.
  if (isServer && text && !/^(https:\/\/|\/)/.test(text)) return [`${name} doesn't begin with "https://"`];
  return isServer && text.endsWith('/') ? [`${name} ends with a slash`] : [];
}

function scriptFaults(name: string, { address, digest }: Script): string[] {
  // A script with neither address nor digest counts as left out; with just one of them it is
  // faulty.
  if (!address && !digest) return [];
  if (!/^(https:\/\/|\.{0,2}\/)/.test(address)) {
    return [`${name}.address doesn't begin with "https://", "/" or "../", so it leads into each game's own folder`];
  }
  return isDigest(digest) ? [] : [`${name}.digest is not a digest like "sha384-…", or not a whole one`];
}

/**
 * Whether browsers can read a digest: if not, they run the script unchecked. Several of one kind, with blanks between, are
 * fine.
 */
function isDigest(text: string): boolean {
  // A piece that doesn't match becomes an empty list. Its kind is then undefined and has no length
  // in `LENGTHS`, so an empty text or a double blank fails below.
  const digests = text.split(' ').map((digest) => /^(sha256|sha384|sha512)-(.*)$/.exec(digest) ?? []);
  return digests.every(([, kind, base64 = '']) => {
    const bytes = Buffer.from(base64, 'base64');
    // `Buffer.from` skips characters that aren't base64 and accepts missing padding, so encoding
    // the bytes again shows whether the text was exact. The length finds a cut one: 64 characters
    // make the 48 bytes of a sha384, 63 only 47.
    return kind === digests[0][1] && bytes.length === LENGTHS[kind] && bytes.toString('base64') === base64;
  });
}

const LENGTHS: Record<string, number> = { sha256: 32, sha384: 48, sha512: 64 };
