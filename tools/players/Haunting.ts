import { BUILD } from '../../src/foundation/define/GameDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import { randArray } from '../../src/foundation/utils/picks';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { AIRole } from '../../src/offline/actors/roles/AIRole';
import { RoomUtils } from '../../src/offline/map/RoomUtils';

/** What tells one player's ghost from another's. */
interface Habits {
  /** From the game's warning until he turns to flee. */
  readonly secondsToReact: number;
  choosePrey(sleepers: readonly AIRole[]): AIRole | undefined;
}

/** Goes for anybody, and needs a moment to take in the warning. */
export const CARELESS: Habits = { secondsToReact: 2, choosePrey: (sleepers) => randArray(sleepers) };

/** Goes where he will be hurt least before the door gives way, and keeps an eye on his life. */
export const CAREFUL: Habits = {
  secondsToReact: 0.5,
  choosePrey: (sleepers) => [...sleepers].sort((a, b) => dangerOf(a) - dangerOf(b))[0],
};

/** Where the player's ghost goes: to a sleeper until it is badly hurt, then home until it is well. */
export class Haunting {
  private prey: AIRole | undefined;
  private home: Cell | undefined;
  private secondsInDanger = 0;

  constructor(private readonly habits: Habits) {}

  get isFleeing(): boolean {
    return this.home !== undefined;
  }

  /** `seconds` have passed since he last looked. */
  goalOf(ghost: GhostPlayer, seconds: number): Cell | undefined {
    const { map } = ghost;
    this.secondsInDanger = ghost.hp <= ghost.dangerousHp ? this.secondsInDanger + seconds : 0;
    if (ghost.hp >= ghost.maxHp) this.home = undefined;
    else if (this.secondsInDanger >= this.habits.secondsToReact) this.home ??= nearestHome(ghost);
    if (this.home) {
      this.prey = undefined;
      return this.home;
    }
    if (!this.prey || this.prey.isKilled)
      this.prey = this.habits.choosePrey(map.players.filter((role) => !role.isKilled));
    return this.prey && map.cellOf(this.prey);
  }
}

function nearestHome(ghost: GhostPlayer): Cell | undefined {
  const { map } = ghost;
  const steps = (home: Cell): number => map.getPath(map.cellOf(ghost), home).length;
  return [...map.ghostHomes].sort((a, b) => steps(a) - steps(b))[0];
}

function dangerOf({ room }: AIRole): number {
  const door = RoomUtils.getRoomDoor(room)[0]?.hp ?? 0;
  return door * RoomUtils.getBuildings(room, BUILD.CANNON).reduce((sum, { config }) => sum + config.attack, 1);
}
