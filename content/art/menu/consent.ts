import { sheep } from '../bedroom/dream';
import { groundShadow, place } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { roundRect } from '../paths';
import { sleeper } from '../sleepers/sleeper';
import { text } from '../text';
import { toon } from '../toon';
import { letter } from '../trinkets';

/** The pictures of what the player is asked to agree to, each around the origin. */

/** Brings the terms, without any hurry. */
export function postSheep(): string {
  return place(0, 0, outlined(sheep()), { scale: 1.5 }) + place(-84, 26, letter(), { scale: 2, turn: -14 });
}

/** Friends in one room: the one on the left has no name yet. */
export function nameless(): string {
  const plate = (x: number, words: string, width: number, colour: string): string =>
    place(
      x,
      -86,
      toon(roundRect(-width / 2, -20, width, 40, 20), { base: colour }, { line: 4 }) +
        text(0, 9, words, 27, { colour: words === '?' ? colours.textDark : '#fff', line: 0 }),
    );
  return (
    place(-76, 96, groundShadow(36, 8, 0.25) + sleeper('me', { facing: 'right' }), { scale: 1.25 }) +
    place(76, 96, groundShadow(36, 8, 0.25) + sleeper('coral', { facing: 'left', mood: 'happy', armsUp: true }), {
      scale: 1.25,
    }) +
    plate(-76, '?', 64, '#ffffff') +
    plate(80, '阿毛', 96, tones.blue.base)
  );
}
