/*
 * Collects the newer calls and styles of a build and throws if there are any, which ends the
 * build. Scripts are judged from the finished bundle, module by module, and what stands inline in
 * the HTML is judged on its own. `configResolved` has to come first, as the paths are made
 * relative to the root it stores.
 */
import { relative } from 'node:path';
import type { Plugin, Rolldown } from 'vite';
import { FILL_INS, newerCalls } from './newerCalls';
import { newerStyles } from './newerStyles';

/** Ends a build that asks more of a browser, libraries included, than `floor.ts` promises. The syntax is the bundler's. */
export function holdToFloor(): Plugin {
  let root = '';
  return {
    name: 'hold-to-floor',
    apply: 'build',
    configResolved(config) {
      root = config.root;
    },
    generateBundle(_, bundle) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
      // What comes after the main script finds what that has brought along.
      const isAlone = (chunk: Rolldown.OutputChunk): boolean => chunk.isEntry && !chunk.moduleIds.some(isFillIns);
      // An entry without the fill-ins is judged alone, so what other chunks define can't excuse
      // its calls. If a worker is such an entry, the groups are the worker, then the main script
      // with its later chunks.
      const scripts = [...chunks.filter(isAlone).map((chunk) => [chunk]), chunks.filter((chunk) => !isAlone(chunk))];
      refuse(scripts.flatMap((script) => newerCalls(filesOf(script))));
    },
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        const inside = (tag: string): string =>
          Array.from(html.matchAll(new RegExp(`<${tag}>(.*?)</${tag}>`, 'gs')), ([, text]) => text).join('\n');
        refuse([...newerCalls(new Map([['index.html', inside('script')]])), ...newerStyles(inside('style'))]);
      },
    },
  };

  function isFillIns(id: string): boolean {
    return relative(root, id) === FILL_INS;
  }

  function filesOf(chunks: readonly Rolldown.OutputChunk[]): Map<string, string> {
    // Going by module rather than by chunk lets the message name the source file.
    const files = chunks.flatMap(({ modules }) => Object.entries(modules));
    return new Map(files.map(([id, { code }]) => [relative(root, id), code ?? '']));
  }
}

function refuse(found: readonly string[]): void {
  if (found.length)
    throw new Error(`The game promises to run on older phones (tools/floor/floor.ts).\n${found.join('\n')}`);
}
