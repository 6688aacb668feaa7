/*
 * Lists the beds, blankets, cards and signs of the waiting rooms, all in a single `later` group. A
 * blanket is a picture apart from its bed, so one bed can be covered in different colours. The two
 * cards share a drawing and differ in their tones.
 */
import { centred } from '../../../art/boxes';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { blanket, duelBed, duelBlanket, lair, lairBlanket, pillowFight } from '../../../art/rooms/beds';
import { bedCard, freePlace, roomBoard } from '../../../art/rooms/signs';

/**
 * The friends' blankets and the lair's share this box, so one can take another's place without
 * being moved. The duel's blankets are larger and have a box of their own.
 */
const cover = (drawing: string) => centred(310, 260, drawing);

/** The rooms in which friends wait for each other. */
export default later({
  'rooms/board': roomBoard(),
  'rooms/card': bedCard({ base: '#fffaf0', shade: colours.cardRim, light: '#fff' }),
  'rooms/card/mine': bedCard({ base: '#ffe08a', shade: '#e0a04a', light: '#fff3c4' }),
  'rooms/plus': centred(100, 100, freePlace()),
  'rooms/blanket/me': cover(blanket('me')),
  'rooms/blanket/rose': cover(blanket('rose')),
  'rooms/blanket/mint': cover(blanket('mint')),
  'rooms/blanket/sun': cover(blanket('sun')),
  'rooms/blanket/plum': cover(blanket('plum')),
  'rooms/blanket/coral': cover(blanket('coral')),
  'rooms/lair': centred(350, 500, lair()),
  'rooms/lair/blanket': cover(lairBlanket()),
  'rooms/duel/bed': centred(390, 470, duelBed()),
  'rooms/duel/blue': centred(330, 280, duelBlanket(tones.blue)),
  'rooms/duel/red': centred(330, 280, duelBlanket(tones.red)),
  'rooms/duel/pillows': centred(216, 216, pillowFight()),
});
