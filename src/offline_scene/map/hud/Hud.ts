import { ScenePart } from '../ScenePart';

/** Clocks, counters and heads. Still to come: it does nothing yet. */
export class Hud extends ScenePart {}
