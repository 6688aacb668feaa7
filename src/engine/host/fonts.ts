import { LATIN_RANGES, noteNewFont } from './letters';
import { report } from './report';

const LATIN = LATIN_RANGES.map(([first, last]) => `U+${first.toString(16)}-${last.toString(16)}`).join();

/** Two fonts under one name. Where both have a character, the later one writes it. */
const FACES: readonly [file: string, limits: FontFaceDescriptors][] = [
  ['fonts/kuaile.woff2', {}],
  ['fonts/lilita.woff2', { unicodeRange: LATIN }],
];

/** Makes the family "Kuaile" known to the page. Without a file the game goes on, written in the system's font. */
export async function loadGameFont(): Promise<void> {
  const faces = await Promise.all(FACES.map(([file, limits]) => loadFace(file, limits)));
  for (const face of faces) if (face) document.fonts.add(face);
  noteNewFont();
}

async function loadFace(file: string, limits: FontFaceDescriptors): Promise<FontFace | null> {
  try {
    return await new FontFace('Kuaile', `url(${file})`, limits).load();
  } catch (error) {
    report(new Error(`${file}: texts are in the system's font`, { cause: error }));
    return null;
  }
}
