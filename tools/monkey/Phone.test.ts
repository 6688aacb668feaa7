/*
 * Runs one case per key of `CHANNELS`: a `Phone` stands in for the device, its app is stubbed
 * under the host's global names, and `leaveFor` has to reach the watcher as one hide and then one
 * show.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { App } from '../../src/foundation/channels/App';
import { Channel } from '../../src/foundation/channels/Channel';
import { watchShowAndHide } from '../../src/start/game/showAndHide';
import { onChannel } from '../../tests/support/onChannel';
import { Diary, noCounts } from './Diary';
import { OnlineWorld } from './OnlineWorld';
import { CHANNELS, globalsOf, type HostName, Phone } from './Phone';

afterEach(() => vi.unstubAllGlobals());

test.each(Object.keys(CHANNELS) as HostName[])('on %s the game hears its player leave and come back', (host) => {
  const world = new OnlineWorld(new Diary(noCounts(), () => 0));
  const phone = new Phone({ store: new Map(), now: 0 }, host, world);
  for (const name of globalsOf(host)) vi.stubGlobal(name, phone.app);
  Object.assign(App, onChannel(Channel[CHANNELS[host]]));
  const heard: string[] = [];
  const stopWatching = watchShowAndHide(
    () => heard.push('show'),
    () => heard.push('hide'),
  );
  // The phone tells both `stage.root` and the host's app, so a game that heard both would fail the
  // exact list below.
  phone.leaveFor(1);
  stopWatching();
  expect(heard).toEqual(['hide', 'show']);
});
