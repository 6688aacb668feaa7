import { MODES, type ModeName } from '../../../../src/offline/namedModes';
import { SelectMapMgr } from '../../../../src/offline/tables/SelectMapMgr';
import { figuresOf } from '../../../balance/figures';
import { nameHouses } from '../../../balance/houses';
import { screensOf } from '../../../balance/sight/screens';
import { playAll } from '../../../balance/workers';
import { loadTables } from '../../../headless/headless';

// node tools/run.mjs tools/content/maps/drafts/fair.ts mode,mode player,player house,house games-a-house seed
const [, , , modes = '', players = '', houses = '', count = '50', seed = '1'] = process.argv;
await loadTables();
SelectMapMgr.inst.init();
const screens = await screensOf(modes.split(',') as ModeName[]);
const pairs = modes.split(',').flatMap((mode) => players.split(',').map((player) => ({ mode: mode as ModeName, player: player as never })));
const turns = Array.from({ length: Number(count) }, (_, n) => houses.split(',').map((house) => ({ seed: `${seed}/${n}`, house: Number(house) }))).flat();
const games = pairs.flatMap((pair) => turns.map((turn) => ({ ...pair, ...turn, screen: screens[pair.mode] })));
const records = await playAll(games, 2);
pairs.forEach((pair, i) => {
  const f = figuresOf(pair, records.slice(i * turns.length, (i + 1) * turns.length)) as never as Record<string, unknown> & { houses: never };
  console.log(`${pair.mode} ${pair.player}: wins ${f.value} won ${f.minutes} close ${f.close} sight ${f.inSight} gap ${f.longestGap} | ${nameHouses(f.houses)} | ${f.misses}`);
});
process.exit(0);
