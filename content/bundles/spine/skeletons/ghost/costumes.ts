/*
 * Turns the description of each kind of ghost into a costume: drawings, the joints they turn
 * about, and how the bones rest. A kind with a seam has its hem cut out of the body's drawing,
 * while one without gets loose pieces hung under it; both ways yield the same five tatter parts.
 * Arms, cloak, hat and extras are added around that. The lord is put together by hand from its own
 * drawings but fills the same names, so the shared animations fit it too.
 */
import { bothSides, fill, groundShadow, inkedFill, mirror, place, stroke } from '../../../../art/draw';
import type { Spot } from '../../../../art/extras';
import * as boss from '../../../../art/ghosts/boss';
import { claw } from '../../../../art/ghosts/claw';
import { eyes, mouth, shutEyes, wail } from '../../../../art/ghosts/face';
import { arm, FLOAT, measures } from '../../../../art/ghosts/ghost';
import { type GhostKind, ghostKinds } from '../../../../art/ghosts/kinds';
import { colours } from '../../../../art/palette';
import { ellipse } from '../../../../art/paths';
import { DROP } from '../../../../art/trinkets';
import { type Costume, costumesOf, edged, reaching } from '../../../../kit/skeleton/puppet';
import { extraParts, extraSpots } from '../pieces/extras';
import { cutHem, hangTatters } from './hem';

/**
 * Enlarges the lord's face in the drawings themselves. The other kinds share one set of faces and
 * scale the bones `eyes` and `mouth` at rest instead.
 */
const LORD_FACE = 1.5;
/** How far cloaks reach from their joints, and arms with something in their hand. */
const WIDE = 132;

// biome-ignore format: a line from left to right.
const LORD_SEAM: Spot[] = [[-75, -32], [-56, -24], [-18, -16], [18, -16], [56, -24], [75, -32]];

/**
 * What looks the same on the ordinary kinds. The outer arcs of the roar bulge to about 107 from
 * the joint, beyond the puppet's reach of 80, hence the wide one.
 */
export const commonParts: Costume['parts'] = {
  ...faces(1),
  shadow: { drawing: groundShadow(44, 13, 0.45) },
  tear: { drawing: inkedFill(DROP, colours.energyGain) + fill(ellipse(-2, 2, 1.6, 2.4), '#fff') },
  swish: {
    drawing: stroke('M6,-58Q-46,-34 -38,26', '#fff', 5, 0.9) + stroke('M-18,-58Q-54,-36 -53,2', '#fff', 3.5, 0.7),
  },
  roar: {
    reach: WIDE,
    drawing: bothSides(
      stroke('M84,-40Q100,0 84,40', '#fff', 5, 0.9) + stroke('M102,-30Q113,0 102,30', '#fff', 3.5, 0.7),
    ),
  },
};

/**
 * lord() runs while the module loads, so the constants it reads have to stay above this line.
 */
export const costumes = { ...costumesOf(ghostKinds, costume), lord: lord() };

/**
 * Joints are points in the drawing, not offsets from the parent: `face` and `eyes` get the same
 * point although one hangs on the other. A face at (-5, -78) with scale 1 puts the mouth at (-6,
 * -54) and the tears at x = -37 and 27, which are the puppet's own defaults.
 */
function costume(kind: GhostKind): Costume {
  const { cloak = '', hat, overFace = '', held, writing } = kind;
  const { parts, joints } = kind.seam ? cutHem(kind.body, kind.seam, 'normal') : hangTatters(kind.body, kind.tatters);
  const { face, shoulder, spread } = measures(kind);
  const { x, y, scale } = face;
  return {
    parts: {
      ...parts,
      leftArm: { ...edged(undefined, arm(kind, 'left')), reach: held?.left ? WIDE : undefined },
      rightArm: { ...edged(undefined, arm(kind, 'right')), reach: held?.right ? WIDE : undefined },
      cloak: reaching(WIDE, edged('cloak', cloak)),
      writing: { drawing: writing?.drawing ?? '' },
      overFace: { on: 'face', drawing: overFace },
      hat: edged('hat', hat),
      ...extraParts(kind),
    },
    joints: {
      ...joints,
      ...extraSpots(kind),
      ...(writing && { writing: writing.at }),
      leftArm: [-shoulder[0], shoulder[1]],
      rightArm: shoulder,
      face: [x, y],
      eyes: [x, y],
      mouth: [x - 1, y + 24 * scale],
      leftTear: [x - 32, y],
      rightTear: [x + 32, y],
    },
    rest: {
      figure: { y: FLOAT },
      leftArm: { angle: -spread },
      rightArm: { angle: spread },
      eyes: { scale },
      mouth: { scale },
    },
  };
}

/** The nightmare lord moves as all ghosts do, on longer bones. */
function lord(): Costume {
  // The six points of the seam make five tatters, each hung midway between its two points: the
  // first at (-65.5, -28), the third at (0, -16).
  const { parts, joints } = cutHem(boss.horns() + boss.body(), LORD_SEAM, 'heavy');
  const sleeve = claw(boss.SKIN, boss.LINE);
  return {
    parts: {
      ...parts,
      ...faces(LORD_FACE),
      // It never shuts its mouth.
      grin: { drawing: place(0, 0, mouth(true), { scale: LORD_FACE }) },
      cloak: reaching(WIDE, edged('cloak', boss.cloak(), 'heavy')),
      writing: { drawing: '' },
      overFace: { drawing: '' },
      ...extraParts({}),
      leftArm: edged(undefined, sleeve, 'heavy'),
      rightArm: edged(undefined, mirror(sleeve), 'heavy'),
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
