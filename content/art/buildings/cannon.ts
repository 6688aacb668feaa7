import { fill, groundShadow, inkedFill, place } from '../draw';
import { outlined } from '../outline';
import type { Tone } from '../palette';
import { ellipse, star } from '../paths';
import { toon } from '../toon';
import { type BarrelKind, barrel } from './barrel';
import { pedestal } from './pedestal';

type CannonLevel = 1 | 2 | 3;

/** The barrel turns around this point over the cannon's foot. */
const PIVOT = -46;

const SHADOW = groundShadow(46, 13, 0.35);

interface CannonKind extends BarrelKind {
  readonly pedestal: 'basic' | 'tech' | 'dark';
  readonly dome: Tone;
}

const KINDS: Record<CannonLevel, CannonKind> = {
  1: {
    pedestal: 'basic',
    dome: { base: '#5b8cff', shade: '#3560c4', light: '#a3c3ff' },
    metal: { base: '#6a6f9e', shade: '#464a78', light: '#b0b6e2' },
    ring: '#ffb03a',
    shape: 'plain',
  },
  2: {
    pedestal: 'tech',
    dome: { base: '#ff8a4a', shade: '#c9561f', light: '#ffc093' },
    metal: { base: '#5d6190', shade: '#3c4070', light: '#a8aee0' },
    ring: '#ffd23f',
    shape: 'ringed',
  },
  3: {
    pedestal: 'dark',
    dome: { base: '#a56bff', shade: '#7037c8', light: '#d4b6ff' },
    metal: { base: '#ffc93a', shade: '#d28a17', light: '#fff2a6' },
    ring: '#ff5a8a',
    shape: 'double',
  },
};

/** A whole cannon aiming up, the middle of its foot at the origin. */
export function cannon(level: CannonLevel): string {
  const kind = KINDS[level];
  return SHADOW + outlined(pedestal(kind.pedestal) + raised(kind) + dome(kind));
}

/** The same in three parts, from the back to the front: the barrel turns between the two others. */
export function cannonParts(level: CannonLevel): { foot: string; barrel: string; dome: string } {
  const kind = KINDS[level];
  return {
    foot: SHADOW + outlined(pedestal(kind.pedestal)),
    barrel: outlined(raised(kind)),
    dome: outlined(dome(kind)),
  };
}

function raised(kind: CannonKind): string {
  return place(0, PIVOT, barrel(kind));
}

function dome({ dome, ring }: CannonKind): string {
  const path = 'M-29,-36C-29,-58 -16,-68 0,-68C16,-68 29,-58 29,-36C29,-26 16,-20 0,-20C-16,-20 -29,-26 -29,-36Z';
  return (
    toon(path, dome, { shadeEdge: 7, lightEdge: 5 }) +
    place(0, -38, inkedFill(star(9), ring, 2.4)) +
    place(-13, -56, fill(ellipse(0, 0, 7, 4), '#fff', 0.6), { turn: -34 })
  );
}
