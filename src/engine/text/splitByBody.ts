import { TIGHT } from './tightLetters';

const shares = new Map(TIGHT.flatMap(([share, letters]) => [...letters].map((letter) => [letter, share])));

export interface EvenPart {
  letters: string;
  /** Of the body that the text's letters get, without closing the gaps of these. */
  readonly share: number;
}

/** Letters that follow each other and take the same body stay together. */
export function splitByBody(text: string): EvenPart[] {
  const parts: EvenPart[] = [];
  for (const letter of text) {
    const share = shares.get(letter) ?? 1;
    const last = parts.at(-1);
    if (last?.share === share) last.letters += letter;
    else parts.push({ letters: letter, share });
  }
  return parts;
}
