import { centred } from '../../../art/boxes';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { colours } from '../../../art/palette';
import { text } from '../../../art/text';

const DIGITS = '0123456789';

/** White, so that a label can give it any colour. A little wider than its step of 19: the ink lines of neighbours meet. */
const small = (character: string): Picture => centred(28, 38, text(0, 11, character, 30, { line: 5 }));

const dancing = (digit: string): Picture =>
  centred(91, 116, text(0, 38, digit, 100, { colour: colours.coinGain, line: 15 }));

const pictures: Record<string, Picture> = {};
// The game's boards know the small ones by either name.
for (const character of `${DIGITS}+-.:/`) {
  pictures[`effect/text/${character}`] = pictures[`text/${character}`] = small(character);
}
for (const unit of 'KMGBT') pictures[`effect/text/${unit}`] = centred(28, 38, text(0, 11, unit, 22, { line: 5 }));
const danceDigits = Object.fromEntries([...DIGITS].map((digit) => [`danceText/${digit}`, dancing(digit)]));

export default { ...pictures, ...later(danceDigits) } satisfies Pictures;
