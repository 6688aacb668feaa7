import { mirror, place } from '../draw';
import { amidExtras, inPlace, type Spot } from '../extras';
import { claw } from './claw';
import { faceAt } from './face';
import { type GhostKind, type GhostName, ghostKinds } from './kinds';

/** Smashing, the second claw is missing: it lies over the door, apart from the ghost behind it. Peeking shows none. */
type GhostPose = 'idle' | 'attack' | 'smash' | 'peek';

/** A ghost floats this high above its shadow. */
export const FLOAT = 16;
/** From the shoulder to the middle of the hand. */
const ARM = 46;

/** A dream-eater, the point on the ground under it at the origin. */
export function ghost(name: GhostName, pose: GhostPose = 'idle'): string {
  const kind = ghostKinds[name];
  const { body, tatters = [], cloak = '', overFace = '', hat, dangle, writing } = kind;
  const { face, shoulder, spread } = measures(kind);
  const features = place(face.x, face.y, faceAt(0, pose !== 'idle'), { scale: face.scale });
  const figure = tatters.map(inPlace).join('') + body + inPlace(writing) + features + overFace + hat + inPlace(dangle);
  const [x, y] = shoulder;
  const left = (turn: number, lift = 0) => place(-x, y - lift, arm(kind, 'left', turn), { turn });
  const right = (turn: number, lift = 0) => place(x, y - lift, arm(kind, 'right', turn), { turn: -turn });
  const drawings = {
    idle: left(spread) + right(spread) + figure,
    attack: figure + left(152, 8) + right(140, 8),
    smash: figure + left(152, 8),
    peek: figure,
  };
  return place(0, -FLOAT, amidExtras(kind, cloak + drawings[pose]));
}

/** Where a kind has its face and arms: as most do, unless it says otherwise. */
export function measures({ face, shoulder, arms }: GhostKind) {
  return {
    face: { x: -5, y: -78, scale: 1, ...face },
    shoulder: shoulder ?? ([40, -62] as Spot),
    spread: arms?.spread ?? 30,
  };
}

/** It hangs from the origin. What it holds stands upright once the arm is lifted by so many degrees. */
export function arm(kind: GhostKind, side: 'left' | 'right', lifted = measures(kind).spread): string {
  const { drawing = claw(kind.skin), scale = 1 } = kind.arms ?? {};
  const held = place(0, ARM * scale, kind.held?.[side] ?? '', { turn: side === 'left' ? -lifted : lifted });
  return held + place(0, 0, side === 'left' ? drawing : mirror(drawing), { scale });
}
