import { parseArgs } from 'node:util';
import { preview } from 'vite';
import { onlinePlay } from './plugin';

/** `npm run server` lets players play the build in `dist/`, also together: see README.md here. */

const { values } = parseArgs({
  args: process.argv.slice(3),
  options: {
    port: { type: 'string', default: '8080' },
    rooms: { type: 'string', default: '1' },
  },
});

const [port, rooms] = [Number(values.port), Number(values.rooms)];
if (!Number.isInteger(port) || !Number.isInteger(rooms) || rooms < 1) {
  console.error('--port and --rooms take a whole number.');
  process.exit(1);
}

const server = await preview({
  configFile: false,
  // A file that is missing is an error, not the start page.
  appType: 'mpa',
  // Whatever name the operator has given the machine.
  preview: { host: true, port, strictPort: true, allowedHosts: true },
  plugins: [onlinePlay({ rooms })],
});
server.printUrls();
