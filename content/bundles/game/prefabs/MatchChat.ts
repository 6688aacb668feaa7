/*
 * Adds the round chat button and the chat itself to a match.
 */
import { group, holding, icon, pin, sized, squashing, stretched } from '../../../kit';
import { chat } from '../pieces/dormitory';

const LINES = 21;

/**
 * 76 wide like the pause button, which ends at 86; this one starts at 94.
 */
const speak = squashing(holding(sized('btnChat', 'common', 'round/purple', 76), icon('speech', 46)));

/** Beside the pause. */
export default stretched(group('MatchChat', [pin({ left: 94, top: 150 }, speak), chat(3, LINES)]));
