import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { adUnits, sideUnits } from '../../src/ads/adUnits';
import { Channel } from '../../src/foundation/channels/Channel';
import { listFiles } from '../content/files';
import { HOSTS } from '../miniGame/hosts';
import { missingSettings } from './missing';
import { CHANNELS, SETTINGS, settingsOf } from './table';
import { envExample, withTables } from './write';

const ROOT = join(import.meta.dirname, '../..');
const PAGE = join(ROOT, 'docs/publishing.md');

// After a change to the table, `npm run unit -- tools/settings -u` writes both anew.
test('the page for publishers and the example of a file of settings say what the table says', async () => {
  await expect(withTables(readFileSync(PAGE, 'utf8'))).toMatchFileSnapshot(PAGE);
  await expect(envExample()).toMatchFileSnapshot(join(ROOT, '.env.example'));
});

test('every setting that the code reads is in the table, and the other way round', async () => {
  const read = new Set<string>();
  for (const folder of ['src', 'plugins', 'tools']) {
    for (const file of await listFiles(join(ROOT, folder))) {
      if (!/(?<!\.test|\.d)\.ts$/.test(file) || file.startsWith('settings/')) continue;
      for (const [name] of readFileSync(join(ROOT, folder, file), 'utf8').matchAll(/\bVITE_[A-Z\d_]*[A-Z\d]\b/g)) {
        read.add(name);
      }
    }
  }
  const names = new Set<string>(SETTINGS.map(({ name }) => name));
  const isAdUnit = (name: string): boolean => /_AD(_|$)/.test(name);
  expect([...read].filter((name) => !names.has(name) && !isAdUnit(name))).toEqual([]);
  expect([...names].filter((name) => !read.has(name) && !isAdUnit(name))).toEqual([]);

  const unread = SETTINGS.filter(({ name, on: [channel] }) => {
    const units = [adUnits(Channel[channel ?? 'WEB'], false, { [name]: 'unit' }), sideUnits({ [name]: 'unit' })];
    return isAdUnit(name) && !read.has(name) && !JSON.stringify(units).includes('unit');
  });
  expect(unread).toEqual([]);
});

test('every package needs its id and its video', () => {
  for (const [channel, host] of Object.entries(HOSTS)) {
    const needed = settingsOf(channel).flatMap(({ name, isNeeded }) => (isNeeded === true ? [name] : []));
    expect(needed).toEqual(expect.arrayContaining([host?.idSetting, `VITE_${channel}_AD_VIDEO`]));
    expect(CHANNELS).toHaveProperty(channel);
  }
});

test('a build tells what its channel needs and misses, which addresses hosts refuse, and nothing of others', () => {
  const all = Object.fromEntries(settingsOf('HW').map(({ name }) => [name, 'x']));
  expect(missingSettings('HW', all)).toBe('');
  const said = missingSettings('HW', { ...all, VITE_HW_APP_ID: '', VITE_GAME_NAME: undefined });
  expect(said).toMatch(
    /^This build isn't for players yet.*\n- VITE_HW_APP_ID: Nobody gets past.*\n\nIt also .*\n- VITE_GAME_NAME/,
  );
  expect(missingSettings('WEB', {})).not.toContain('_AD_');
  expect(missingSettings('HW', { ...all, VITE_SERVER_HOST: 'http://localhost:8080' })).toMatch(
    /refuse these:\n- VITE_SERVER_HOST=http:\/\/localhost:8080$/,
  );
});
