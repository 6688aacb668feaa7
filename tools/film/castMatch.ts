/*
 * Starts a quick match and gives each of its users a scripted player. The user at this device acts
 * through the `LogicMgr` from `quickMatch`. The others act through ones from `friendOf`, which
 * hold the same `realityCore`, so they all play one match. Three game events are passed on to the
 * players' `hear`. The caller has to keep running the returned function, as that is what calls
 * their `tick`.
 */
import { EventMgr, type Events } from '../../src/foundation/events/EventMgr';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { TimerMgr } from '../../src/foundation/time/TimerMgr';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { playedGame } from '../../src/game_scene/PlayedGame';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { quickMatch } from '../../src/online_scene/quickMatch';
import { createPlayer, type OnlinePlayerName } from '../players/online';
import { FILMED_MATCHES, type FilmedMatch } from './matches';

/** Begins an online match whose users are all scripted: one at this device, and steady friends. Gives what moves them. */
export async function castMatch(match: FilmedMatch, name: OnlinePlayerName): Promise<() => void> {
  const roomid = RandUtil.randInt(100_000, 999_999);
  const front = await quickMatch(FILMED_MATCHES[match], roomid, true);
  const core = front.realityCore;
  if (!core) throw new Error('no match has begun');
  // The script moves him, not the finger.
  Object.assign(playedGame, { steer() {} });
  const players = [...core.roleIndexMap.keys()].map((userIndex) => {
    const isOwn = userIndex === core.roleIndex;
    // The third argument differs for each user: in room 500000, user 2 gets 500002.
    return createPlayer(isOwn ? name : 'steady', isOwn ? front : friendOf(front, userIndex), roomid + userIndex, {
      userIndex,
    });
  });
  const listen = <Key extends keyof Events>(event: Key): void => {
    const tell = (...args: Events[Key]): void => {
      for (const player of players) player.hear(event, ...args);
    };
    EventMgr.inst.on(event, tell, players);
  };
  listen(GameEvent.ROLE_INBED);
  listen(GameEvent.SHOW_SINGLE_SKILL);
  listen(GameEvent.SHUANGSH_NET);
  EventMgr.inst.on(GameEvent.RESET_GAME, () => EventMgr.inst.removeByHost(players), players);
  return () => {
    if (core.isPlay) for (const player of players) player.tick();
  };
}

/** A front whose actions go straight into the match at this device. */
function friendOf(own: LogicMgr, roleIndex: number): LogicMgr {
  const core = own.realityCore;
  const friend = new LogicMgr({
    link: {
      isSingle: false,
      isRoomConnectOK: () => true,
      // The number comes from `own`, so the friends share one count: at 7, this action gets 7 and
      // `own` goes on to 8. `roleIndex` stands after the spread, so it replaces one that the
      // action already carries.
      sendAction: (action) => core?.stream.setFrame(action.frame, { ...action, roleIndex, msgIndex: own.msgIndex++ }),
      frameSync() {},
      reset() {},
    },
    after: (seconds, run) => TimerMgr.inst.once(seconds, run),
    fire() {},
  });
  friend.realityCore = core;
  return friend;
}
