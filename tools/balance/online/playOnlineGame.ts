import { FRAME_INTERVAL, GroupType, SECOUND } from '../../../src/foundation/define/LogicDefine';
import type { Events } from '../../../src/foundation/events/EventMgr';
import { GameEvent } from '../../../src/foundation/events/GameEvent';
import { RandUtil } from '../../../src/foundation/utils/RandUtil';
import type { Screen } from '../../../src/game_scene/roomView';
import type { RoomLink } from '../../../src/lockstep/above';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../../../src/lockstep/endRules';
import { GameCore } from '../../../src/lockstep/GameCore';
import { LogicMgr } from '../../../src/lockstep/LogicMgr';
import type { OnlineMapFile } from '../../../src/lockstep/OnlineMapFile';
import { tablesFor } from '../../../src/lockstep/tablesFor';
import { chooseMap } from '../../../src/net/matchStart';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import type { Room, User } from '../../../src/net/protocol/messages';
import { loadOnlineMap, startAfresh } from '../../headless/headless';
import type { OnlinePlayer } from '../../matches/Seat';
import { createPlayer } from '../../players/online';
import { Earnings } from '../Earnings';
import { choosePath } from '../everyHouse';
import type { Ending } from '../reporting';
import { OnlineSight } from '../sight/OnlineSight';
import { ONLINE_ROOMS, type OnlineRoomName } from './rooms';

export interface OnlineGame {
  readonly room: OnlineRoomName;
  readonly size: number;
  /** The whole team, or the ghost, or blue. Opponents are steady. */
  readonly player: 'steady' | 'beginner';
  readonly seed: number | string;
  /** The id of its map. Otherwise the room draws one. */
  readonly house?: number;
  /** Where the players look for ghosts. */
  readonly screen?: Screen;
}

export interface OnlineRecord extends Ending {
  readonly wave: number;
  /** The most ghosts that were alive at once. */
  readonly crowd: number;
  /** In a duel: the rogue skills that each side has taken. */
  readonly rogueSkills: { readonly blue: readonly number[]; readonly red: readonly number[] };
}

const SECONDS_UNTIL_UNDECIDED = 30 * 60;

/** A whole match of new players. */
export async function playOnlineGame(game: OnlineGame): Promise<OnlineRecord> {
  startAfresh(game.seed);
  const { type } = ONLINE_ROOMS[game.room];
  const users = Array.from({ length: game.size }, (_, index) => userOf(type, index));
  const room = { roomid: RandUtil.randInt(100_000, 999_999), type, users };
  const path = choosePath(chooseMap(room).path, game.house);
  const match = new SharedMatch(game, room, await loadOnlineMap(path));
  const { core } = match;
  while (match.hasWon === undefined && core.playTime < SECONDS_UNTIL_UNDECIDED) match.step();
  const skillsOf = (camp: GroupType): number[] => core.rogue.recordsOf(camp).map(({ rogueCfg }) => rogueCfg.id);
  return {
    outcome: match.hasWon === undefined ? 'undecided' : match.hasWon ? 'won' : 'lost',
    seconds: core.playTime,
    survivors: core.roles.filter((role) => !role.isKilled).length,
    house: path.replace('map/', ''),
    wave: core.getWave,
    crowd: match.crowd,
    rogueSkills: { blue: skillsOf(GroupType.BLUE), red: skillsOf(GroupType.RED) },
    sight: match.sight?.finish() ?? [],
    furniture: match.earnings.flatMap((each) => each.minutesInFurniture(core.playTime)),
  };
}

/** The first user is the ghost, or blue. */
function userOf(type: ROOM_TYPE, index: number): User {
  const isFirstOf = (roomType: ROOM_TYPE): number => Number(index === 0 && type === roomType);
  const nickName = `玩家${index + 1}`;
  return {
    userid: index,
    openid: nickName,
    nickName,
    index,
    isMonster: isFirstOf(ROOM_TYPE.DOUBLE),
    camp: isFirstOf(ROOM_TYPE.SOLE),
  };
}

/** All players on one core, which is the first user's. Each has a front whose actions go straight into that core. */
class SharedMatch {
  readonly core: GameCore;
  readonly sight: OnlineSight | undefined;
  /** In the order of the sleepers. */
  readonly earnings: readonly Earnings[];
  hasWon: Verdict;
  crowd = 0;
  private readonly players: OnlinePlayer[] = [];
  private alarms: { readonly playTime: number; readonly run: () => void }[] = [];

  constructor(game: OnlineGame, { roomid, type, users }: Room, map: OnlineMapFile) {
    const { vote, watchesVideos } = ONLINE_ROOMS[game.room];
    const tables = tablesFor(type, users.filter(({ isMonster }) => !isMonster).length);
    const core = new GameCore({ seed: roomid, map, tables, filterAI: true }, this);
    this.core = core;
    core.initModeData(type);
    core.initUsers(users, 0);
    core.stream.serverFrame = Number.POSITIVE_INFINITY;
    core.isPlay = true;
    this.earnings = core.roles.map(() => new Earnings(core.buildingTable));
    this.sight = game.screen && new OnlineSight(core, game.screen);
    for (const { index } of users) {
      const front = this.frontOf(index);
      const name = index > 0 && !this.isTeam ? 'steady' : game.player;
      this.players.push(createPlayer(name, front, roomid * users.length + index, { userIndex: index, watchesVideos }));
      if (vote) front.selHard(vote);
    }
  }

  step(): void {
    const { core } = this;
    core.update(FRAME_INTERVAL);
    this.crowd = Math.max(this.crowd, core.monsters.count);
    for (const [index, role] of core.roles.entries())
      this.earnings[index]?.count(role.coin, role.isSleep ? role.room : undefined);
    this.sight?.watch((core.frame * FRAME_INTERVAL) / SECOUND);
    for (const player of this.players) player.tick();
    while (this.alarms[0] && this.alarms[0].playTime <= core.playTime) this.alarms.shift()?.run();
  }

  fire<Key extends keyof Events>(event: Key, ...args: Events[Key]): void {
    if (event === GameEvent.GHOST_DEAD) this.hasWon ??= verdictOnGhostDead(this.core, args[0] as Monster);
    else if (event === GameEvent.PLAYER_DEAD) this.hasWon ??= this.verdictOnDeathOf(args[0] as Role);
    for (const player of this.players) player.hear(event, ...args);
  }

  private get isTeam(): boolean {
    return this.core.isNoramleMode || this.core.isSingleBossMode;
  }

  /** A team wins if one of them does. */
  private verdictOnDeathOf(dead: Role): Verdict {
    if (!this.isTeam) return verdictOnPlayerDead(this.core, dead);
    return this.core.roles.every((role) => role.isKilled) ? false : undefined;
  }

  private frontOf(roleIndex: number): LogicMgr {
    const { core } = this;
    const link: RoomLink = {
      isSingle: false,
      isRoomConnectOK: () => true,
      sendAction: (action) => core.stream.file([{ ...action, roleIndex, msgIndex: core.curaction }]),
      frameSync() {},
      reset() {},
    };
    const after = (seconds: number, run: () => void): void => {
      this.alarms.push({ playTime: core.playTime + seconds, run });
    };
    const front = new LogicMgr({ link, after, fire() {} });
    front.realityCore = core;
    return front;
  }
}
