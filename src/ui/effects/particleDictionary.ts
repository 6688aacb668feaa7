import type { ParticleData, Varied, VariedColor } from '../../engine/particles/ParticleData';

/** A property list as the common particle designers write it. Numbers may come as texts. */
export type ParticleDictionary = Readonly<Record<string, unknown>>;

const GRAVITY_EMITTER = 0;
const RADIUS_EMITTER = 1;
/** As a duration: for ever. As an end: the same as the start. */
const NO_END = -1;
/** The blend factor that leaves what lies below as bright as it was. */
const BLEND_ONE = 1;

/** The settings that a dictionary holds; none when its emitter is of an unknown kind. What it lacks counts as 0. */
export function readDictionary(dictionary: ParticleDictionary): Omit<ParticleData, 'pictures'> | undefined {
  const emitter = readEmitter();
  if (!emitter) return undefined;
  const max = number('maxParticles');
  const life = number('particleLifespan');
  return {
    emitter,
    max,
    rate: number('emissionRate') || (life > 0 ? max / life : 0),
    duration: number('duration') === NO_END ? undefined : number('duration'),
    life: varied('particleLifespan'),
    additive: number('blendFuncDestination') === BLEND_ONE,
    direction: varied('angle'),
    spreadX: number('sourcePositionVariancex'),
    spreadY: number('sourcePositionVariancey'),
    startSize: varied('startParticleSize'),
    endSize: end('finishParticleSize'),
    startSpin: clockwise('rotationStart'),
    endSpin: clockwise('rotationEnd'),
    startColor: color('startColor'),
    endColor: color('finishColor'),
  };

  function readEmitter(): ParticleData['emitter'] | undefined {
    const type = Number(dictionary.emitterType ?? GRAVITY_EMITTER);
    if (type === RADIUS_EMITTER) {
      const turnSpeed = varied('rotatePerSecond');
      return { kind: 'radius', startRadius: varied('maxRadius'), endRadius: end('minRadius'), turnSpeed };
    }
    if (type !== GRAVITY_EMITTER) return undefined;
    return {
      kind: 'gravity',
      speed: varied('speed'),
      gravityX: number('gravityx'),
      gravityY: number('gravityy'),
      radialPull: varied('radialAcceleration', 'radialAccelVariance'),
      tangentialPull: varied('tangentialAcceleration', 'tangentialAccelVariance'),
    };
  }

  function number(key: string): number {
    const value = Number(dictionary[key]);
    return Number.isFinite(value) ? value : 0;
  }

  function varied(key: string, varianceKey = `${key}Variance`, scale = 1): Varied {
    return [number(key) * scale, number(varianceKey) * scale];
  }

  function end(key: string): Varied | undefined {
    return number(key) === NO_END ? undefined : varied(key);
  }

  function clockwise(key: string): Varied {
    return [-number(key), number(`${key}Variance`)];
  }

  function color(key: string): VariedColor {
    const channel = (name: string): Varied => varied(key + name, `${key}Variance${name}`, 255);
    return [channel('Red'), channel('Green'), channel('Blue'), channel('Alpha')];
  }
}
