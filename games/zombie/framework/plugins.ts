import { PlimsyGamePlugin } from '../battle/plimsyGamePlugin';
import { PlimsyADPlugin } from './plimsyADPlugin';
import { PlimsyArtsPlugin } from './plimsyArtsPlugin';
import { PlimsyCenter } from './plimsyCenter';
import { PlimsyDataPlugin } from './plimsyDataPlugin';
import { PlimsyUIPlugin } from './plimsyUIPlugin';

PlimsyCenter.classes = {
  data: PlimsyDataPlugin,
  arts: PlimsyArtsPlugin,
  ui: PlimsyUIPlugin,
  game: PlimsyGamePlugin,
  ad: PlimsyADPlugin,
};
