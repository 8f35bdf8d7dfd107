import { Main } from './framework/main';

new Main();
