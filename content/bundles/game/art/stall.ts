/*
 * Lists the pieces of the shop's stall as separate pictures, from booth and awning to pedlar and
 * lantern, so that they can be layered and moved apart from each other. They share one `later`
 * group, since the stall needs them together.
 */
import { centred, standing } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { awning, booth, counterTop, crates, lantern, paws, pedlar, signboard, speech } from '../../../art/shop/stall';

export default later({
  'stall/booth': centred(660, 244, booth()),
  'stall/awning': centred(700, 116, awning()),
  'stall/sign': centred(304, 80, signboard()),
  'stall/counter': centred(700, 44, counterTop()),
  'stall/pedlar': centred(170, 190, place(0, 62, pedlar())),
  'stall/paws': centred(136, 32, paws()),
  'stall/lantern': centred(120, 224, lantern()),
  'stall/speech': centred(224, 88, speech()),
  'stall/crates': standing(570, 220, crates()),
});
