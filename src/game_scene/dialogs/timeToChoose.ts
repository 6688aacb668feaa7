import { Lg } from '../../foundation/define/Language';
import { fmt } from '../../foundation/utils/texts';

/**
 * When the game chooses for a player who doesn't. Without the seconds, the match waits for its server: the dialog covers
 * the sign that says so.
 */
export function timeToChoose(seconds: number | undefined): string {
  return seconds === undefined ? Lg.HARD_SELECT.WAITING : fmt(Lg.HARD_SELECT.TIPS, seconds);
}
