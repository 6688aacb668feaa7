import { group, stretched } from '../../../../../kit';

/** Holds the HUD of an online match, whose pieces its parts bring. */
export default stretched(group('GameView', []));
