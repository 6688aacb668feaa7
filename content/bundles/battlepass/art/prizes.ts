/*
 * Draws an opened gift box for the prize stage and two lines of words that tell what a prize is
 * good for.
 */
import { centred } from '../../../art/boxes';
import { bothSides, fill, inkedFill, place } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { roundRect, star } from '../../../art/paths';
import { text } from '../../../art/text';
import { toon } from '../../../art/toon';

/** A gift box with its flaps thrown open and light inside. */
function openBox(): string {
  const line = { line: 4, shadeEdge: 8, lightEdge: 6 };
  const prints = bothSides(
    place(74, -6, fill(star(15), tones.blue.light)) + place(98, 46, fill(star(10), tones.blue.light)),
  );
  // From -50 to 100 it overshoots the body, which runs from -42 to 90, so its inked ends fall
  // outside the box.
  const ribbon = inkedFill(roundRect(-24, -50, 48, 150, 0), tones.gold.base, 4);
  // The light opening comes first, so that the flaps and the body cover its edges.
  return outlined(
    inkedFill('M-130,-42L-100,-78H100L130,-42Z', tones.gold.light, 4) +
      bothSides(toon('M130,-42L100,-78L166,-110L208,-72Z', { ...tones.blue, base: tones.blue.light }, line)) +
      toon('M-130,-42H130V74Q130,90 114,90H-114Q-130,90 -130,74Z', tones.blue, { ...line, pattern: prints + ribbon }),
  );
}

const tip = (words: string) => centred(560, 64, text(0, 15, words, 40, { colour: colours.coinGain }));

export default later({
  openBox: centred(432, 240, openBox()),
  // By the id of the pet coins, and by the type of the vehicles.
  'images/type/102': tip('宠物币：让宠物升级吧！'),
  'images/type/2': tip('新载具：骑上它去宿舍！'),
});
