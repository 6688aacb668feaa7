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
  return [
    ...files.map(
      (file): HtmlTagDescriptor => ({
        tag: 'link',
        attrs: { rel: 'preload', href: `bundles/${START}/${file}`, as: 'fetch', crossorigin: true },
        injectTo: 'head',
      }),
    ),
    {
      tag: 'script',
      attrs: { id: 'manifests', type: 'application/json' },
      children: JSON.stringify(manifests).replaceAll('<', '\\u003c'),
      injectTo: 'body',
    },
  ];
}
