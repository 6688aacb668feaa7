import { execFile } from 'node:child_process';
import { watch } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { Overlay } from './Overlay';

const ERROR = /^\S+\(\d+,\d+\): error .*(?:\n {2}.*)*/gm;
/** An editor may save several files at once, and the content build writes types. */
const MS_UNTIL_QUIET = 300;

/**
 * Vite serves code without a look at its types, and a screen with a misspelt button then just stays shut. So the compiler
 * looks at the project after each change, and its errors show like those of the content. It ends each time: one that
 * stayed to watch would outlive a server that is killed.
 */
export function typeErrors(): Plugin {
  return {
    name: 'type-errors',
    apply: 'serve',
    configureServer({ config, ws, watcher, httpServer }) {
      // Tests and films serve the game as it is.
      if (config.server.watch === null) return;
      const { root, logger } = config;
      const command = ['--incremental', '--tsBuildInfoFile', '.cache/types.json', '--pretty', 'false'];
      let waiting: ReturnType<typeof setTimeout> | undefined;
      let isLooking = false;

      const look = (): void => {
        clearTimeout(waiting);
        waiting = setTimeout(() => {
          if (isLooking) return look();
          isLooking = true;
          const compiler = join(root, 'node_modules/typescript/bin/tsc');
          execFile(process.execPath, [compiler, ...command], { cwd: root }, (_failure, said) => {
            isLooking = false;
            const errors = said.match(ERROR)?.join('\n') ?? '';
            if (errors) logger.error(errors, { timestamp: true });
            Overlay.of(ws).tell('types', errors);
          });
        }, MS_UNTIL_QUIET);
      };

      watcher.on('all', (_event, file) => file.endsWith('.ts') && look());
      // What the content build writes there is hidden from Vite.
      const generated = watch(join(root, 'generated'), look);
      httpServer?.on('close', () => {
        clearTimeout(waiting);
        generated.close();
      });
      look();
    },
  };
}
