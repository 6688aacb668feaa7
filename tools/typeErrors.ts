import { spawn } from 'node:child_process';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { Overlay } from './Overlay';

/** What the compiler says when it has looked at everything. */
const DONE = /Found \d+ errors?\. Watching for file changes\./;
const ERROR = /^\S+\(\d+,\d+\): error .*(?:\n {2}.*)*/gm;

/**
 * Vite serves code without a look at its types, and a screen with a misspelt button then just stays shut. So the compiler
 * watches the project too, and its errors show like those of the content.
 */
export function typeErrors(): Plugin {
  return {
    name: 'type-errors',
    apply: 'serve',
    configureServer({ config, ws, httpServer }) {
      // Tests and films serve the game as it is.
      if (config.server.watch === null) return;
      const compiler = join(config.root, 'node_modules/typescript/bin/tsc');
      const watching = spawn(process.execPath, [compiler, '--watch', '--preserveWatchOutput', '--pretty', 'false'], {
        cwd: config.root,
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      const stop = (): boolean => watching.kill();
      httpServer?.on('close', stop);
      process.on('exit', stop);

      let said = '';
      watching.stdout.setEncoding('utf8').on('data', (text: string) => {
        said += text;
        if (!DONE.test(said)) return;
        const errors = said.match(ERROR)?.join('\n') ?? '';
        said = '';
        if (errors) config.logger.error(errors, { timestamp: true });
        Overlay.of(ws).tell('types', errors);
      });
    },
  };
}
