import { ScenePart } from '../ScenePart';

/** Beds, doors and all that is built. Still to come: it does nothing yet. */
export class Buildings extends ScenePart {}
