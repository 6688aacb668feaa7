/*
 * Three looks whose outfits are built afresh, as SVG strings, each time they are asked for. Every
 * outfit sorts its drawings into slots, and the slot decides the depth: back goes under the body,
 * front over it, hat over the face. From behind, the back is painted over the body instead, so
 * tanks and sack are then seen whole. Outfits look to the left, which is why peaks, visors and
 * instruments lean that way.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect, star } from '../../paths';
import { solid, toneOf } from '../../toon';
import { ball, letter, MOON, sparkle, speck } from '../../trinkets';
import type { Look } from '../looks';
import { SKINS } from '../skin';

/** Three who bring their work to bed. */

/** Knows nothing but lullabies. */
export const guitarist: Look = {
  pyjamas: toneOf('#2fb7c9'),
  pattern: 'stripes',
  trim: '#ffffff',
  head: { cut: 'short', hair: toneOf('#4a4fb0') },
  face: { eyes: 'sleepy', iris: '#2fa8b8', brows: 'bold', mouth: 'smirk', marks: 'mole', sleep: 'snoring' },
  lying: 'sprawled',
  outfit() {
    const quiff =
      'M33,-88C34,-112 10,-122 -16,-123C-34,-124 -46,-128 -53,-135C-64,-112 -54,-88 -30,-83C-10,-80 10,-92 33,-88Z';
    const strands = stroke('M-48,-116C-38,-104 -10,-112 14,-106M-42,-99C-28,-92 -12,-100 4,-98', '#8f96ee', 2.6);
    const belly = 'M-16,0C-16,-15 -4,-15 2,-11C10,-21 32,-19 32,0C32,19 10,21 2,11C-4,15 -16,15 -16,0Z';
    // Painted from the bottom up, so the order matters. The pegs reach 10 up and down, and the
    // headstock over them only 7, so 3 of each peg sticks out. Sound hole and strings come last,
    // or the belly would cover them. All of it lies around the origin, so that the turn of 13
    // degrees further down lifts the neck on the left.
    const guitar =
      solid(belly, '#ff9a3c') +
      solid(roundRect(-52, -4, 50, 8, 2), '#85502a') +
      limb('M-62,-10V10M-55,-10V10', 2.4, '#ffe27a', 1.6) +
      solid(roundRect(-67, -7, 18, 14, 4), '#ff9a3c') +
      fill(ellipse(4, 0, 6.5) + roundRect(19, -7, 4, 14, 2), '#5b2f1e') +
      stroke('M-52,-1.5H20M-52,1.5H20', '#fff1d0', 0.9);
    const note = speck('M-1,4V-13L10,-8V-3L3,-6V6A5.5,4.6 0 1 1 -1,2Z', '#ffe27a');
    return {
      hat: solid(quiff, '#4a4fb0', strands),
      front: place(3, -20, guitar, { turn: 13 }),
      mote: piece(46, -48, note),
    };
  },
};

