/*
 * Joins ready-made sleepers, ghosts and props into one scene for each online room, again as plain
 * SVG strings. Each function only chooses poses, places and sizes, and paints from back to front.
 * The last scene also builds a brick wall and a traffic cone of its own, in larger units than the
 * others.
 */
import { door } from '../buildings/door';
import { fill, groundShadow, place } from '../draw';
import { zzz } from '../effects/zzz';
import { boss } from '../ghosts/boss';
import { ghost } from '../ghosts/ghost';
import { icon } from '../icon';
import { outlined } from '../outline';
import { tones } from '../palette';
import { roundRect, star } from '../paths';
import { pillowFight } from '../rooms/beds';
import { sleeper } from '../sleepers/sleeper';
import { toon } from '../toon';

/** What each online room is about, in one small scene: at most 176 wide and 140 high, around the origin. */

/** Three backs against one door. */
export function coop(): string {
  // The door is at the back and the two helpers lean in from the sides. The player's sleeper is
  // painted last, a little lower and larger, and so stands nearest.
  return (
    place(0, 34, door(2), { scale: 0.94 }) +
    place(-50, 58, sleeper('rose', { facing: 'right', mood: 'scared', armsUp: true }), { scale: 0.62 }) +
    place(50, 58, sleeper('coral', { facing: 'left', mood: 'scared', armsUp: true }), { scale: 0.62 }) +
    place(0, 64, sleeper('me', { mood: 'happy', armsUp: true }), { scale: 0.68 })
  );
}

/** Far too large for anybody alone. */
export function lord(): string {
  return (
    place(0, 56, boss('attack'), { scale: 0.5 }) +
    place(-50, 64, sleeper('me', { facing: 'right', armsUp: true }), { scale: 0.5 }) +
    place(50, 64, sleeper('sun', { facing: 'left', armsUp: true }), { scale: 0.5 })
  );
}

/** One against all the others. */
export function hunt(): string {
  // Everyone faces left, away from the ghost at the right. Different steps keep the runners from
  // moving in time, and the player's sleeper, the largest of them, comes last and in front.
  return (
    place(42, 64, ghost('drifter', 'attack'), { scale: 0.76, turn: -4 }) +
    place(-62, 50, sleeper('plum', { facing: 'left', mood: 'scared', step: 1 }), { scale: 0.5 }) +
    place(-24, 46, sleeper('sun', { facing: 'left', mood: 'scared', step: 2 }), { scale: 0.5 }) +
    place(-44, 64, sleeper('me', { facing: 'left', mood: 'scared', armsUp: true, step: 1 }), { scale: 0.56 })
  );
}

export function duel(): string {
  return (
    place(0, -22, pillowFight(), { scale: 0.48 }) +
    place(-50, 64, sleeper('me', { facing: 'right', mood: 'happy', armsUp: true }), { scale: 0.7 }) +
    place(50, 64, sleeper('coral', { facing: 'left', mood: 'happy', armsUp: true }), { scale: 0.7 })
  );
}

/** The ghost swings the hammer, and the other builder has dozed off on the wall. */
export function building(): string {
  const line = 4.5;
  const clay = { base: '#ff9d7a', shade: '#d0684e', light: '#ffc9b0' };
  const brick = (x: number, y: number): string => toon(roundRect(x - 34, y - 17, 68, 34, 7), clay, { line });
  // Rows of four, three and two bricks, each centred on x -56. The bottom row lies at -158, -90,
  // -22 and 46, the next at -124, -56 and 12, which shifts it by half a brick. Each row is 34
  // higher, so the top of the wall is at 13.
  const rows = [0, 1, 2].flatMap((row) =>
    Array.from({ length: 4 - row }, (_, i) => brick(-56 + (i - (3 - row) / 2) * 68, 98 - row * 34)),
  );
  const cone =
    toon('M-12,-74H12L30,0H-30Z', tones.orange, { line, pattern: fill('M-30,-48H30V-28H-30Z', '#fff') }) +
    toon(roundRect(-42, -6, 84, 15, 7), tones.orange, { line });
  const bang = toon(star(26, { points: 8, waist: 0.5 }), tones.gold, { line: 4, shadeEdge: 0 });
  // The sleeper is put at -56,12, the middle of the wall's top. If the bricks move, it has to move
  // with them. The bang follows the hammer and lies near the middle row's upper right corner, at
  // 46,47.
  return (
    place(0, 118, groundShadow(226, 11, 0.2)) +
    rows.join('') +
    place(-56, 12, sleeper('me', { mood: 'asleep' }), { scale: 1.14 }) +
    place(-2, -92, zzz()) +
    place(152, 112, ghost('drifter', 'attack'), { scale: 1.14 }) +
    place(50, -4, icon('hammer', 88), { turn: -16 }) +
    place(40, 44, bang) +
    place(-206, 112, outlined(cone), { scale: 0.9 })
  );
}
