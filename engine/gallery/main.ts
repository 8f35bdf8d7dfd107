/* Shows what the engine can do, one exhibit at a time: `?show=name`. Without a name, the list. */
import { startEngine } from '../start';
import type { Exhibit } from './exhibit';

const exhibits = import.meta.glob<{ default: Exhibit }>('./exhibits/*.ts');
const name = new URLSearchParams(location.search).get('show');
const wanted = exhibits[`./exhibits/${name}.ts`];

if (wanted) {
  const { default: exhibit } = await wanted();
  await startEngine({ width: 576, background: 0xf7f3ff, ...exhibit.engine });
  await exhibit.show();
  document.body.dataset.shown = 'true'; // tests wait for it
} else {
  const names = Object.keys(exhibits).map((file) => file.slice('./exhibits/'.length, -'.ts'.length));
  const list = document.createElement('nav');
  for (const exhibit of names) {
    const link = list.appendChild(document.createElement('a'));
    link.href = `?show=${exhibit}`;
    link.textContent = exhibit;
  }
  document.body.append(list);
}
