/** Then the next picture is due. */
const MOST_MS = 8;

/**
 * Does one piece of work after the other, and lets the page have its turn whenever that has taken too long. It goes by the
 * clock and not by frames, so it also ends where nothing is drawn. What is left is dropped once it `isOver`.
 */
export async function inTurns(work: Iterable<() => void>, isOver = (): boolean => false): Promise<void> {
  let begun = performance.now();
  for (const piece of work) {
    if (performance.now() - begun > MOST_MS) {
      await new Promise((goOn) => setTimeout(goOn));
      begun = performance.now();
    }
    if (isOver()) return;
    piece();
  }
}
