import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { runInThisContext } from 'node:vm';
import { afterEach, expect, test, vi } from 'vitest';
import { getBundle, loadBundle, refreshBundle } from '../../src/engine/assets/bundles';
import type { Manifest } from '../../src/engine/assets/Manifest';
import { readJson } from '../../src/engine/host/files';
import { pageTags } from './pageTags';

afterEach(() => vi.unstubAllGlobals());

const listing = (path: string): Manifest => ({ pages: [], data: 'd.json', listed: { json: [path] }, sounds: {} });

test("the game takes the manifests from the players' page, and asks the server only when it tries again", async () => {
  const folder = mkdtempSync(join(tmpdir(), 'bundles-'));
  const page = { density: 1, frames: {} };
  const pages = [
    { ...page, file: 'now.webp' },
    { ...page, file: 'later.webp', later: true },
  ];
  for (const [name, manifest] of Object.entries({ start: { ...listing('a'), pages }, home: listing('</script>') })) {
    mkdirSync(join(folder, name));
    writeFileSync(join(folder, name, 'manifest.json'), JSON.stringify(manifest));
  }
  const tags = await pageTags(folder);
  rmSync(folder, { recursive: true });
  expect(JSON.stringify(tags)).not.toContain('</');

  const server = vi.fn(async (url: string) => Response.json(url));
  vi.stubGlobal('fetch', server);
  const [sending] = tags;
  runInThisContext(String(sending?.children));
  const files = ['bundles/start/now.webp', 'bundles/start/d.json'];
  expect(server.mock.calls.flat()).toEqual(files);
  // The game takes these answers once, and asks by itself from then on.
  for (const url of files) expect(await readJson(url)).toBe(url);
  expect(server).toHaveBeenCalledTimes(2);
  await readJson('bundles/start/d.json');
  expect(server).toHaveBeenCalledTimes(3);

  const getElementById = (id: string) => ({ textContent: tags.find(({ attrs }) => attrs?.id === id)?.children });
  vi.stubGlobal('document', { getElementById });
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify(listing('new'))));
  await new Promise((resolve) => loadBundle('home', resolve));
  expect(getBundle('home')?.paths).toEqual(['</script>']);
  await refreshBundle('home');
  expect(getBundle('home')?.paths).toEqual(['new']);
});
