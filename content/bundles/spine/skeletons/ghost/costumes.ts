import { bothSides, fill, groundShadow, inkedFill, mirror, place, stroke } from '../../../../art/draw';
import type { Spot } from '../../../../art/extras';
import * as boss from '../../../../art/ghosts/boss';
import { claw } from '../../../../art/ghosts/claw';
import { eyes, mouth, shutEyes, wail } from '../../../../art/ghosts/face';
import { body, FLOAT } from '../../../../art/ghosts/ghost';
import { hats } from '../../../../art/ghosts/hats';
import { type GhostKind, ghostKinds } from '../../../../art/ghosts/kinds';
import { colours } from '../../../../art/palette';
import { ellipse } from '../../../../art/paths';
import { type Costume, costumesOf, edged } from '../../../../kit/skeleton/puppet';
import { cutHem } from './hem';

const LORD_FACE = 1.5;
const TEAR = 'M0,-10C3,-4 7,-1 7,3A7,7 0 0 1 -7,3C-7,-1 -3,-4 0,-10Z';

// biome-ignore format: a line from left to right.
const SEAM: Spot[] = [[-48, -32], [-36, -26], [-12, -18], [11, -18], [36, -26], [48, -31]];
// biome-ignore format: a line from left to right.
const LORD_SEAM: Spot[] = [[-75, -32], [-56, -24], [-18, -16], [18, -16], [56, -24], [75, -32]];

export const commonParts: Costume['parts'] = {
  ...faces(1),
  shadow: { drawing: groundShadow(44, 13, 0.45) },
  tear: { drawing: inkedFill(TEAR, colours.energyGain) + fill(ellipse(-2, 2, 1.6, 2.4), '#fff') },
  swish: {
    drawing: stroke('M6,-58Q-46,-34 -38,26', '#fff', 5, 0.9) + stroke('M-18,-58Q-54,-36 -53,2', '#fff', 3.5, 0.7),
  },
  roar: {
    drawing: bothSides(
      stroke('M84,-40Q100,0 84,40', '#fff', 5, 0.9) + stroke('M102,-30Q113,0 102,30', '#fff', 3.5, 0.7),
    ),
  },
};

export const costumes = { ...costumesOf(ghostKinds, costume), lord: lord() };

function costume(kind: GhostKind): Costume {
  const { parts, joints } = cutHem(body(kind), SEAM, 'normal');
  const { scale } = kind;
  return {
    parts: {
      ...parts,
      leftArm: edged(undefined, claw(kind.skin)),
      rightArm: edged(undefined, mirror(claw(kind.skin))),
      cloak: edged('cloak', ''),
      hat: edged('hat', hats[kind.hat]()),
    },
    joints,
    rest: { ground: { scale }, figure: { y: FLOAT, scale }, leftArm: { angle: -30 }, rightArm: { angle: 30 } },
  };
}

/** The nightmare lord moves as all ghosts do, on longer bones. */
function lord(): Costume {
  const { parts, joints } = cutHem(boss.horns() + boss.body(), LORD_SEAM, 'heavy');
  const arm = claw(boss.SKIN, boss.LINE);
  return {
    parts: {
      ...parts,
      ...faces(LORD_FACE),
      // It never shuts its mouth.
      grin: { drawing: place(0, 0, mouth(true), { scale: LORD_FACE }) },
      cloak: edged('cloak', boss.cloak(), 'heavy'),
      leftArm: edged(undefined, arm, 'heavy'),
      rightArm: edged(undefined, mirror(arm), 'heavy'),
      hat: edged('hat', boss.crown(), 'heavy'),
    },
    joints: {
      ...joints,
      body: [0, -76],
      leftArm: [-66, -84],
      rightArm: [66, -84],
      face: [-6, -112],
      eyes: [-6, -112],
      mouth: [-7, -79],
      leftTear: [-54, -112],
      rightTear: [42, -112],
      hat: [0, -154],
      swish: [-84, -90],
      roar: [0, -96],
    },
    rest: {
      ground: { scale: 1.8 },
      figure: { y: boss.FLOAT },
      leftArm: { angle: -38 },
      rightArm: { angle: 38 },
      roar: { scale: 1.35 },
    },
  };
}

function faces(scale: number): Costume['parts'] {
  const drawings = {
    eyes: eyes(false),
    ragingEyes: eyes(true),
    pressedEyes: shutEyes('pressed'),
    pleasedEyes: shutEyes('pleased'),
    grin: mouth(false),
    jaws: mouth(true),
    wail: wail(),
  };
  return Object.fromEntries(
    Object.entries(drawings).map(([name, drawing]) => [name, { drawing: place(0, 0, drawing, { scale }) }]),
  );
}
