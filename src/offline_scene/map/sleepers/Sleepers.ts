import { ScenePart } from '../ScenePart';

/** The sleepers, and what the player does in his room. Still to come: it does nothing yet. */
export class Sleepers extends ScenePart {}
