import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import type { Pictures } from '../../../art/Picture';
import { sleeper } from '../../../art/sleepers/sleeper';

/** The roommate who knows the house, and cheers the new player on. */
const tutor = sleeper('rose', { mood: 'happy', armsUp: true, line: 2.2 });

export default { tutor: centred(176, 212, place(0, 64, tutor, { scale: 1.2 })) } satisfies Pictures;
