import { readFileSync } from 'node:fs';
import type { Node } from '../../../../src/engine/tree/Node';
import { CELL_WIDTH, DIR } from '../../../../src/foundation/define/GameDefine';
import type { Cell } from '../../../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../../../src/offline/actors/buildings/BuildingBase';
import type { Scene } from '../../../../src/offline_scene/map/Scene';
import { viewOf } from '../../../../src/offline_scene/map/sleepers/roomView';
import { Camera } from '../../../../src/shell/field/Camera';
import { onlineMapFile } from '../onlineMapFile';
import { Plan } from '../Plan';

/** What can be seen from each bed of a map: the cells of the ways that end at its own door, and the doorsteps. */
const OUT = { [DIR.RIGHT]: [-1, 0], [DIR.UP]: [0, -1], [DIR.LEFT]: [1, 0], [DIR.DOWN]: [0, 1] } as const;
for (const name of process.argv.slice(3)) {
  const plan = new Plan(JSON.parse(readFileSync(`content/maps/${name}.json`, 'utf8')));
  const file = onlineMapFile(plan);
  const pos = ({ x, y }: { x: number; y: number }) => ({ x: x * CELL_WIDTH, y: y * CELL_WIDTH });
  const way = (from: Cell, to: Cell): Cell[] => {
    const turn = (y: number) => file.height - 1 - y;
    const steps = plan.stepsFrom(plan.at(from.x, turn(from.y)) as never);
    let cell = plan.at(to.x, turn(to.y)) as never;
    const cells: Cell[] = [];
    while (steps.get(cell)) {
      cells.unshift({ ...(cell as Cell), y: turn((cell as Cell).y) });
      cell = plan.around(cell).find((next) => steps.get(next) === (steps.get(cell) ?? 0) - 1) as never;
    }
    return cells;
  };
  const camera = new Camera({ x: 0, y: 0, setPosition() {} } as unknown as Node, file);
  const map = {
    cellPos: pos,
    getRooms: () => file.arrRooms,
    ghostHomes: file.homes,
    isSingleType: plan.roomType === 1 || plan.roomType === 4,
    isSingleBossMode: () => false,
    getWay: (from: Cell, to: Cell) => way(from, to).map(pos),
  };
  const ui = { active: true, hears: () => false, children: [] };
  console.log(name);
  for (const room of file.arrRooms) {
    for (const bed of room.beds) {
      const view = viewOf(
        { position: pos(bed), room } as unknown as BuildingBase,
        { map, camera, ui } as unknown as Scene,
      );
      const isSeen = (cell: { x: number; y: number }, body = 60): boolean => {
        const [x, y] = [cell.x * CELL_WIDTH - view.x, cell.y * CELL_WIDTH + body - view.y];
        return Math.abs(x) <= 360 && y >= -640 && y <= 470;
      };
      const doorsteps = file.arrRooms.map(({ doors: [door] }) => {
        if (!door) return 0;
        const [dx, dy] = OUT[door.arrow as DIR.UP];
        return isSeen({ x: door.x + dx, y: door.y + dy }) ? 1 : 0;
      });
      const ways = file.homes.map((home) => {
        const cells = way(home as Cell, room.doors[0] as Cell).slice(0, -1);
        return `${cells.filter((cell) => isSeen(cell)).length}/${cells.length}`;
      });
      console.log(
        `  room ${room.id} bed ${bed.x},${bed.y} free ${room.cells.length} eye ${(view.x / 100).toFixed(1)},${(view.y / 100).toFixed(1)} bed ${isSeen(bed, 0)} room ${room.cells.filter((cell) => isSeen(cell, 0)).length} doorsteps ${doorsteps.join('')} ways ${ways.join(' ')}`,
      );
    }
  }
}
