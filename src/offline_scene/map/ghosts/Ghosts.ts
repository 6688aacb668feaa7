import { ScenePart } from '../ScenePart';

/** Ghosts, bosses and pets. Still to come: it does nothing yet. */
export class Ghosts extends ScenePart {}
