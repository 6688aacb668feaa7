import { at, group, holding, looping, picture, swing, text } from '../../../kit';

const pointer = holding(picture('pointer', 'game', 'map/you'), at(0, 8, text('labYou', '你', 'label')));

/** Hovers above the player's sleeper, whose middle is the origin. Turned upside down it points at him from below. */
export default group('OwnMark', [looping(pointer, swing('y', 128, 140, 0.35))]);
