import type { MapMgr } from '../../../offline/map/MapMgr';
import type { House } from './roomView';

/** The offline game's house, as the view from a bed knows it. */
export function houseOf(map: MapMgr): House {
  const { width, height } = map.board.layout;
  // Who is alone has nobody else's door to watch, and the kings' armies meet on their way.
  const isWayWatched = map.isSingleType || map.isGhostKingMode;
  return {
    width,
    height,
    rooms: map.getRooms(),
    waysTo: (door) => (isWayWatched ? map.ghostHomes.map((home) => map.getPath(home, door)) : []),
    placeOf: (cell) => map.cellPos(cell),
  };
}
