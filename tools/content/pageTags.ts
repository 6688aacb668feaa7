import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { HtmlTagDescriptor } from 'vite';
import type { Manifest } from '../../src/engine/assets/Manifest';

/** The bundle of the loading page. */
const START = 'start';

/**
 * What the players' page is told of the bundles in a folder. It carries all manifests, because asking for each would keep
 * the line idle for several round trips, and it asks for the loading page's files while the scripts are on their way.
 */
export async function pageTags(folder: string): Promise<HtmlTagDescriptor[]> {
  const manifests: Record<string, Manifest> = {};
  for (const name of await readdir(folder)) {
    manifests[name] = JSON.parse(await readFile(join(folder, name, 'manifest.json'), 'utf8'));
  }
  const { pages = [], data } = manifests[START] ?? {};
  const files = [...pages.filter((page) => !page.later).map((page) => page.file), ...(data ? [data] : [])];
  const urls = files.map((file) => `bundles/${START}/${file}`);
  return [
    {
      tag: 'script',
      // Taken by src/engine/host/files.ts. A preload would do in most browsers, but WebKit gives none to `fetch`.
      children: `sentEarly={};for(const url of ${JSON.stringify(urls)})sentEarly[url]=fetch(url).catch(()=>{})`,
      injectTo: 'head',
    },
    {
      tag: 'script',
      attrs: { id: 'manifests', type: 'application/json' },
      children: JSON.stringify(manifests).replaceAll('<', '\\u003c'),
      injectTo: 'body',
    },
  ];
}
