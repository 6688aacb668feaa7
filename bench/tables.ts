import type { Row } from '../src/foundation/tables/StoredTable';
import { findTables } from '../src/foundation/tables/StoredTable';
import { encodeTables } from '../tools/content/tables/encodeTables';
import { compare, type Side } from './compare';
import { type Result, result } from './Result';

const TABLES = 80;
const ROWS = 10_000;
/** A pass takes much longer than a frame of the other benchmarks, so only one in so many has a pass. */
const FRAMES = 10;

const WORDS = '噬眠 宿舍 守夜 炮台 房门 金币 月光 被子 枕头 闹钟 雪球 梦境'.split(' ');

/** What a building has: mostly numbers, and a name, a picture and a price. */
const row = (id: number): Row => ({
  id,
  group_id: id % 24,
  level: 1 + (id % 20),
  max_level: 20,
  name: `${WORDS[id % 12]}${WORDS[(id * 7) % 11]}`,
  res: `cannon_${id % 90}`,
  hp: (id * 977) % 1_000_000,
  attack: (id * 31) % 30_000,
  attack_speed: 800 + (id % 1000),
  range: (id % 100) / 8,
  levelup_cost: `1_${id * 25};2_${id % 500}`,
  built_limit: id % 5,
});

/** Reading all tables and asking for each, against JSON and a copy of its rows. */
export async function tables(): Promise<Result[]> {
  const size = ROWS / TABLES;
  const all = Array.from({ length: TABLES }, (_, t): [string, Row[]] => [
    `table_${t}`,
    Array.from({ length: size }, (_, i) => row(t * size + i)),
  ]);
  const asset = Uint8Array.from(encodeTables(new Map(all))).buffer;
  const json = JSON.stringify(Object.fromEntries(all));

  const ours = passes(() => [...findTables(asset).values()].map((table) => table.copy()));
  const copies = [(rows: Row[]) => structuredClone(rows), (rows: Row[]) => JSON.parse(JSON.stringify(rows))];
  const results: Result[] = [];
  for (const copy of copies) {
    const theirs = passes(() => Object.values<Row[]>(JSON.parse(json)).map(copy));
    const [value, against] = await compare(ours, theirs);
    results.push(result('tables', value * FRAMES, 'ms', against * FRAMES, 0.35));
  }
  // The faster way to copy is the one to beat.
  return results.sort((a, b) => a.against - b.against).slice(0, 1);
}

const passes =
  (pass: () => unknown): Side =>
  (time) => {
    if (time % FRAMES === 0) pass();
  };
