import type { Plugin } from 'vite';

const SOURCE = '/plugins/kavosdk/main.ts';
const NAME = 'kavosdk';

/**
 * Builds the operator's script as a file of its own, so that the game starts even when that file doesn't come. Vite
 * would join all scripts of a page into one; `vite-ignore` in index.html keeps it from that.
 */
export function operatorScript(): Plugin {
  return {
    name: 'operator-script',
    apply: 'build',
    buildStart() {
      this.emitFile({ type: 'chunk', id: SOURCE, name: NAME });
    },
    transformIndexHtml(html, { bundle = {} }) {
      const built = Object.values(bundle).find((file) => file.type === 'chunk' && file.name === NAME);
      if (!built) throw new Error(`${SOURCE} was not built`);
      return html.replace(SOURCE, `./${built.fileName}`);
    },
  };
}
