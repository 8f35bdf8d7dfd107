/*
 * `npm run art [area] [names]`: makes models, pictures and sounds again from their sources; without an area, all of them.
 * The results are committed, so this and the programs that it runs are needed only after a source has changed.
 */
import { spawnSync } from 'node:child_process';
import { path } from './project';

const areas: Record<string, string> = {
  cast: 'art/cast/make.py',
  clips: 'art/cast/clips/make.py',
  things: 'art/things/make.py',
  interface: 'art/interface/make.ts',
  puppets: 'art/puppets/make.ts',
  photos: 'art/photos/make.ts',
  sound: 'art/sound/make.ts',
  pictures: 'art/pictures/make.ts', // last: they show what the others make
};

const [area, ...names] = process.argv.slice(2);
if (area && !areas[area]) throw new Error(`The areas are ${Object.keys(areas).join(', ')}.`);
for (const script of area ? [areas[area]] : Object.values(areas)) make(script);

function make(script: string): void {
  const [program, ...options] = script.endsWith('.py')
    ? ['blender', '--background', '--python-exit-code', '1', '--python', script, '--']
    : [process.execPath, '--import', 'tsx', script];
  const { status } = spawnSync(program, [...options, ...names], { cwd: path(''), stdio: 'inherit' });
  if (status !== 0) throw new Error(`${script} did not finish.`);
}
