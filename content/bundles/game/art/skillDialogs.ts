/*
 * Draws the icons of the wave skills and two larger pictures for tips. The icons get their numbers
 * from their places in the list of cards.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { egg, insider } from '../../../art/menu/modes';
import { outlined } from '../../../art/outline';
import { later, type Pictures } from '../../../art/Picture';
import * as cards from '../../../art/skills/waveCards';

/** In the order of their groups. */
const WAVE_CARDS = [
  cards.redEnvelope,
  cards.yawn,
  cards.renovation,
  cards.woodenGhost,
  cards.glue,
  cards.fastClock,
  cards.grumpyCannon,
  cards.sweater,
];

/**
 * Counting starts at 1, so the red envelope is `icon_1` and the sweater `icon_8`. A card put in
 * between would shift the numbers after it.
 */
const waveCards = WAVE_CARDS.map((draw, i) => [`singleSkill/icon_${i + 1}`, centred(164, 164, outlined(draw()))]);

export default {
  ...later(Object.fromEntries(waveCards)),
  ...later({
    'tips/insider': centred(280, 260, place(0, 0, insider(), { scale: 1.5 })),
    'tips/egg': centred(280, 260, place(0, 0, egg(), { scale: 1.8 })),
  }),
} satisfies Pictures;
