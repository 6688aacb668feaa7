import { door } from '../buildings/door';
import { fill, groundShadow, limb, place } from '../draw';
import { boss } from '../ghosts/boss';
import { ghost } from '../ghosts/ghost';
import { icon } from '../icon';
import { outlined } from '../outline';
import { tones } from '../palette';
import { roundRect, star } from '../paths';
import { pillowFight } from '../rooms/beds';
import { sleeper } from '../sleepers/sleeper';
import { toon } from '../toon';
import { sparkle } from './modes';

/** What each online room is about, in one small scene: at most 160 wide and 130 high, around the origin. */

/** Three backs against one door. */
export function coop(): string {
  return (
    place(0, 40, door(2), { scale: 0.86 }) +
    place(-46, 58, sleeper('rose', { facing: 'right', mood: 'scared', armsUp: true }), { scale: 0.72 }) +
    place(46, 58, sleeper('mint', { facing: 'left', mood: 'scared', armsUp: true }), { scale: 0.72 }) +
    place(0, 64, sleeper('me', { mood: 'happy', armsUp: true }), { scale: 0.72 })
  );
}

/** Far too large for anybody alone. */
export function lord(): string {
  return (
    place(0, 50, boss('attack'), { scale: 0.56 }) +
    place(-50, 62, sleeper('me', { facing: 'right', armsUp: true }), { scale: 0.5 }) +
    place(50, 62, sleeper('sun', { facing: 'left', armsUp: true }), { scale: 0.5 })
  );
}

/** One against all the others. */
export function hunt(): string {
  return (
    place(44, 62, ghost('gnawer', 'attack'), { scale: 0.78, turn: -4 }) +
    place(-30, 44, sleeper('coral', { facing: 'left', mood: 'scared' }), { scale: 0.52 }) +
    place(-60, 52, sleeper('plum', { facing: 'left', mood: 'scared', step: 1 }), { scale: 0.56 }) +
    place(-26, 64, sleeper('rose', { facing: 'left', mood: 'scared', armsUp: true, step: 2 }), { scale: 0.6 })
  );
}

export function duel(): string {
  return (
    place(0, -14, pillowFight(), { scale: 0.5 }) +
    place(-48, 60, sleeper('me', { facing: 'right', mood: 'happy', armsUp: true }), { scale: 0.82 }) +
    place(48, 60, sleeper('rose', { facing: 'left', mood: 'happy', armsUp: true }), { scale: 0.82 })
  );
}

/** The ghost is knocking a hole into the wall between two rooms, and one of the builders sleeps. */
export function building(): string {
  const line = 4.5;
  const brick = (x: number, y: number): string =>
    toon(roundRect(x - 30, y - 15, 60, 30, 6), { base: '#ff9d7a', shade: '#d0684e', light: '#ffc9b0' }, { line });
  const rows = [0, 1, 2].flatMap((row) =>
    Array.from({ length: 4 - row }, (_, i) => brick((i - (3 - row) / 2) * 60, 92 - row * 30)),
  );
  const helmet =
    toon('M-34,-118C-34,-152 34,-152 34,-118Z', tones.gold, { line: 3.4, shadeEdge: 5 }) +
    toon(roundRect(-44, -122, 88, 12, 6), tones.gold, { line: 3.4, shadeEdge: 3 }) +
    toon(roundRect(-7, -150, 14, 30, 6), tones.gold, { line: 3, shadeEdge: 0 });
  const cone =
    toon('M-11,-64H11L26,0H-26Z', tones.orange, { line, pattern: fill('M-22,-42H22V-26H-22Z', '#fff') }) +
    toon(roundRect(-36, -6, 72, 14, 6), tones.orange, { line });
  const planks = limb('M-190,106H190', 12, tones.wood.base, 4.5);
  const knock = place(66, 0, toon(star(24, { points: 8, waist: 0.5 }), tones.gold, { line: 4, shadeEdge: 0 }));
  return (
    place(0, 112, groundShadow(210, 12, 0.2)) +
    planks +
    rows.join('') +
    place(-6, 16, groundShadow(0, 0) + sleeper('me', { mood: 'asleep' }), { scale: 1.02 }) +
    place(124, 104, ghost('drifter', 'attack') + place(0, 4, outlined(helmet)), { scale: 1.06 }) +
    place(62, -22, icon('hammer', 70)) +
    knock +
    place(-160, 100, outlined(cone)) +
    sparkle(-110, -40, 12, '#ffd98a')
  );
}
