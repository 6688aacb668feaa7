import { LATIN_RANGES, noteNewFont } from './letters';
import { report } from './report';

const LATIN = LATIN_RANGES.map(([first, last]) => `U+${first.toString(16)}-${last.toString(16)}`).join();

type Face = readonly [file: string, limits: FontFaceDescriptors];

/** Two fonts under one name. Where both have a character, the later one writes it. */
const FACES: readonly Face[] = [
  ['fonts/kuaile.woff2', {}],
  ['fonts/lilita.woff2', { unicodeRange: LATIN }],
];
/** The characters that the first game has no use for: three in four. */
const OTHERS: readonly Face[] = [['fonts/kuaile.others.woff2', {}]];

/** By their files: those that have come. */
const known = new Map<string, FontFace>();

/** Makes the family "Kuaile" known to the page. Without a file the game goes on, written in the system's font. */
export const loadGameFont = (): Promise<boolean> => load(FACES);

/** Adds the characters that have a file of their own. */
export const loadOtherLetters = (): Promise<boolean> => load(OTHERS);

/** Tells whether all files have come. The next call asks only for the others. */
async function load(list: readonly Face[]): Promise<boolean> {
  // A game that isn't drawn writes nothing.
  if (typeof FontFace === 'undefined') return true;
  const knownBefore = known.size;
  const faces = await Promise.all(list.map(loadFace));
  if (known.size > knownBefore) {
    for (const face of faces) {
      if (!face) continue;
      // The one before it may have come only now.
      document.fonts.delete(face);
      document.fonts.add(face);
    }
    noteNewFont();
  }
  return !faces.includes(null);
}

async function loadFace([file, limits]: Face): Promise<FontFace | null> {
  try {
    const face = known.get(file) ?? (await new FontFace('Kuaile', `url(${file})`, limits).load());
    known.set(file, face);
    return face;
  } catch (error) {
    report(new Error(`${file}: texts are in the system's font`, { cause: error }));
    return null;
  }
}
