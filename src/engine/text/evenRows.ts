/** A letter, as far as lines are concerned. */
export interface Letter {
  readonly text: string;
  readonly width: number;
  /** A line may end before it. */
  readonly mayBegin: boolean;
  readonly isSpace: boolean;
}

/** A reader hears them with the word before. */
const PARTICLE = /^[了着的吧吗呢啊呀嘛哦]$/;
const PAUSE = /[，。、；：？！…—,.;:?!]$/;
/** What a line's end costs after anything but a pause, as a share of a full line squared, and within a word. */
const [NO_PAUSE, WITHIN_WORD] = [0.08, 0.5];

const words =
  typeof Intl === 'object' && 'Segmenter' in Intl ? new Intl.Segmenter('zh', { granularity: 'word' }) : null;
/** Those that no dictionary has. */
const ownWords: string[] = [];

/** Makes a word known that the game has made up: a short text's lines don't end within it. */
export function addWord(word: string): void {
  ownWords.push(word);
}

/**
 * Where the lines of a short text begin, so that they are about equally long and end where a reader pauses: a lone
 * letter in the last line looks like a mistake. Null if the text doesn't fit into this many lines without breaking words.
 */
export function evenRows(letters: readonly Letter[], width: number, count: number): number[] | null {
  const ends = costsOfEnds(letters);
  /** For each letter before which a line may end: the least cost up to there, and where its last line begins. */
  let reached = new Map<number, { cost: number; starts: number[] }>([[0, { cost: 0, starts: [] }]]);
  for (let row = 1; row <= count; row++) {
    const next: typeof reached = new Map();
    for (const [start, { cost, starts }] of reached) {
      let [length, spaces] = [0, 0];
      for (let end = start + 1; end <= letters.length; end++) {
        const { width: own, isSpace } = letters[end - 1] as Letter;
        spaces = isSpace ? spaces + own : 0;
        length += own;
        if (length - spaces > width) break;
        const endCost = ends[end] as number;
        if (endCost === Infinity || (end === letters.length) !== (row === count)) continue;
        const whole = cost + ((length - spaces) / width) ** 2 + endCost;
        if (whole < (next.get(end)?.cost ?? Infinity)) next.set(end, { cost: whole, starts: [...starts, start] });
      }
    }
    reached = next;
  }
  return reached.get(letters.length)?.starts ?? null;
}

/** By the number of letters before it. */
function costsOfEnds(letters: readonly Letter[]): number[] {
  const costs = [0, ...letters.map(({ text }) => (PAUSE.test(text.trimEnd()) ? 0 : NO_PAUSE))];
  letters.forEach(({ mayBegin }, i) => {
    if (!mayBegin) costs[i] = Infinity;
  });
  costs[letters.length] = 0;
  const text = letters.map((letter) => letter.text).join('');
  const joints = new Set([...jointsOfWords(text), ...jointsOfOwnWords(text)]);
  let index = 0;
  letters.forEach((letter, i) => {
    if (joints.has(index)) costs[i] = (costs[i] as number) + WITHIN_WORD;
    index += letter.text.length;
  });
  return costs;
}

/** The places within words. A particle belongs to the word before it. */
function* jointsOfWords(text: string): Generator<number> {
  if (!words) return;
  for (const { segment, index } of words.segment(text)) {
    if (PARTICLE.test(segment)) yield index;
    for (let i = 1; i < segment.length; i++) yield index + i;
  }
}

function* jointsOfOwnWords(text: string): Generator<number> {
  for (const word of ownWords) {
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1)) {
      for (let i = 1; i < word.length; i++) yield at + i;
    }
  }
}
