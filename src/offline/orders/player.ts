import type { AskVideo } from '../../foundation/define/AskVideo';
import { SKIN_TYPE } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { above } from '../above';
import type { Role } from '../actors/roles/Role';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';

export const noVideo: AskVideo = (answered) => answered(false);

/** The player's sleeper while he lies alive in a bed, which is where most orders are given. */
export function sleeper({ mine }: MapMgr): Role | undefined {
  return mine?.isSleep && !mine.isKilled ? mine : undefined;
}

/** The skin that is worn in this game: a ghost's where the player hunts. */
export function playedKind(map: MapMgr): SKIN_TYPE {
  return map.isHunting ? SKIN_TYPE.GHOST : SKIN_TYPE.ROLE;
}

/**
 * Dialogs, videos and animations may answer twice, or late. Only a first answer counts, and only while this game lasts: all
 * others get false.
 */
export function onceInThisGame<Args extends unknown[]>(
  map: MapMgr,
  then: (...args: Args) => unknown,
): (...args: Args) => unknown {
  const { rules } = map;
  let isAnswered = false;
  return (...args) => {
    if (isAnswered || map.rules !== rules || map.hasEnded) return false;
    isAnswered = true;
    return then(...args);
  };
}

/**
 * Holds something still for as long as a video takes. A second tap takes the place of the first, which is refused while
 * the second is being asked for: that refusal must not end the new wait.
 */
export function holdForVideo(map: MapMgr, video: AskVideo, hold: (isHeld: boolean) => void, grant: () => void): void {
  let isWaiting = true;
  video(
    onceInThisGame(map, (watched) => {
      isWaiting = false;
      if (watched) grant();
      hold(false);
    }),
  );
  if (isWaiting) hold(true);
}

/** The answer to an offer, which does something only when it is yes. `grant` gives false if that was for nothing. */
export function ifAccepted(map: MapMgr, grant: () => unknown): (accepted: boolean) => unknown {
  return onceInThisGame(map, (accepted) => accepted && grant());
}

/** The player still has a door to mend, or to throw something out of. */
export function hasDoor({ mine }: MapMgr): boolean {
  return RoomUtils.getRoomDoor(mine?.room).length > 0;
}

/** For what is of no use without a door: the player is told so. His last one may fall while he looks at an offer. */
export function lacksDoor(map: MapMgr): boolean {
  return !hasDoor(map) && !refuse(Lg.BUILD.NO_DOOR_LEFT);
}

/** Tells the player why not. */
export function refuse(reason: string): false {
  above.FlashTextMgr.toast(reason);
  return false;
}
