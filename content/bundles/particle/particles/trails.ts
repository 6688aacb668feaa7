import type { ParticleData } from '../../../../src/engine/particles/ParticleData';
import { frame } from '../../../kit/nodes';

const mist = frame('particle', 'mist');
const twinkle = frame('particle', 'twinkle');
const mote = frame('particle', 'mote');

export default {
  /** Behind a soul on its flight of one second: pale blue mist that turns violet, with stars in it. */
  tuowei: {
    pictures: [mist, mist, mist, twinkle, mist, mist, mote, mist, mist, mist, mote],
    additive: true,
    trail: true,
    max: 110,
    rate: 150,
    duration: 1,
    life: [0.55, 0.18],
    emitter: { kind: 'gravity', speed: [26, 22], gravityY: 50 },
    direction: [0, 180],
    spreadX: 5,
    spreadY: 5,
    startSize: [84, 14],
    endSize: [34, 12],
    startSpin: [0, 180],
    endSpin: [0, 240],
    startColor: [80, 190, 255, 255],
    endColor: [[225, 30], 40, 255, 0],
  },
} satisfies Record<string, ParticleData>;
