import { readFileSync, writeFileSync } from 'node:fs';
import { mapProblems } from '../checks';
import { drawnMap } from '../drawnMap';

// node tools/run.mjs tools/content/maps/drafts/draw.ts name...
for (const name of process.argv.slice(3)) {
  const drawing = readFileSync(`tools/content/maps/drafts/${name}.txt`, 'utf8');
  const lines = drawing.trimEnd().split('\n');
  const width = Math.max(...lines.map((line) => line.length));
  const map = drawnMap(lines.map((line) => line.padEnd(width, '~')).join('\n'), {
    C: ['_', { buildid: 301 }],
    V: ['_', { buildid: 401 }],
    R: ['_', { buildid: 501 }],
    P: ['_', { buildid: 305 }],
    I: ['_', { buildid: 1001 }],
    a: ['_', { buildid: 302 }],
    d: ['_', { buildid: 303 }],
    e: ['_', { buildid: 304 }],
    5: ['_', { buildid: 305 }],
    6: ['_', { buildid: 306 }],
    7: ['_', { buildid: 307 }],
    8: ['_', { buildid: 308 }],
    9: ['_', { buildid: 309 }],
  });
  console.log(name, width, lines.length, mapProblems(map));
  writeFileSync(
    `content/maps/${name}.json`,
    JSON.stringify({ type: 'map', version: '1.10', renderorder: 'right-down', ...map }),
  );
}
