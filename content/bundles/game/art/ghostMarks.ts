import { centred } from '../../../art/boxes';
import { iceBlock, puff, vine } from '../../../art/effects/hauntings';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { type Tone, tones } from '../../../art/palette';
import { roundRect } from '../../../art/paths';
import { toon } from '../../../art/toon';
import { barFill } from '../../../art/ui/bar';

const levelTag = (tone: Tone): Picture =>
  centred(40, 34, toon(roundRect(-16, -13, 32, 26, 10), tone, { line: 4, shadeEdge: 5, lightEdge: 4 }));

/** Red for a foe, green for a ghost of the player's own camp. */
export default {
  'effect/hpBar1': barFill(tones.red.base),
  'effect/hpBar2': barFill(tones.green.base),
  'effect/levelTag1': levelTag(tones.red),
  'effect/levelTag2': levelTag(tones.green),
  'effect/yanwu': centred(164, 152, puff()),
  ...later({ 'effect/ice': centred(184, 208, iceBlock()), 'effect/vine': centred(180, 150, vine()) }),
} satisfies Pictures;
