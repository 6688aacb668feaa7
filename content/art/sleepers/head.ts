import { fill, LINE, mirror, place } from '../draw';
import { inPlace } from '../extras';
import { tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { blush, face, type Mood } from './face';
import type { Look } from './looks';

export type View = 'front' | 'side';

const SKULL = 'M-34,-64C-35,-88 -19,-97 0,-97C19,-97 35,-88 34,-64C34,-44 19,-35 0,-35C-19,-35 -34,-44 -34,-64Z';

const HAIR = {
  bob: {
    front:
      'M-38,-56C-42,-92 -24,-104 0,-104C24,-104 42,-92 38,-56C35,-58 33,-64 31,-71C24,-69 15,-71 9,-77' +
      'C4,-72 -9,-69 -18,-72C-20,-71 -25,-70 -30,-72C-32,-65 -34,-59 -38,-56Z',
    side:
      'M-38,-44C-44,-90 -26,-104 0,-104C24,-104 40,-92 37,-64C33,-66 31,-70 30,-74C22,-70 10,-70 2,-76' +
      'C-2,-70 -8,-68 -13,-69C-12,-62 -14,-62 -18,-52C-24,-42 -33,-41 -38,-44Z',
  },
  short: {
    front:
      'M-35,-60C-43,-92 -24,-104 0,-104C24,-104 43,-92 35,-60L30,-73L23,-78L17,-71L8,-80L0,-72L-8,-80L-17,-71L-23,-78L-30,-73Z',
    side:
      'M-31,-47C-47,-82 -28,-104 0,-104C24,-104 41,-92 38,-69L31,-78L25,-71L17,-80L9,-72L1,-79L-7,-70L-10,-60L-20,-60' +
      'C-22,-52 -26,-48 -31,-47Z',
  },
};

interface HeadOptions {
  /** From the side the sleeper looks to the right. */
  view?: View;
  mood?: Mood;
  line?: number;
}

/** A head where it sits on a standing body: the chin 35 above the foot. */
export function head(look: Look, { view = 'front', mood = 'awake', line = LINE }: HeadOptions = {}): string {
  const turned = (drawing: string): string => (view === 'side' ? mirror(drawing) : drawing);
  const features = face(mood, view === 'side');
  return turned(look.outfit(line).hair ?? '') + bareHead(look, view, line) + features + turned(headwear(look, line));
}

/** The hat, with what dangles from it. */
export function headwear(look: Look, line = LINE): string {
  const { hat = '', dangle } = look.outfit(line);
  return hat + inPlace(dangle);
}

/** Skull and hair, without a face. */
export function bareHead({ head }: Look, view: View, line = LINE): string {
  const cheeks = blush(view === 'side');
  if (typeof head === 'function') return head(cheeks);
  const hair = HAIR[head.cut][view];
  const over = cheeks + place(0, 5, fill(hair, '#e08a62', 0.45));
  const skull = toon(SKULL, { ...tones.skin, light: '#fff0dc' }, { line, shadeEdge: 4, lightEdge: 3, over });
  const ear = toon(ellipse(-17, -55, 6, 7.5), tones.skin, { line: line * 0.8, shadeEdge: 2 });
  return skull + (view === 'side' ? ear : '') + toon(hair, head.hair, { line, lightEdge: 6, shadeEdge: 0 });
}
