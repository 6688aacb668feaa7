import { readFileSync, writeFileSync } from 'node:fs';
import { mapProblems } from '../checks';
import { drawnMap, object } from '../drawnMap';

// node tools/run.mjs tools/content/maps/drafts/drawWaves.ts name...
const thing = (buildid: number): readonly [string, { buildid: number }] => ['_', { buildid }];
for (const name of process.argv.slice(3)) {
  const drawing = readFileSync(`tools/content/maps/drafts/${name}.txt`, 'utf8');
  const map = drawnMap(drawing, {
    i: thing(301),
    c: thing(302),
    5: thing(305),
    4: thing(304),
    C: thing(303),
    V: thing(401),
    M: thing(601),
    R: thing(501),
    I: thing(1001),
    H: thing(801),
    L: thing(1401),
    S: thing(701),
    A: thing(1101),
    D: thing(1501),
    T: thing(1301),
    K: thing(1201),
    Z: ['^', { direction: 1 }],
  });
  // Each cell of fog lies under a cloud, and three clouds lie on each side.
  const objects = map.layers.find((layer) => layer.name === 'objects')?.objects ?? [];
  for (const fog of objects.filter(({ properties }) => properties?.some(({ name }) => name === 'lock'))) {
    const [x, y] = [fog.x / 100, fog.y / 100];
    const cloud = (x > map.width / 2 ? 3 : 0) + (y < 7 ? 1 : y < 9 ? 2 : 3);
    (fog.properties as { name: string; value: unknown }[]).push({ name: 'cloudid', value: cloud });
    (objects as unknown[]).push(object(x, y, { cloud }));
  }
  console.log(name, map.width, map.height, mapProblems(map));
  writeFileSync(
    `content/maps/${name}.json`,
    JSON.stringify({ type: 'map', version: '1.10', renderorder: 'right-down', ...map }),
  );
}
