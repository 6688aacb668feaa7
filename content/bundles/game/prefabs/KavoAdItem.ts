import { gameCell } from '../pieces/gameCell';

/** One of our other games. */
export default gameCell('KavoAdItem');
