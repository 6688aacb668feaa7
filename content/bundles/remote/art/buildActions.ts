import { bed } from '../../../art/beds/bed';
import { CARRIAGES, cannon, cannonParts, carriage, PIVOT } from '../../../art/buildings/cannon';
import { fatPig } from '../../../art/buildings/moneyBoxes';
import { soda } from '../../../art/buildings/vendingMachines';
import { bothSides, fill, groundShadow, inkedFill, limb, place } from '../../../art/draw';
import { zzz } from '../../../art/effects/zzz';
import { icon } from '../../../art/icon';
import { outlined } from '../../../art/outline';
import { later, type Picture } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { ellipse, star } from '../../../art/paths';
import { coin } from '../../../art/things/coin';
import { energy } from '../../../art/things/energy';
import { toon } from '../../../art/toon';

/** Each action in its most telling moment. They are drawn at the size of the game, and shown twice as large. */
const SCALE = 2;
const SIDE = 390;
const FOOT = 40;

const posing = (...drawings: string[]): Picture => ({
  svg: place(SIDE / 2, SIDE - FOOT, drawings.join(''), { scale: SCALE }),
  width: SIDE,
  height: SIDE,
});

const SHADOW = groundShadow(46, 11, 0.3);

/** Off their mats, they stand on the ground. */
const vendingMachine = (): string => place(0, 9, outlined(soda()));
const piggyBank = (): string => place(0, 9, outlined(fatPig()));

const sparkle = (x: number, y: number, radius: number, colour: string = tones.gold.light): string =>
  place(x, y, inkedFill(star(radius, { points: 4, waist: 0.42 }), colour, 2));

const swoosh = (path: string): string => limb(path, 3, '#fff', 1.8);

const note = (x: number, y: number, turn: number, colour: string): string =>
  place(x, y, outlined(fill(`${ellipse(0, 0, 6, 5)}`, colour) + fill('M3,0V-22L16,-17V-10L6,-14V0Z', colour)), {
    turn,
  });

function floatingBed(): string[] {
  const feathers = 'M40,-62Q50,-104 88,-104Q90,-90 80,-84Q84,-72 70,-68Q70,-54 54,-54Q44,-52 40,-62Z';
  const cloud =
    'M-44,0Q-66,0 -62,-16Q-58,-28 -44,-25Q-36,-38 -20,-29Q0,-38 18,-28Q36,-37 44,-24Q62,-26 62,-11Q60,0 44,0Z';
  const winged = bothSides(outlined(toon(feathers, tones.linen, { shadeEdge: 5 }))) + bed(4);
  return [
    place(6, -30, winged, { scale: 0.88, turn: -7 }),
    place(0, 0, outlined(toon(cloud, { base: '#fff', shade: '#cdd9ff' }))),
    sparkle(-72, -46, 9),
    sparkle(70, -146, 10),
  ];
}

function swayingCannon(): string[] {
  const { barrel, body } = cannonParts(1);
  const foot = carriage(CARRIAGES[0]);
  const turned = (turn: number): string => place(0, PIVOT, place(0, -PIVOT, barrel), { turn });
  return [
    place(0, 0, `${foot}<g opacity=".35">${turned(-38)}</g>${turned(32)}${body}`, { scale: 1.15 }),
    swoosh('M-26,-140Q0,-150 24,-143'),
    note(-66, -44, -14, tones.blue.light),
    note(62, -56, 12, tones.pink.light),
    sparkle(-62, -140, 9),
  ];
}

const dancingMachine = (): string[] => [
  SHADOW,
  fill('M-54,-138L-88,-10H-44Z', tones.blue.light, 0.45),
  fill('M-54,-138L88,-96V-40Z', tones.pink.light, 0.45),
  place(2, -7, vendingMachine(), { turn: 13, scale: 1.05 }),
  place(-54, -134, icon('mirrorBall', 50)),
  swoosh('M-52,-74Q-58,-56 -54,-38'),
  note(66, -26, 10, tones.gold.base),
  sparkle(66, -142, 10),
];

const flippingPig = (): string[] => [
  groundShadow(32, 8, 0.3),
  swoosh('M-52,-30Q-84,-78 -52,-128'),
  place(6, -88, place(0, 43, piggyBank()), { turn: 150, scale: 1.1 }),
  place(46, -24, coin(), { scale: 0.7, turn: 20 }),
  place(70, -50, coin(), { scale: 0.5, turn: -20 }),
  place(14, -12, coin(), { scale: 0.5 }),
  sparkle(66, -140, 10, colours.coinGain),
];

export default later({
  'buildActionIcon/201': posing(bed(4), place(42, -112, zzz(), { scale: 0.8 })),
  'buildActionIcon/202': posing(...floatingBed()),
  'buildActionIcon/301': posing(place(0, 0, cannon(1), { scale: 1.15 })),
  'buildActionIcon/302': posing(...swayingCannon()),
  'buildActionIcon/401': posing(SHADOW, place(0, 0, vendingMachine(), { scale: 1.15 }), place(58, -122, energy())),
  'buildActionIcon/402': posing(...dancingMachine()),
  'buildActionIcon/601': posing(SHADOW, place(0, 0, piggyBank(), { scale: 1.2 })),
  'buildActionIcon/602': posing(...flippingPig()),
});
