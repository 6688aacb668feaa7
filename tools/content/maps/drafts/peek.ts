import { randArray } from '../../../../src/foundation/utils/picks';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { chooseMode, MODES, type ModeName } from '../../../../src/offline/namedModes';
import { chooseSpecialSkill, drawSpecialSkills, hasSpecialSkill } from '../../../../src/offline/orders/choices';
import { drawMapPath, setUpMap } from '../../../../src/offline/orders/start';
import { loadMap, loadTables, startAfresh, step } from '../../../headless/headless';
import { SceneStandIn } from '../../../headless/SceneStandIn';
import { Player } from '../../../players/Player';
import { scriptOf } from '../../../players/scripts';

// node tools/run.mjs tools/content/maps/drafts/peek.ts single steady 6 60,240,400
const [mode = 'single', name = 'steady', count = '6', times = '60,240,400'] = process.argv.slice(3);
await loadTables();
for (let seed = 1; seed <= Number(count); seed++) {
  startAfresh(`p${seed}`);
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES[mode as ModeName]);
  const path = drawMapPath();
  setUpMap(map, await loadMap(path));
  const special = hasSpecialSkill(map) && randArray(drawSpecialSkills());
  if (special) chooseSpecialSkill(special);
  const player = new Player(map, scriptOf(name as 'steady', map, new SceneStandIn(map)));
  map.startGame();
  const at = times.split(',').map(Number);
  let earned = 0;
  let coins = 0;
  let low = 1;
  let lain = 0;
  let bedAt = '';
  const groups: Record<number, string> = { 1: 'door', 2: 'bed', 3: 'can', 4: 'vend', 5: 'rep', 6: 'box' };
  for (let t = 0; !map.hasEnded && t < 1800; t += 1 / 60) {
    step(1 / 60);
    const mine = map.mine;
    if (mine) { earned += Math.max(0, mine.coin - coins); coins = mine.coin; if (mine.isSleep) { lain ||= t; bedAt = `${map.indexX(mine.x)},${map.indexY(mine.y)}`; } }
    for (const door of mine?.getBuildings(1) ?? []) low = Math.min(low, door.hp / door.maxHP);
    player.update(1 / 60);
    if (mine) coins = mine.coin;
    if (process.env.WHERE && t > Number(process.env.WHERE) && Math.floor(t) % 10 === 0 && t % 1 < 1 / 60) console.log(Math.floor(t), map.ghostList.map((g) => `${map.indexX(g.x)},${map.indexY(g.y)}:${g.level}/${g.ghostType}/${g._state}`).join(' '));
    if (at.length && t >= (at[0] ?? 0)) {
      const by: Record<string, number[]> = {};
      for (const b of mine?.room?.buildings.flat() ?? []) if (b) (by[groups[b.group_id] ?? `g${b.group_id}`] ??= []).push(b.level);
      console.log(`${seed} ${path} ${at.shift()}s lain ${lain.toFixed(0)} wave ${map.singleLevel} earned ${earned.toFixed(0)} low ${low.toFixed(2)} ghosts ${map.ghostList.length} ${Object.entries(by).map(([k, v]) => `${k}:${v.sort().join('')}`).join(' ')}`);
      low = 1;
    }
  }
  console.log(`${seed} end ${map.getGameTime().toFixed(0)} wave ${map.singleLevel} alive ${map.mine && !map.mine.isKilled} bed ${bedAt}`);
}
process.exit(0);
