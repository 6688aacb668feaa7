/*
 * Lists the scenes that illustrate the game's offers, such as a broken door, a crate in flight or
 * a frozen ghost. Each call of `later` holds the scenes of one group, and the sky and its crate
 * stay together because they form one scene.
 */
import { centred, standing } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { later, type Pictures } from '../../../art/Picture';
import { crateInFlight } from '../../../art/things/crate';
import { diggingFog } from '../../../art/ui/cellScenes';
import { doorThatDances, frozenGhost } from '../../../art/ui/danceOffers';
import { brokenDoor, skyOverRoofs } from '../../../art/ui/offerScenes';

export default {
  ...later({ 'offer/fixDoor': brokenDoor() }),
  ...later({
    'offer/sky': skyOverRoofs(),
    'offer/crate': standing(208, 284, place(0, 0, crateInFlight(), { scale: 1.4 })),
  }),
  ...later({ 'offer/expand': diggingFog() }),
  ...later({ 'offer/freeze': centred(240, 240, frozenGhost()), 'offer/encore': centred(240, 240, doorThatDances()) }),
} satisfies Pictures;
