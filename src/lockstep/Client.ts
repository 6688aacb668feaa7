import { App } from '../foundation/channels/App';
import { EventMgr } from '../foundation/events/EventMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { BuildingMgr } from '../tables/BuildingMgr';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import { SingleSkillMgr } from '../tables/SingleSkillMgr';
import { above, type RoomLink } from './above';
import type { ReplayRecord } from './core/ActionStream';
import type { Audience, GameCore } from './GameCore';
import { keepReplay } from './replayStore';

/** All that one player's front has around it. The game has one; scripted players bring their own, several to a process. */
export interface Client extends Audience {
  readonly link: RoomLink;
  /** On the player's own clock, not the match's. */
  after(seconds: number, run: () => void): void;
  /** The core knows its room type, and its actors come next. */
  prepareScreens?(core: GameCore): void;
  keepRecord?(record: ReplayRecord): void;
}

/** The game itself. */
export const appClient: Client = {
  get link() {
    return above.NetMgr;
  },

  fire: (event, ...args) => EventMgr.inst.fire(event, ...args),

  onDraw: (draw) => above.FileMgr.pushRand(draw),

  after: (seconds, run) => TimerMgr.inst.once(seconds, run),

  prepareScreens(core) {
    SelectMapMgr.inst.setSmallRoom(core.board.hasSmallRoom);
    BuildingMgr.inst.init();
    SingleSkillMgr.inst.init();
  },

  keepRecord(record) {
    if (App.DEBUG) keepReplay(record);
  },
};
