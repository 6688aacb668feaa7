import { type Floor, wallPieces } from '../../../content/art/map/wallPieces';
import { DIR } from '../../../src/foundation/define/GameDefine';
import { type Cell, isInside, type Plan } from './Plan';

const SIDES = { N: DIR.UP, E: DIR.RIGHT, S: DIR.DOWN, W: DIR.LEFT };

const PIECES = new Map(
  Object.entries(wallPieces).map(([id, { goesOn, west, east }]) => [[goesOn, west, east].join(), Number(id)]),
);

/** The picture that fits a wall's neighbours, if there is one. Doors continue a wall. */
export function pieceOf(plan: Plan, wall: Cell): number | undefined {
  if (wall.ground !== 'wall') return;
  const goesOn = (side: DIR): boolean => ['wall', 'door'].includes(plan.beside(wall, side)?.ground ?? 'outside');
  const floor = (side: DIR): Floor | undefined => {
    if (goesOn(side)) return;
    return isInside(plan.beside(wall, side)) ? 'room' : 'corridor';
  };
  const sides = Object.entries(SIDES).filter(([, side]) => goesOn(side));
  return PIECES.get([sides.map(([letter]) => letter).join(''), floor(DIR.LEFT), floor(DIR.RIGHT)].join());
}
