import { covers } from '../../../../art/beds/bedding';
import { groundShadow, LINE, mirror, place } from '../../../../art/draw';
import { armFromSide, legFromFront, legFromSide, raisedArm, type Stance, torso } from '../../../../art/sleepers/body';
import { face } from '../../../../art/sleepers/face';
import { bareHead } from '../../../../art/sleepers/head';
import { behindHead, pompom, snugHeadwear } from '../../../../art/sleepers/headwear';
import { type Look, looks } from '../../../../art/sleepers/looks';
import { text } from '../../../../art/text';
import { type Costume, costumesOf, edged } from '../../../../kit/skeleton/puppet';

/** The scenes shrink a sleeper who lies down to this size. With the bed's foot for an origin, the blanket fits then. */
export const IN_BED = 0.8;

export const commonParts: Costume['parts'] = {
  shadow: { drawing: groundShadow(30, 9) },
  awake: { on: 'head', drawing: mirror(face('awake', true)) },
  blinking: { on: 'head', drawing: mirror(face('blinking', true)) },
  happy: { on: 'head', drawing: face('happy', false) },
  asleep: { on: 'head', drawing: face('asleep', false) },
  z: { drawing: text(0, 14, 'Z', 42, { colour: '#e9ddff', line: 8 }) },
};

export const costumes = costumesOf(looks, costume);

function costume(look: Look): Costume {
  const front: Stance = { look, view: 'front', stride: 0, armsUp: false, line: LINE };
  const side: Stance = { ...front, view: 'side' };
  const worn = { look, fromBehind: false, line: LINE };
  // Buns are hair, and stay when the hat comes off; a hood takes its ears along.
  const [buns, ears] = look.headwear === 'buns' ? [behindHead(look, LINE), ''] : ['', behindHead(look, LINE)];
  return {
    parts: {
      leg: edged('nearLeg', mirror(legFromSide(-7, 0, side))),
      legFromFront: edged('nearLeg', legFromFront(7, false, front)),
      arm: edged('nearArm', mirror(armFromSide(0, side))),
      leftArm: edged('leftArm', mirror(raisedArm(front))),
      rightArm: edged('rightArm', raisedArm(front)),
      body: edged('body', mirror(torso(side))),
      bodyFromFront: edged('body', torso(front)),
      head: edged('head', mirror(bareHead(look, 'side'))),
      headFromFront: edged('head', bareHead(look, 'front')),
      buns: edged('buns', buns),
      hat: edged('hat', ears + snugHeadwear(worn)),
      pompom: edged('pompom', pompom(worn)),
      blanket: { on: 'blanket', drawing: place(0, 0, covers(look), { scale: 1 / IN_BED }) },
    },
  };
}
