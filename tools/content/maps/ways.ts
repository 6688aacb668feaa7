import { GHOST_COUNT, GHOST_DANCE_POS, START_POS } from '../../../src/foundation/define/GameDefine';
import { BLUE_START } from '../../../src/lockstep/OnlineMapFile';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import type { Cell, Plan } from './Plan';
import type { Problem } from './Problem';
import type { LayerName } from './TiledMap';

/** Sleepers and ghosts start on free cells of the corridor, and all that they look for can be reached. */
export function* wayProblems(plan: Plan): Iterable<Problem> {
  const layer = 'objects';
  const [start, ...others] = plan.marked('peoplepoint');
  const homes = plan.marked('bosspoint');
  if (homes.length < GHOST_COUNT) yield { layer, reason: 'there are too few ghost homes ("bosspoint")' };
  if (!start) {
    yield { layer, reason: 'no object is the start cell ("peoplepoint")' };
    return;
  }
  for (const cell of others) yield { layer, cell, reason: `cell ${start.x}, ${start.y} is the start cell already` };

  for (const offset of startOffsets(plan)) {
    const cell = { x: start.x + offset.x, y: start.y + offset.y };
    if (plan.at(cell.x, cell.y)?.ground === 'corridor') continue;
    yield { layer: 'floor', cell, reason: 'a sleeper starts here, so this has to be free corridor' };
  }

  const reached = plan.stepsFrom(start);
  const goals: Partial<Record<LayerName, readonly Cell[]>> = {
    bed: plan.cells.filter(({ ground }) => ground === 'bed'),
    door: plan.cells.filter(({ ground }) => ground === 'door'),
    objects: [...homes, ...plan.marked('center')],
  };
  for (const [layer, cells] of Object.entries(goals) as [LayerName, Cell[]][]) {
    for (const cell of cells.filter((goal) => !reached.has(goal))) {
      yield { layer, cell, reason: 'no way leads here from the start cell' };
    }
  }
}

/** Where the others start, seen from the start cell. Online the rows count upwards. */
export function startOffsets({ roomType }: Plan): Pick<Cell, 'x' | 'y'>[] {
  if (!roomType) return [...START_POS, GHOST_DANCE_POS];
  return (roomType === ROOM_TYPE.SOLE ? [BLUE_START] : START_POS).map(({ x, y }) => ({ x, y: -y }));
}
