import { ScenePart } from '../ScenePart';

/** What only some modes have. Still to come: it does nothing yet. */
export class Features extends ScenePart {}
