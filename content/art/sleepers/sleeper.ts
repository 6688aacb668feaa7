import { LINE, mirror, place } from '../draw';
import { outlined } from '../outline';
import { body, rise, type Stance } from './body';
import type { Mood } from './face';
import { head } from './head';
import { looks, type SleeperName } from './looks';

type Direction = 'down' | 'up' | 'left' | 'right';

interface SleeperOptions {
  facing?: Direction;
  /** 0 stands, 1 and 2 are the two poses of walking. */
  step?: 0 | 1 | 2;
  mood?: Mood;
  armsUp?: boolean;
  line?: number;
}

const VIEWS = { down: 'front', up: 'back', left: 'side', right: 'side' } as const;
const STRIDES = [0, 1, -1] as const;

/** A sleeper on foot, about 112 high, its foot at the origin. */
export function sleeper(name: SleeperName, options: SleeperOptions = {}): string {
  const { facing = 'down', step = 0, mood = 'awake', armsUp = false, line = LINE } = options;
  const stance: Stance = { look: looks[name], view: VIEWS[facing], stride: STRIDES[step], armsUp, line };
  const { look, view } = stance;
  const figure = body(stance) + place(0, rise(stance), head(look, { view, mood, line }));
  return outlined(facing === 'left' ? mirror(figure) : figure);
}
