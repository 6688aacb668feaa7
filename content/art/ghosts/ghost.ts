import { bothSides, fill, mirror, place, stroke } from '../draw';
import { linearGradient } from '../gradients';
import { outlined } from '../outline';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { claw } from './claw';
import { faceAt } from './face';
import { hats } from './hats';
import { type GhostKind, type GhostName, ghostKinds } from './kinds';

/** Smashing, the second claw is missing: it lies over the door, apart from the ghost behind it. Peeking shows none. */
type GhostPose = 'idle' | 'attack' | 'smash' | 'peek';

/** A ghost floats this high above its shadow. */
export const FLOAT = 16;

const BODY =
  'M-44,-64C-46,-108 -24,-124 0,-124C24,-124 46,-108 44,-64C44,-44 48,-30 52,-16C44,-14 40,-20 36,-26C33,-14 28,-6 20,-4' +
  'C18,-10 15,-16 11,-18C8,-8 2,0 -6,3C-8,-4 -9,-12 -12,-18C-18,-10 -24,-6 -32,-6C-32,-14 -33,-20 -36,-26' +
  'C-41,-20 -46,-14 -53,-15C-48,-30 -44,-44 -44,-64Z';

/** A dream-eater, the point on the ground under it at the origin. */
export function ghost(name: GhostName, pose: GhostPose = 'idle'): string {
  const kind: GhostKind = ghostKinds[name];
  const raging = pose !== 'idle';
  const figure = body(kind) + faceAt(-78, raging) + hats[kind.hat]();
  const hanging = bothSides(place(40, -62, mirror(claw(kind.skin)), { turn: -30 }));
  const raised = place(-38, -70, claw(kind.skin), { turn: 152 });
  const drawings = {
    idle: hanging + figure,
    attack: figure + raised + place(38, -70, mirror(claw(kind.skin)), { turn: -140 }),
    smash: figure + raised,
    peek: figure,
  };
  return place(0, -FLOAT, outlined(drawings[pose]), { scale: kind.scale });
}

export function body({ skin, stitch }: GhostKind): string {
  const fading = linearGradient('hem', [
    [0.3, '#4a1fb0', 0],
    [1, '#3a1490', 0.5],
  ]);
  const shine = place(-18, -104, fill(ellipse(0, 0, 12, 7), '#fff', 0.28), { turn: -24 });
  const belly = fill(ellipse(0, -30, 27, 24), skin.light, 0.28);
  return (
    toon(BODY, skin, { shadeEdge: 8, lightEdge: 6, pattern: shine + belly, over: fading + fill(BODY, 'url(#hem)') }) +
    stroke('M26,-40l12,-6M28,-34l13,-6M31,-50l4,20', stitch, 2.4, 0.7)
  );
}
