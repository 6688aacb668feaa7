/*
 * Lists small things that many games need: the flying crate, the joystick, shots, glows and the
 * rings around heads. None goes through `later`, so all are plain entries of the table.
 */
import { centred, standing } from '../../../art/boxes';
import { glow } from '../../../art/effects/glow';
import { bullet, burst, flash } from '../../../art/effects/shots';
import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { crateInFlight } from '../../../art/things/crate';
import { joystickBase, joystickKnob } from '../../../art/things/joystick';
import { portraitRing } from '../../../art/ui/portrait';

/**
 * The rings have the same box of 88 by 88 as the framed heads, so a ring laid on a head at the
 * same place fits without scaling.
 */
export default {
  'crate/flying': standing(148, 212, crateInFlight()),
  joystick: centred(156, 156, joystickBase()),
  'joystick/knob': centred(76, 76, joystickKnob()),

  flash: centred(96, 116, flash()),
  bullet: centred(52, 152, bullet()),
  burst: centred(80, 80, burst(tones.gold.base, '#fff')),
  'glow/warm': centred(128, 128, glow('warm', 62)),
  'glow/cool': centred(128, 128, glow('cool', 62)),
  'glow/aura': centred(128, 128, glow('aura', 62)),

  'head/ring/green': centred(88, 88, portraitRing(tones.green.base)),
  'head/ring/red': centred(88, 88, portraitRing('#ff6a5a')),
  'head/ring/grey': centred(88, 88, portraitRing('#77739a')),
} satisfies Pictures;
