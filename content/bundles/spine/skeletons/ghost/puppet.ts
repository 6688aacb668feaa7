import type { Puppet } from '../../../../kit/skeleton/puppet';
import { extraJoints, slotsBehind, slotsInFront } from '../pieces/extras';
import { animations } from './animations';
import { commonParts, costumes } from './costumes';
import { TATTERS } from './hem';

/** A ghost that looks to the left, the point on the ground under it at the origin. */
export const ghost = {
  bundle: 'spine',
  folder: 'ghost',
  reach: 80,
  mix: 0.1,
  joints: {
    ground: { at: [0, 0] },
    figure: { at: [0, 0] },
    body: { parent: 'figure', at: [0, -56] },
    // Each costume says where its hem is cut.
    ...Object.fromEntries(TATTERS.map((name) => [name, { parent: 'body', at: [0, 0] as const }])),
    cloak: { parent: 'body', at: [0, -120] },
    writing: { parent: 'body', at: [0, 0] },
    leftArm: { parent: 'body', at: [-40, -62] },
    rightArm: { parent: 'body', at: [40, -62] },
    face: { parent: 'body', at: [-5, -78] },
    eyes: { parent: 'face', at: [-5, -78] },
    mouth: { parent: 'face', at: [-6, -54] },
    leftTear: { parent: 'eyes', at: [-37, -78] },
    rightTear: { parent: 'eyes', at: [27, -78] },
    hat: { parent: 'body', at: [0, -114] },
    ...extraJoints('body'),
    swish: { parent: 'figure', at: [-58, -66] },
    roar: { parent: 'figure', at: [0, -76] },
  },
  slots: [
    { name: 'shadow', bone: 'ground', picture: 'shadow' },
    ...slotsBehind,
    { name: 'cloak', bone: 'cloak', picture: 'cloak' },
    { name: 'leftArm', bone: 'leftArm', picture: 'leftArm' },
    { name: 'rightArm', bone: 'rightArm', picture: 'rightArm' },
    ...TATTERS.map((name) => ({ name, bone: name, picture: name })),
    { name: 'body', bone: 'body', picture: 'body' },
    { name: 'writing', bone: 'writing', picture: 'writing' },
    { name: 'eyes', bone: 'eyes', picture: 'eyes' },
    { name: 'mouth', bone: 'mouth', picture: 'grin' },
    { name: 'overFace', bone: 'face', picture: 'overFace' },
    { name: 'hat', bone: 'hat', picture: 'hat' },
    { name: 'dangle', bone: 'dangle', picture: 'dangle' },
    { name: 'leftArmInFront', bone: 'leftArm' },
    { name: 'rightArmInFront', bone: 'rightArm' },
    ...slotsInFront,
    { name: 'leftTear', bone: 'leftTear' },
    { name: 'rightTear', bone: 'rightTear' },
    { name: 'swish', bone: 'swish' },
    { name: 'roar', bone: 'roar' },
  ],
  parts: commonParts,
  costumes,
  animations,
} satisfies Puppet;
