import type { House } from '../../game_scene/roomView';
import type { MapMgr } from '../../offline/map/MapMgr';

/** The offline game's house, as the view from a bed knows it. */
export function houseOf(map: MapMgr): House {
  const { width, height } = map.board.layout;
  return {
    width,
    height,
    rooms: map.getRooms(),
    // Who is alone has nobody else's door to watch, and so sees where the ghosts come from.
    waysTo: (door) => (map.isSingleType ? map.ghostHomes.map((home) => map.getPath(home, door)) : []),
    placeOf: (cell) => map.cellPos(cell),
  };
}
