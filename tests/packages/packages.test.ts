import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { build, mergeConfig } from 'vite';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { measurePackage, readManifest } from '../../hosts/mini/measurePackage';
import { packageConfig } from '../../tools/miniGame/config';
import { HOSTS } from '../../tools/miniGame/hosts';
import { PlainPhone } from './PlainPhone';

/** The player has agreed to the privacy notice, and knows the game. */
const RECORD = JSON.stringify({ privacy: true, guide: { state: 3 } });
const IS_PLACE = /\/$|\.(png|js|json)$/;

beforeAll(() => void vi.stubEnv('NODE_ENV', 'production'));
afterAll(() => void vi.unstubAllEnvs());

/** Every file and folder that a manifest names. */
function placesIn(data: unknown): string[] {
  if (typeof data === 'string') return IS_PLACE.test(data) ? [data] : [];
  return data instanceof Object ? Object.values(data).flatMap(placesIn) : [];
}

// A package over its host's limits isn't built.
test.each(Object.keys(HOSTS))(
  'the package of %s has all that its manifest names, comes to the menu on an old phone, and tells an older one why not',
  async (channel) => {
    const outDir = join('out/packages', channel);
    await build(mergeConfig(packageConfig(channel), { logLevel: 'error', build: { outDir, emptyOutDir: true } }));
    const { parts, refused } = await measurePackage(outDir);
    expect(refused).toEqual([]);
    const places = placesIn(await readManifest(outDir));
    expect(places).toContain('packages/now/');
    const files = [...places, ...parts.map(({ root }) => root + HOSTS[channel]?.entry)];
    expect(files.filter((file) => !existsSync(join(outDir, file)))).toEqual([]);

    const phone = new PlainPhone(outDir, parts, channel, new Map([['tekrpulo', RECORD]]));
    try {
      await vi.waitFor(() => expect([...phone.words]).toContain('开始游戏'), { timeout: 30_000 });
    } finally {
      phone.switchOff();
    }
    expect(phone.errors.filter((error) => !error.includes('WebGL'))).toEqual([]);

    const older = new PlainPhone(outDir, parts, channel, new Map(), ['WeakMap']);
    try {
      await vi.waitFor(() => expect([...older.words].join()).toContain('版本太旧'), { timeout: 30_000 });
    } finally {
      older.switchOff();
    }
    expect([...older.words].join()).not.toMatch(/网络|再试/);
  },
);
