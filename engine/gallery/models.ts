import { files } from '../files/files';
import '../world/assets/prefab';

/** The files that exhibits can load: models by their paths in `art/made`, and the prefabs of this folder. */
const made = import.meta.glob<string>(['../../art/made/**/*.glb', './prefabs/*'], {
  query: '?url',
  import: 'default',
  eager: true,
});

files.useVersions(
  Object.fromEntries(Object.entries(made).map(([file, url]) => [file.replace(/^.*art\/made\/|^\.\//, ''), url])),
);
