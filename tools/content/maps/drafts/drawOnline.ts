import { readFileSync, writeFileSync } from 'node:fs';
import { mapProblems } from '../checks';
import { drawnMap } from '../drawnMap';

/**
 * `node tools/run.mjs tools/content/maps/drafts/drawOnline.ts NAME...` writes NAME.txt as a map for the online room that its
 * first line names. Signs beyond the usual: A C D turrets of level 1 to 3, V W vending machines, R repairer, P Q money
 * boxes, T telescope, z the small room's door, h H the homes of blue and red, w the gate's right wing,
 * i k fog that takes a cloud with it, j l fog under a cloud.
 */
const building = (buildid: number) => ['_', { buildid }] as const;
const LEGEND = {
  A: building(301),
  C: building(302),
  D: building(303),
  V: building(401),
  W: building(402),
  R: building(501),
  P: building(601),
  Q: building(602),
  T: building(1401),
  z: ['>', { size: 1 }],
  h: ['g', { camp: 1 }],
  H: ['g', { camp: 2 }],
  w: ['v', { direction: 1 }],
  i: ['_', { lock: 1, cloudid: 1 }],
  j: ['_', { lock: 2, cloud: 1 }],
  k: ['_', { lock: 1, cloudid: 2 }],
  l: ['_', { lock: 2, cloud: 2 }],
} as const;

for (const name of process.argv.slice(3)) {
  const [room, ...lines] = readFileSync(`tools/content/maps/drafts/${name}.txt`, 'utf8').trimEnd().split('\n');
  const width = Math.max(...lines.map((line) => line.length));
  const properties = [{ name: 'room', type: 'string', value: room }];
  const drawn = drawnMap(lines.map((line) => line.padEnd(width, '~')).join('\n'), LEGEND);
  // Fog and the cloud over it are two objects.
  const layers = drawn.layers.map((layer) => ({
    ...layer,
    ...(layer.objects && {
      objects: layer.objects.flatMap((object) => {
        const clouds = (object.properties ?? []).filter((property) => property.name === 'cloud');
        const others = (object.properties ?? []).filter((property) => property.name !== 'cloud');
        return [others, clouds].filter(({ length }) => length).map((parts) => ({ ...object, properties: parts }));
      }),
    }),
  }));
  const map = { ...drawn, layers, properties };
  console.log(name, width, lines.length, mapProblems(map));
  writeFileSync(
    `content/maps/${name}.json`,
    JSON.stringify({ type: 'map', version: '1.10', renderorder: 'right-down', ...map }),
  );
}
