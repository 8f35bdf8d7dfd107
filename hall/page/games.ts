import dressup from '../../games/dressup/icon.svg';
import race from '../../games/race/icon.svg';
import runner from '../../games/runner/icon.svg';
import scope from '../../games/scope/icon.svg';
import zombie from '../../games/zombie/icon.svg';
import keltra from '../outside/keltra/icon.svg';
import liquid from '../outside/liquid/icon.svg';

/** The games of the hall, by their folders in the web root. */
export const games = [
  { folder: 'runner', name: '泡泡跑酷', kind: 'Bubble runner', icon: runner },
  { folder: 'race', name: '水滑梯大赛', kind: 'Water-slide race', icon: race },
  { folder: 'dressup', name: '彩绘衣橱', kind: 'Dress-up painting', icon: dressup },
  { folder: 'zombie', name: '僵尸狙击', kind: 'Zombie sniper', icon: zombie },
  { folder: 'scope', name: '神枪高手', kind: 'Scope sniper', icon: scope },
  { folder: 'keltra', name: 'Keltra', kind: 'Made elsewhere', icon: keltra },
  { folder: 'liquid', name: '倒水乐园', kind: 'Made elsewhere', icon: liquid },
];
