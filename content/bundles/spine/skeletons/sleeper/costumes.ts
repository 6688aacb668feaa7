/*
 * Turns each look into a costume: the sleeper's parts drawn from the side, the front and the back,
 * under the names that the animations put into slots. What the outfit leaves out becomes an empty
 * drawing, so those names exist for every look. The look also decides where the extras hang and,
 * by how it lies, which set of animations it gets.
 */
import { covers } from '../../../../art/beds/bedding';
import { groundShadow, LINE, mirror, place } from '../../../../art/draw';
import {
  armFromSide,
  holdingArm,
  legFromFront,
  legFromSide,
  raisedArm,
  type Stance,
  torso,
} from '../../../../art/sleepers/body';
import { face, type Mood } from '../../../../art/sleepers/face';
import { bareHead } from '../../../../art/sleepers/head';
import { type Look, looks } from '../../../../art/sleepers/looks';
import { text } from '../../../../art/text';
import { type Costume, costumesOf, edged, reaching } from '../../../../kit/skeleton/puppet';
import { extraParts, extraSpots } from '../pieces/extras';
import { animations } from './animations';
import { BLANKET, IN_BED } from './asleep';

/** How far limbs reach from their joints, and heads, and what is carried. */
const SHORT = 32;
const FACE = 46;
const HIGH = 96;
const LONG = 132;

/**
 * The one letter serves the slots z1 to z3 of `asleep`, which start it half a second apart.
 */
export const commonParts: Costume['parts'] = {
  shadow: { drawing: groundShadow(30, 9) },
  z: { drawing: text(0, 14, 'Z', 42, { colour: '#e9ddff', line: 8 }) },
};

export const costumes = costumesOf(looks, costume);

/**
 * The view from behind borrows where it can: the body takes its outline from the front if the
 * clothes are the same, and the hat counts as the ordinary one if none is given for behind. The
 * blanket is placed at 24 * 0.8 = 19.2, which its bone, scaled by 1 / 0.8, brings back to 24.
 */
function costume(look: Look): Costume {
  const front: Stance = { look, view: 'front', stride: 0, armsUp: false, line: LINE };
  // Differs from `front` in the view alone, so a change to the stance there reaches both.
  const side: Stance = { ...front, view: 'side' };
  const outfit = look.outfit(LINE);
  // The outfit's `front` is renamed because that name already belongs to the stance.
  const { held, hair = '', hat = '', back = '', front: clothes = '', fromBehind } = outfit;
  // Faces from the side are mirrored, as are the head, torso, arm and leg in that view; all must
  // be turned alike to fit together.
  const features = (mood: Mood, view: 'front' | 'side') => {
    const drawing = face(mood, view === 'side', look.face);
    return reaching(FACE, { on: 'head', drawing: view === 'side' ? mirror(drawing) : drawing });
  };
  return {
    parts: {
      awake: features('awake', 'side'),
      blinking: features('blinking', 'side'),
      awakeFromFront: features('awake', 'front'),
      happy: features('happy', 'front'),
      asleep: features('asleep', 'front'),
      leg: reaching(SHORT, edged('nearLeg', mirror(legFromSide(-7, 0, side)))),
      legFromFront: reaching(SHORT, edged('nearLeg', legFromFront(7, false, front))),
      arm: reaching(SHORT, edged('nearArm', mirror(armFromSide(0, side)))),
      holdingArm: reaching(LONG, edged('holdingArm', holdingArm(side))),
      leftArm: { ...edged('leftArm', raisedArm('left', front)), reach: held ? LONG : undefined },
      rightArm: edged('rightArm', raisedArm('right', front)),
      back: reaching(LONG, edged('body', back)),
      body: edged('body', mirror(torso(side)) + clothes),
      bodyFromFront: edged('body', torso(front) + clothes),
      bodyFromBack: {
        ...edged('body', torso({ ...front, view: 'back' }) + (fromBehind?.clothes ?? '')),
        outlineOf: clothes === (fromBehind?.clothes ?? '') ? 'bodyFromFront' : undefined,
      },
      head: reaching(HIGH, edged('head', mirror(bareHead(look, 'side')))),
      headFromFront: reaching(HIGH, edged('head', bareHead(look, 'front'))),
      headFromBack: reaching(HIGH, { ...edged('head', bareHead(look, 'back')), outlineOf: 'headFromFront' }),
      hair: reaching(HIGH, edged('hair', hair)),
      hat: reaching(HIGH, edged('hat', hat)),
      hatFromBack: reaching(HIGH, {
        ...edged('hat', fromBehind?.hat ?? hat),
        like: fromBehind?.hat === undefined ? 'hat' : undefined,
      }),
      // The bone brings it to its size.
      blanket: { drawing: place(0, BLANKET * IN_BED, covers(look)) },
      ...extraParts(outfit),
    },
    joints: extraSpots(outfit),
    // The arm that holds something takes the place of the one that swings.
    rest: held ? { farArm: { scale: 0 } } : {},
    animations: animations[look.lying ?? 'tidy'],
  };
}
