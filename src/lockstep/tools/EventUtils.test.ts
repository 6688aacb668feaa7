import { expect, test } from 'vitest';
import type { Monster } from '../actors/monster/Monster';
import { EVT, EventUtils } from './EventUtils';

const EVENT = EVT.GHOST_SEARCH_HOME;
const GHOST = {} as Monster;

/** Listeners a, b and c, which share one callback as traps do. */
function listening() {
  const events = new EventUtils();
  const heard: string[] = [];
  const hosts = { a: { name: 'a' }, b: { name: 'b' }, c: { name: 'c' } };
  function hear(this: { name: string }): void {
    heard.push(this.name);
  }
  for (const host of Object.values(hosts)) events.on(EVENT, hear, host);
  const fire = (): string => {
    events.fire(EVENT, GHOST);
    return heard.splice(0).join('');
  };
  return { events, hosts, hear, fire };
}

test('the last listener hears first; one added meanwhile waits, and one removed meanwhile is left out', () => {
  const { events, hosts, hear, fire } = listening();
  expect(fire()).toBe('cba');
  const meddle = (): void => {
    events.remove(EVENT, meddle);
    events.remove(EVENT, hear, hosts.b);
    events.on(EVENT, hear, { name: 'd' });
  };
  events.on(EVENT, meddle);
  expect([fire(), fire()]).toEqual(['ca', 'dca']);
});

test('removing without a host takes all with that callback, and without a callback everybody', () => {
  const { events, hear, fire } = listening();
  let others = 0;
  events.on(EVENT, () => others++);
  events.remove(EVENT, hear);
  expect([fire(), others]).toEqual(['', 1]);
  events.remove(EVENT);
  expect([fire(), others]).toEqual(['', 1]);
});
