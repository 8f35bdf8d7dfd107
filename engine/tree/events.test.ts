import { expect, test } from 'vitest';
import { Events } from './events';

test.each<['on' | 'once', 'on' | 'once', number]>([
  ['once', 'once', 1],
  ['once', 'on', 3],
  ['on', 'once', 3],
  ['on', 'on', 3],
])('a listener added with "%s" and again with "%s" hears %s of three events', (first, second, expected) => {
  const events = new Events<{ tap: [] }>();
  let heard = 0;
  const listen = () => {
    heard += 1;
  };
  events[first]('tap', null, listen);
  events[second]('tap', null, listen);
  for (let i = 0; i < 3; i += 1) events.emit('tap');
  expect(heard).toBe(expected);
});
