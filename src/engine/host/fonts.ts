import { report } from './report';

const FILE = 'fonts/kuaile.woff2';

/** Makes the family "Kuaile" known to the page. Without the file the game goes on, written in the system's font. */
export async function loadGameFont(): Promise<void> {
  try {
    document.fonts.add(await new FontFace('Kuaile', `url(${FILE})`).load());
  } catch (error) {
    report(new Error(`${FILE}: texts are in the system's font`, { cause: error }));
  }
}
