/*
 * Enlarges the stages of the golden egg and the hammer for the scene in which the egg is smashed.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later, type Picture } from '../../../art/Picture';
import { hammer } from '../../../art/skills/homely';
import { eggStages, shells } from '../../../art/things/eggs';

const [golden] = [shells[101]];
/**
 * Without a shell 101 the list is empty, and the hammer is then the one picture exported.
 */
const stages = golden ? eggStages(golden) : [];
const eggs: Record<string, Picture> = {};
for (const [stage, drawing] of stages.entries()) {
  // Stages count from 0, so the whole series starts at `smash/egg0`.
  eggs[`smash/egg${stage}`] = centred(460, 470, place(0, 190, drawing, { scale: 3.6 }));
}

/** The egg that the player opens with a hammer. */
export default later({ ...eggs, 'smash/hammer': centred(220, 220, place(0, 0, outlined(hammer()), { scale: 2.4 })) });
