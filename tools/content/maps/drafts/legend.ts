import { drawnMap } from '../drawnMap';
import type { TiledMap } from '../TiledMap';

/** A draft as a map. */
export function drawn(drawing: string): TiledMap {
  const lines = drawing.trimEnd().split('\n');
  const width = Math.max(...lines.map((line) => line.length));
  return drawnMap(lines.map((line) => line.padEnd(width, '~')).join('\n'), {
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
}
