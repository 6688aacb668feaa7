// Writes the code that packs the messages between players and room servers. Whatever loads the game's code does this
// first, so it is always that of `msg.proto`.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compileRaw } from 'pbf/compile';
import { resolve } from 'pbf/resolve';

const root = join(import.meta.dirname, '../..');
const schema = resolve(join(root, 'src/net/protocol/msg.proto'));
mkdirSync(join(root, 'generated'), { recursive: true });
for (const [name, code] of [
  ['msg.js', compileRaw(schema)],
  ['msg.d.ts', compileRaw(schema, { dts: true })],
]) {
  const file = join(root, 'generated', name);
  if (!existsSync(file) || readFileSync(file, 'utf8') !== code) writeFileSync(file, code);
}
