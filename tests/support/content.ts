import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { vi } from 'vitest';
import { loadBundle } from '../../src/engine/assets/bundles';

const BUILT = join(import.meta.dirname, '../../generated/public');

/** Decides about a request for a file: throwing fails it, a promise holds it back. */
export type Gate = (url: string) => Promise<void> | void;

/** Lets the game read its real content in Node. Pictures are not decoded, and sounds are silent. */
export function serveContent(gate: Gate = () => {}): void {
  vi.stubGlobal('fetch', async (url: string) => {
    await gate(url);
    return new Response(await readFile(join(BUILT, url)));
  });
  vi.stubGlobal('createImageBitmap', async () => ({}));
}

/** Has all of these bundles at hand, as the game has after its loading page. */
export async function loadContent(...bundles: string[]): Promise<void> {
  serveContent();
  await Promise.all(bundles.map(preload));
}

function preload(name: string): Promise<void> {
  return new Promise((resolve, reject) => {
    loadBundle(name, (error, bundle) => {
      if (!bundle) return reject(error);
      bundle.preload(
        bundle.paths,
        () => {},
        (problem) => (problem ? reject(problem) : resolve()),
      );
    });
  });
}
