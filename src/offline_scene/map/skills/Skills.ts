import { ScenePart } from '../ScenePart';

/** The skills' buttons. Still to come: it does nothing yet. */
export class Skills extends ScenePart {}