/** Without the helmet he would float out of bed. */
export const astronaut: Look = {
  pyjamas: toneOf('#eef1ff'),
  pattern: 'stars',
  trim: '#ff8a3c',
  head: { cut: 'parted', hair: toneOf('#5f3a2c') },
  skin: SKINS.brown,
  face: { eyes: 'large', iris: '#c0703a', brows: 'worried', mouth: 'pout' },
  lying: 'hiding',
  outfit() {
    const shell = ellipse(0, -72, 49, 45);
    // Joined to the shell in one path, where it has to be a hole, as the hat is painted over the
    // face. By SVG's default fill rule an inner outline cuts a hole only if it runs against the
    // outer one, so keep its direction.
    const visor =
      'M-3,-102C-26,-102 -41,-88 -41,-67C-41,-46 -26,-36 -3,-36C20,-36 35,-46 35,-67C35,-88 20,-102 -3,-102Z';
    const glass = stroke('M-33,-76Q-30,-90 -18,-94M-10,-96h3', '#fff', 4, 0.9);
    const ears = bothSides(solid(roundRect(44, -82, 12, 24, 5), '#ff8a3c'));
    // The nozzle comes first and its top, at -14, is tucked under the tank, which ends at -12. The
    // tank reaches x 45, well past a body 25 wide to each side, so it also shows from the front.
    const tanks =
      solid('M28,-14L24,-3H42L38,-14Z', '#7d7799') +
      solid(roundRect(18, -48, 27, 36, 9), '#ff8a3c', stroke('M18,-24H46', '#fff', 4));
    // The whole ring, then the ball over it, then the lower half of the ring once more: that makes
    // it pass behind the planet and in front of it.
    const planet =
      limb(ellipse(0, 0, 18, 5), 2.6, '#ffe27a', 1.6) +
      ball(0, 0, 10, '#ff8fb4') +
      limb('M-18,0A18,5 0 0 0 18,0', 2.6, '#ffe27a', 1.6);
    return {
      hat: ears + glass + solid(shell + visor, '#f6f4ff') + stroke(visor, '#ff8a3c', 2.4),
      dangle: piece(22, -112, limb('M0,0L7,-20', 2.6, '#cfcae2', 2) + ball(8, -24, 6, '#ff5a6a')),
      back: tanks,
      front:
        solid(roundRect(-15, -27, 22, 14, 4), '#4c8dff') +
        fill(ellipse(-9, -20, 2.6), '#ffe27a') +
        fill(ellipse(0, -20, 2.6), '#ff8fa0'),
      companion: piece(-60, -118, place(0, 0, planet, { turn: -20 })),
      mote: piece(48, -14, sparkle('#9af0ff')),
      fromBehind: { hat: ears + solid(shell, '#f6f4ff', stroke('M-52,-64H52', '#ff8a3c', 5)) },
    };
  },
};

/** Brings good dreams from door to door, all but one. */
export const postie: Look = {
  pyjamas: toneOf('#4a78e8'),
  pattern: 'dots',
  trim: '#ffd23f',
  head: { cut: 'bob', hair: toneOf('#a8562f') },
  skin: SKINS.rosy,
  face: { eyes: 'lashes', iris: '#4a9a5a', brows: 'soft', mouth: 'laugh', marks: 'freckles', sleep: 'smiling' },
  lying: 'hugging',
  outfit() {
    // Read from the finished look when the outfit is asked for, so the cap follows the pyjamas if
    // their colour changes.
    const uniform = postie.pyjamas.base;
    // Kept apart from peak and moon because the view from behind uses it without them.
    const crown =
      solid('M-34,-86L-44,-108C-30,-124 26,-120 43,-102L35,-84Z', uniform) +
      solid('M-36,-92Q0,-98 37,-90L37,-80Q0,-87 -36,-82Z', '#ffd23f');
    const cap =
      crown +
      solid('M-36,-84Q-10,-88 14,-83Q-10,-72 -54,-76Q-48,-82 -36,-84Z', '#2c3f94') +
      place(-10, -106, speck(MOON, '#fff3a8'));
    const wing = solid('M34,-92C36,-112 52,-122 68,-122Q68,-113 60,-110Q64,-103 54,-100Q54,-91 34,-92Z', '#ffffff');
    const sack = 'M14,-52C30,-62 56,-66 70,-56C82,-34 80,-8 62,-5H26C10,-8 8,-34 14,-52Z';
    // Painted before the sack, which hides their lower parts and so seems to hold them.
    const mail = place(50, -68, letter(), { turn: -24 }) + place(68, -64, letter('#4fb3ff'), { turn: 34 });
    return {
      hat: wing + cap,
      back:
        mail +
        solid(sack, '#d9a05c', stroke('M14,-44Q46,-40 76,-48', colours.ink, 2, 0.5)) +
        place(52, -25, speck(star(10), '#fff3a8')),
      front: limb('M16,-37L-17,-14', 4.5, '#b9763f', 1.8),
      held: place(-8, -10, letter(), { turn: -18 }),
      fromBehind: { hat: wing + crown },
    };
  },
};
