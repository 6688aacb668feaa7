import { evenRows, type Letter } from './evenRows';
import { type Run, widthOf } from './Run';

/** Stands for a picture among the letters. */
const PICTURE = '\ufffc';
const CLOSING = /^[，。、；：？！）》〉」』】〕”’…—～·％℃,.;:?!)\]}>%]/;
const OPENING = /^[（《〈「『【〔“‘([{<￥$#@]/;
/** Letters that form no words with their neighbours. */
const SINGLE =
  /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Extended_Pictographic}\u3000-\u303f\uff00-\uffef\ufffc]/u;

/** A page of text is read line by line. A few lines are seen as one shape. */
const MOST_EVEN_ROWS = 3;

const segmenter = typeof Intl === 'object' && 'Segmenter' in Intl ? new Intl.Segmenter() : null;

/**
 * Breaks a line that is too long into several. Words stay whole unless one is longer than a line. Where there isn't room
 * for all lines, each takes as much as it can.
 */
export function breakRow(row: readonly Run[], width: number, room = Infinity): Run[][] {
  const letters = row.flatMap(split);
  const filled = fillRows(letters, width);
  const starts =
    filled.length <= Math.min(room, MOST_EVEN_ROWS) ? evenRows(letters.map(measured), width, filled.length) : null;
  return (starts ?? filled).map((start, i, all) => join(letters.slice(start, all[i + 1])));
}

/** Where the lines begin if each takes as much as it can. */
function fillRows(letters: readonly Run[], width: number): number[] {
  const starts = [0];
  let start = 0;
  let length = 0;
  for (let i = 0; i < letters.length; i++) {
    const letter = letters[i] as Run;
    length += widthOf(letter);
    if (length <= width || i === start || isSpace(letter)) continue;
    let end = i;
    while (end > start && !mayPart(letters[end - 1] as Run, letters[end] as Run)) end--;
    if (end === start) end = i;
    starts.push(end);
    start = end;
    i = end - 1;
    length = 0;
  }
  return starts;
}

const measured = (letter: Run, i: number, all: readonly Run[]): Letter => ({
  text: 'frame' in letter ? PICTURE : letter.text,
  width: widthOf(letter),
  mayBegin: i === 0 || mayPart(all[i - 1] as Run, letter),
  isSpace: isSpace(letter),
});

/** Whether a line may end between these two letters. */
function mayPart(a: Run, b: Run): boolean {
  const [before, after] = [a, b].map((run) => ('frame' in run ? PICTURE : run.text)) as [string, string];
  if (isSpace(b) || CLOSING.test(after) || OPENING.test(before)) return false;
  return isSpace(a) || SINGLE.test(before) || SINGLE.test(after);
}

const isSpace = (run: Run): boolean => 'text' in run && run.text === ' ';

/** What the reader sees as one letter stays together, though it may be written with several characters. */
export function lettersOf(text: string): string[] {
  return segmenter ? Array.from(segmenter.segment(text), (part) => part.segment) : [...text];
}

function split(run: Run): Run[] {
  return 'frame' in run ? [run] : lettersOf(run.text).map((text) => ({ text, style: run.style }));
}

/** Puts letters of one look together again, without the spaces at the end of the line. */
function join(letters: readonly Run[]): Run[] {
  const end = letters.findLastIndex((letter) => !isSpace(letter)) + 1;
  const row: Run[] = [];
  for (const letter of letters.slice(0, end)) {
    const last = row.at(-1);
    if (last && 'text' in last && 'text' in letter && last.style === letter.style) {
      row[row.length - 1] = { text: last.text + letter.text, style: last.style };
    } else row.push(letter);
  }
  return row;
}
