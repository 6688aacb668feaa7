/*
 * Names and sizes the pictures of the battle pass: the night road with its gifts and milestones,
 * and three signs for the tasks. Many drawings come from the shared road module and are only
 * framed here. The two views look them up by these keys, so a key has to change in both places.
 */
import { centred } from '../../../art/boxes';
import { fill, place } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import * as pass from '../../../art/pass/road';
import { roundRect } from '../../../art/paths';
import { gradient } from '../../../art/results/scenery';
import { sleeper } from '../../../art/sleepers/sleeper';
import { halo } from '../../../art/trinkets';
import { dozingMoon } from '../../../art/ui/dozingMoon';

/**
 * Box and shade share 160 by 188, so the shade fits the box when both lie on one spot. The ground
 * is one flat colour and can be stretched without a pattern showing.
 */
export default later({
  'road/sky': gradient([colours.night, '#1f1560', '#35248a', '#5a3aa8']),
  'road/dark': pass.road('#2a2158', colours.wallFront),
  'road/lit': pass.road(tones.gold.base, tones.gold.shade),
  'road/cobbles': centred(72, 72, pass.cobbles()),
  'road/milestone': centred(152, 152, pass.milestone(false)),
  'road/milestone/lit': centred(172, 172, pass.milestone(true)),
  'road/box': centred(160, 188, pass.giftBox(tones.blue, tones.pink)),
  'road/box/special': centred(160, 188, pass.giftBox(tones.gold, tones.red)),
  'road/box/shade': centred(160, 188, pass.giftShade()),
  'road/light': centred(290, 290, halo(tones.gold.light, 144)),
  'road/cloud': centred(244, 100, pass.giftCloud()),
  'road/bank': centred(720, 124, pass.cloudBank()),
  'road/ground': centred(8, 8, fill(roundRect(-4, -4, 8, 8, 0), pass.CLOUD_BANK.base)),
  'road/lantern': centred(96, 136, pass.lantern()),
  'road/stars': centred(60, 124, pass.stars()),
  'road/moon': centred(180, 200, dozingMoon()),
  'road/walker': centred(152, 194, place(0, 76, sleeper('me', { armsUp: true }))),
  'task/exp': centred(112, 112, pass.expStar()),
  'task/player': centred(112, 112, place(0, 40, sleeper('me'), { scale: 0.66 })),
  'task/crown': centred(148, 140, pass.crown()),
});
