import { rm } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { build } from 'vite';

/** As deep as `tools/headless`, which finds the built content from where it lies. */
const FOLDER = join(import.meta.dirname, '../../.cache/bundled');

/**
 * Makes one plain file of a script and all that it imports, for as long as `use` runs. A game runs several times as
 * fast from it as through the module runner, where every imported name is a getter. `channel` is an expression.
 */
export async function bundled<T>(script: string, use: (file: string) => Promise<T>, channel = '"WX"'): Promise<T> {
  const name = `${basename(script, '.ts')}.${process.pid}.mjs`;
  await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    define: { 'import.meta.env.CHANNEL': channel },
    build: {
      ssr: script,
      outDir: FOLDER,
      emptyOutDir: false,
      sourcemap: 'inline',
      rolldownOptions: { output: { entryFileNames: name } },
    },
  });
  try {
    return await use(join(FOLDER, name));
  } finally {
    await rm(join(FOLDER, name));
  }
}
