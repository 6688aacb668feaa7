import { readFileSync, writeFileSync } from 'node:fs';
import { mapProblems } from '../checks';
import { drawn } from './legend';

// node tools/run.mjs tools/content/maps/drafts/draw.ts name...
for (const name of process.argv.slice(3)) {
  const drawing = readFileSync(`tools/content/maps/drafts/${name}.txt`, 'utf8');
  const map = drawn(drawing);
  console.log(name, mapProblems(map));
  writeFileSync(
    `content/maps/${name}.json`,
    JSON.stringify({ type: 'map', version: '1.10', renderorder: 'right-down', ...map }),
  );
}
