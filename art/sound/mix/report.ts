/*
 * Turns rounds into figures in two stages that share only plain data. First a bot plays the game
 * through a `Tester` while the recorder in its page notes the requests for sound; then a fresh
 * page gets those requests, the sounds' traits and the files, and the measuring bundle makes the
 * report. Rounds run one after another, and the table that compares them comes last.
 */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { openBrowser } from '../../../hall/phone';
import { Tester } from '../../../hall/tester/tester';
import { bundleFast } from '../../../tools/bundle';
import { gameFiles, soundTraitsOf } from '../../../tools/gameFiles';
import { findGame } from '../../../tools/pages';
import { path } from '../../../tools/project';
import { print, printTable } from '../../../tools/report';
import type { Report } from './measure';
import type { Request } from './recorder';
import { type Round, rounds } from './rounds';

/**
 * Plays the typical rounds of some games, or of all, by their bots, and prints what a player hears: the loudness, what is
 * loudest, and what gets lost on a phone's speaker.
 */
export async function reportMix(games = Object.keys(rounds)): Promise<void> {
  const figures = [];
  // The default above covers only a missing argument; an empty list means all games too.
  for (const name of games.length ? games : Object.keys(rounds)) {
    for (const [title, round] of Object.entries(rounds[name])) {
      const report = await measureRound(name, await recordRound(name, round));
      print(`\n${name}, ${title}`);
      printTable(report.loudest);
      print();
      printTable(report.sounds);
      figures.push({ game: name, round: title, ...report.figures });
    }
  }
  print();
  printTable(figures);
}

async function recordRound(name: string, { options, open, play }: Round): Promise<Request[]> {
  const { scripts = [] } = options;
  // The recorder adds these lengths to the game time to know when a sound's callback is due.
  // Without a length the sum is NaN, and the callback would not come.
  const durations = Object.fromEntries([...(await soundsOf(name))].map(([sound, file]) => [sound, lengthOf(file)]));
  const tester = await Tester.open(name, { ...options, scripts: [...scripts, 'art/sound/mix/recorder.ts'] });
  try {
    await open(tester);
    // Starts after `open`, so earlier effects are left out, but the recorder notes music that is
    // already playing.
    await tester.page.evaluate((lengths) => window.startRecorder(lengths), durations);
    await play(tester);
    // The `await` matters: without it, `finally` would begin to close the page before the requests
    // have arrived.
    return await tester.page.evaluate(() => window.recorder.requests);
  } finally {
    await tester.close();
  }
}

async function measureRound(name: string, requests: Request[]): Promise<Report> {
  const sounds = await soundsOf(name);
  // Matches `play` and `playMusic`, whose first value is a path. The set sends a sound's file
  // once, however often it is heard.
  const played = new Set(requests.flatMap(({ member, values }) => (/^play/.test(member) ? [String(values[0])] : [])));
  const files = [...played].map((sound) => [sound, readFileSync(path(sounds.get(sound) as string), 'base64')]);
  const browser = await openBrowser();
  try {
    const page = await browser.newPage();
    await page.addScriptTag({ content: await bundleFast('art/sound/mix/measure.ts') });
    return await page.evaluate(
      (input) => (window as unknown as { bundle: typeof import('./measure') }).bundle.measure(...input),
      [requests, soundTraitsOf(sounds), Object.fromEntries(files)] as Parameters<typeof import('./measure').measure>,
    );
  } finally {
    await browser.close();
  }
}

/** Path in the game → file in the project. */
async function soundsOf(name: string): Promise<Map<string, string>> {
  const { game, home } = await findGame(name);
  const files = [...gameFiles(home, game.resources ?? {})];
  return new Map(files.filter(([, file]) => file.startsWith('art/made/sound/')));
}

/** In ms. */
function lengthOf(file: string): number {
  // Asks for the bare number of seconds: an answer of 0.5 becomes 500.
  const question = ['-v', 'error', '-show_entries', 'format=duration', '-of', 'csv=p=0', path(file)];
  return 1000 * Number(execFileSync('ffprobe', question, { encoding: 'utf8' }));
}
