import { fill, LINE, mirror } from '../draw';
import { tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { blush, face, type Mood } from './face';
import { behindHead, headwear } from './headwear';
import type { Look } from './looks';

export type View = 'front' | 'side' | 'back';

const SKULL = 'M-34,-64C-35,-88 -19,-97 0,-97C19,-97 35,-88 34,-64C34,-44 19,-35 0,-35C-19,-35 -34,-44 -34,-64Z';

const HAIR: Record<View, string> = {
  front:
    'M-38,-56C-42,-92 -24,-104 0,-104C24,-104 42,-92 38,-56C35,-58 33,-64 31,-71C24,-69 15,-71 9,-77' +
    'C4,-72 -9,-69 -18,-72C-20,-71 -25,-70 -30,-72C-32,-65 -34,-59 -38,-56Z',
  side:
    'M-38,-44C-44,-90 -26,-104 0,-104C24,-104 40,-92 37,-64C33,-66 31,-70 30,-74C22,-70 10,-70 2,-76' +
    'C-2,-70 -8,-68 -13,-69C-12,-62 -14,-62 -18,-52C-24,-42 -33,-41 -38,-44Z',
  back:
    'M-38,-52C-42,-92 -24,-104 0,-104C24,-104 42,-92 38,-52C37,-42 30,-37 24,-36C18,-33 10,-37 4,-34' +
    'C-4,-38 -10,-33 -18,-36C-28,-37 -36,-42 -38,-52Z',
};

interface HeadOptions {
  /** From the side the sleeper looks to the right. */
  view?: View;
  mood?: Mood;
  line?: number;
}

/** A head where it sits on a standing body: the chin 35 above the foot. */
export function head(look: Look, { view = 'front', mood = 'awake', line = LINE }: HeadOptions = {}): string {
  const hat = headwear({ look, fromBehind: view === 'back', line });
  const features = face(mood, view === 'side');
  return behindHead(look, line) + bareHead(look, view, features, line) + (view === 'side' ? mirror(hat) : hat);
}

/** Skull and hair, with whatever is given for a face. */
export function bareHead(look: Look, view: View, features = '', line = LINE): string {
  return (
    (view === 'back' ? '' : frontOfHead(view === 'side', features, line)) +
    toon(HAIR[view], look.hair, { line, lightEdge: 6, shadeEdge: 0 })
  );
}

function frontOfHead(fromSide: boolean, features: string, line: number): string {
  const shadowOfHair = `<g transform="translate(0,5)">${fill(HAIR[fromSide ? 'side' : 'front'], '#e08a62', 0.45)}</g>`;
  const skull = toon(
    SKULL,
    { ...tones.skin, light: '#fff0dc' },
    { line, shadeEdge: 4, lightEdge: 3, over: blush(fromSide) + shadowOfHair },
  );
  const ear = toon(ellipse(-17, -55, 6, 7.5), tones.skin, { line: line * 0.8, shadeEdge: 2 });
  return skull + features + (fromSide ? ear : '');
}
