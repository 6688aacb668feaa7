/*
 * Draws icons, small marks and dots, each centred in a box of fixed size. Icons share the square
 * of `SIZE`, while marks and dots have boxes of their own. The drawings come from `icon` by name,
 * from the menu's entries, or from things and marks that `place` enlarges first.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { icon } from '../../../art/icon';
import { gift, phone, stall, swap, trophy } from '../../../art/menu/entries';
import type { Picture, Pictures } from '../../../art/Picture';
import { coin } from '../../../art/things/coin';
import { energy } from '../../../art/things/energy';
import {
  burstMark,
  countDot,
  lockMark,
  plusMark,
  redDot,
  tickMark,
  upgradeMark,
  videoMark,
} from '../../../art/ui/marks';

/** All icons are of one size, so that one can take another's place. */
const SIZE = 80;

/**
 * The parameter's type is read from `icon` itself, so the names accepted here follow that function
 * without a second list to keep up.
 */
function pictureOf(name: Parameters<typeof icon>[0]): Picture {
  return centred(SIZE, SIZE, icon(name));
}

/**
 * A key is the path and need not equal the drawing's name: `icon/mirror-ball` draws `mirrorBall`.
 * `videoMark` serves twice, enlarged 1.8 times as `icon/video` and at its own scale as
 * `mark/video`, so a change to it shows in both.
 */
export default {
  'icon/coin': centred(SIZE, SIZE, place(0, 0, coin(), { scale: 1.7 })),
  'icon/energy': centred(SIZE, SIZE, place(0, 0, energy(), { scale: 1.55 })),
  'icon/key': pictureOf('key'),
  'icon/ticket': pictureOf('ticket'),
  'icon/video': centred(SIZE, SIZE, place(0, 0, videoMark(), { scale: 1.8 })),
  'icon/gem': pictureOf('gem'),

  'icon/gear': pictureOf('gear'),
  'icon/shirt': pictureOf('shirt'),
  'icon/rosette': pictureOf('rosette'),
  'icon/house': pictureOf('house'),
  'icon/party': pictureOf('party'),
  'icon/fire': pictureOf('fire'),
  'icon/hearts': pictureOf('hearts'),
  'icon/globe': pictureOf('globe'),
  'icon/mirror-ball': pictureOf('mirrorBall'),
  'icon/crystal-ball': pictureOf('crystalBall'),
  'icon/teddy': pictureOf('teddy'),
  'icon/stall': centred(SIZE, SIZE, stall()),
  'icon/gift': centred(SIZE, SIZE, gift()),
  'icon/trophy': centred(SIZE, SIZE, trophy()),
  'icon/phone': centred(SIZE, SIZE, phone()),
  'icon/swap': centred(SIZE, SIZE, swap()),

  'icon/hammer': pictureOf('hammer'),
  'icon/tools': pictureOf('tools'),
  'icon/snowflake': pictureOf('snowflake'),
  'icon/speech': pictureOf('speech'),
  'icon/clock': pictureOf('clock'),
  'icon/stopwatch': pictureOf('stopwatch'),
  'icon/warning': pictureOf('warning'),
  'icon/shield': pictureOf('shield'),
  'icon/swords': pictureOf('swords'),
  'icon/target': pictureOf('target'),
  'icon/plaster': pictureOf('plaster'),

  'mark/video': centred(46, 36, videoMark()),
  'mark/lock': centred(48, 64, lockMark()),
  'mark/plus': centred(38, 38, plusMark()),
  'mark/upgrade': centred(48, 48, upgradeMark()),
  'mark/tick': centred(52, 48, tickMark()),
  'mark/burst': centred(100, 100, burstMark()),
  dot: centred(32, 32, redDot()),
  'dot/count': centred(38, 38, countDot()),
} satisfies Pictures;
