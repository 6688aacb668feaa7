/*
 * Builds a sleeper's head as one string of SVG, where whatever comes later is painted over what
 * came before. The outfit's hair goes first, then skull and cut, then the face, and last the hat
 * with what hangs from it. From the side, skull and face are drawn looking right but outfits
 * looking left, so the outfit parts are mirrored here and the rest is not.
 */
import { fill, LINE, mirror, place, stroke } from '../draw';
import { inPlace } from '../extras';
import { tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { blush, face, type Mood } from './face';
import { HAIR } from './hair';
import type { Look } from './looks';

export type View = 'front' | 'side' | 'back';

const SKULL = 'M-34,-64C-35,-88 -19,-97 0,-97C19,-97 35,-88 34,-64C34,-44 19,-35 0,-35C-19,-35 -34,-44 -34,-64Z';

interface HeadOptions {
  /** From the side the sleeper looks to the right. */
  view?: View;
  mood?: Mood;
  line?: number;
}

/** A head where it sits on a standing body: the chin 35 above the foot. */
export function head(look: Look, { view = 'front', mood = 'awake', line = LINE }: HeadOptions = {}): string {
  const turned = (drawing: string): string => (view === 'side' ? mirror(drawing) : drawing);
  const features = face(mood, view === 'side', look.face);
  return turned(look.outfit(line).hair ?? '') + bareHead(look, view, line) + features + turned(headwear(look, line));
}

/** The hat, with what dangles from it. */
export function headwear(look: Look, line = LINE, view: View = 'front'): string {
  const { hat = '', dangle, fromBehind } = look.outfit(line);
  // The fallback applies only where no hat from behind is given: even an empty one replaces the
  // front hat. What dangles stays in either case.
  return (view === 'back' ? (fromBehind?.hat ?? hat) : hat) + inPlace(dangle);
}

/** Skull and hair, without a face. */
export function bareHead({ head, skin = tones.skin }: Look, view: View, line = LINE): string {
  const cheeks = view === 'back' ? '' : blush(view === 'side');
  // Such a head draws all of itself. Apart from the cheeks, neither view, skin nor line reaches
  // it.
  if (typeof head === 'function') return head(cheeks);
  const hair = HAIR[head.cut][view];
  // The hair's own outline, 5 lower and faint, falls on the skull as a shadow. The real hair is
  // painted later and covers all but its lower edge.
  const over = cheeks + place(0, 5, fill(hair, '#e08a62', 0.45));
  const skull = toon(SKULL, { light: '#fff0dc', ...skin }, { line, shadeEdge: 4, lightEdge: 3, over });
  const ear = toon(ellipse(-17, -55, 6, 7.5), skin, { line: line * 0.8, shadeEdge: 2 });
  const strands =
    view === 'back' ? stroke('M-19,-86Q-25,-66 -19,-50M0,-90V-52M19,-86Q25,-66 19,-50', '#1b1730', 2, 0.22) : '';
  return (
    skull + (view === 'side' ? ear : '') + toon(hair, head.hair, { line, lightEdge: 6, shadeEdge: 0, over: strands })
  );
}
