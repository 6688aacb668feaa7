import { noteNewFont } from '../letters';
import { report } from '../report';
import { runtime } from './runtime';

/** Neither has a character of the other that the game writes in it, but for punctuation: there the Chinese one comes first. */
const FILES = ['fonts/kuaile.ttf', 'fonts/lilita.ttf'];

/** The host gives each font a family of its own. They lie beside the game: one that fails would fail again. */
export async function loadGameFont(): Promise<boolean> {
  const families = FILES.map(
    (file) => runtime.loadFont(file) || report(new Error(`${file}: some texts are in the system's font`)),
  );
  noteNewFont(families.filter((family) => typeof family === 'string'));
  return true;
}

/** Here each file has all its letters. */
export const loadOtherLetters = async (): Promise<boolean> => true;
