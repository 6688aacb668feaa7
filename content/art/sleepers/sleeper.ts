import { LINE, mirror, place } from '../draw';
import { amidExtras } from '../extras';
import { body, rise, type Stance } from './body';
import { face, type Mood } from './face';
import { bareHead, headwear } from './head';
import { looks, type SleeperName } from './looks';

interface SleeperOptions {
  facing?: 'down' | 'up' | 'left' | 'right';
  /** 0 stands, 1 and 2 are the two poses of walking. */
  step?: 0 | 1 | 2;
  mood?: Mood;
  armsUp?: boolean;
  line?: number;
}

const STRIDES = [0, 1, -1] as const;
const VIEWS = { down: 'front', up: 'back', left: 'side', right: 'side' } as const;

/** A sleeper on foot, about 112 high without the hat, its foot at the origin. */
export function sleeper(name: SleeperName, options: SleeperOptions = {}): string {
  const { facing = 'down', step = 0, mood = 'awake', armsUp = false, line = LINE } = options;
  const look = looks[name];
  const view = VIEWS[facing];
  const stance: Stance = { look, view, stride: STRIDES[step], armsUp, line };
  const outfit = look.outfit(line);
  if (view === 'back') return mirror(amidExtras(outfit, fromBehind(stance)));
  const { back = '', hair = '', front = '' } = outfit;
  // From the side a body is drawn looking to the right, and an outfit to the left.
  const leftwards = (drawing: string): string => (view === 'side' ? mirror(drawing) : drawing);
  const head = leftwards(bareHead(look, view, line) + face(mood, view === 'side', look.face)) + headwear(look, line);
  const figure = place(0, rise(stance), back + hair) + leftwards(body(stance)) + place(0, rise(stance), front + head);
  const whole = amidExtras(outfit, figure);
  return facing === 'right' ? mirror(whole) : whole;
}

/** Drawn as if it were seen through from the front, so it has to be mirrored. */
function fromBehind(stance: Stance): string {
  const { look, line } = stance;
  const { back = '', hair = '', fromBehind } = look.outfit(line);
  const head = bareHead(look, 'back', line) + hair + headwear(look, line, 'back');
  return body(stance) + place(0, rise(stance), (fromBehind?.clothes ?? '') + back + head);
}
