import { files } from '../files/files';
import '../world/prefab';

/** Lets exhibits load what lies in `art/made` by its path there, as a game does with its own files. */
const made = import.meta.glob<string>('../../art/made/**/*.{glb,prefab}', {
  query: '?url',
  import: 'default',
  eager: true,
});

files.useVersions(
  Object.fromEntries(Object.entries(made).map(([file, url]) => [file.replace('../../art/made/', ''), url])),
);
