/*
 * Lists the map marks that belong to single modes, in three groups for `later`: the camp signs,
 * the dance tile, and the bed sign with its tip.
 */
import { centred } from '../../../art/boxes';
import { bedSign, campFlag, campQuarter, campRing, danceTile, signTip } from '../../../art/map/modeMarks';
import { later, type Pictures } from '../../../art/Picture';

export default {
  ...later({
    'camp/flag': centred(80, 104, campFlag()),
    'camp/ring': centred(132, 132, campRing()),
    'camp/quarter': centred(152, 152, campQuarter()),
  }),
  ...later({ 'map/danceTile': centred(100, 100, danceTile()) }),
  ...later({ 'map/bedSign': centred(110, 110, bedSign()), 'map/signTip': centred(148, 56, signTip()) }),
} satisfies Pictures;
