/*
 * Binds the text components to the names under which prefabs ask for them, in one call.
 */
import { registerComponent } from '../assets/instantiate';
import { EditBox } from './EditBox';
import { Label } from './Label';
import { RichText } from './RichText';

/** Lets prefabs use texts. */
export function registerTexts(): void {
  registerComponent('Label', Label);
  registerComponent('RichText', RichText);
  registerComponent('EditBox', EditBox);
}
