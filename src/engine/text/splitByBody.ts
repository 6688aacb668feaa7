import { TIGHT } from './tightLetters';

const shares = new Map(TIGHT.flatMap(([share, letters]) => [...letters].map((letter) => [letter, share])));

/** With marks, or where its direction is turned, a text's letters don't stand where they would alone. It stays whole. */
const ENTANGLED = { letters: /[\p{M}\u202a-\u202e\u2066-\u2069]/u, share: 0.25 };

export interface EvenPart {
  letters: string;
  /** Of the body that the text's letters get, without closing the gaps of these. */
  readonly share: number;
}

/** Letters that follow each other and take the same body stay together. */
export function splitByBody(text: string): EvenPart[] {
  if (ENTANGLED.letters.test(text)) return [{ letters: text, share: ENTANGLED.share }];
  const parts: EvenPart[] = [];
  for (const letter of text) {
    const share = shares.get(letter) ?? 1;
    const last = parts.at(-1);
    if (last?.share === share) last.letters += letter;
    else parts.push({ letters: letter, share });
  }
  return parts;
}
