import type { Plugin } from 'vite';
import { type HostName, STAND_INS } from './standIns';

/** Puts the stand-in of a host under the page of the game as it is developed. */
export function hostUnderPage(name: string): Plugin {
  if (!Object.hasOwn(STAND_INS, name)) {
    throw new Error(`STAND_IN is "${name}", but must be one of ${Object.keys(STAND_INS).join(' ')}`);
  }
  return {
    name: 'host-under-page',
    apply: 'serve',
    config: () => ({ define: { 'import.meta.env.STAND_IN': JSON.stringify(name satisfies string as HostName) } }),
    // Before the game's own script, which asks for its host at once.
    transformIndexHtml: (html, { path }) =>
      path === '/index.html'
        ? [{ tag: 'script', attrs: { type: 'module', src: '/hosts/page/main.ts' }, injectTo: 'body-prepend' }]
        : html,
  };
}
