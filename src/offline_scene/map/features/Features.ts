import { ScenePart } from '../ScenePart';
import { Crate } from './Crate';
import { TutorialMarks } from './TutorialMarks';

/** What only some modes have, and what happens only now and then. */
export class Features extends ScenePart {
  readonly tutorial = new TutorialMarks(this.scene);
  readonly crate = new Crate(this.scene);
}
