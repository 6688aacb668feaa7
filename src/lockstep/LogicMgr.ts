import { GameEvent } from '../foundation/events/GameEvent';
import type { Cell } from '../foundation/grid/Cell';
import { LogUtils } from '../foundation/utils/LogUtils';
import type { ROOM_TYPE } from '../net/protocol/MsgDefine';
import type { ActionPack, FrameInfo, User } from '../net/protocol/messages';
import type { Building } from './actors/building/Building';
import { appClient } from './Client';
import type { ReplayRecord } from './core/ActionStream';
import { enemyOf } from './core/Camps';
import { LogicRoomUtils } from './core/LogicRoom';
import { GameCore, type MatchSetup } from './GameCore';
import type { OnlineMapFile } from './OnlineMapFile';
import { Senders, USUAL_DELAY_FRAMES } from './Senders';
import { TimerUtils } from './tools/TimerUtils';

const MOST_STEPS_PER_FRAME = 32;
/** In units of the match's time. */
const UPGRADE_HINT_INTERVAL = 500;
const RESYNC_PAUSE_SECONDS = 3;
/** A record reaches this far beyond the frame in which it was written, for the actions that were still to come. */
const RECORD_MARGIN_FRAMES = 300;

/** The front of the online game: it steps the match, files what the room server relays, and sends the player's actions. */
export class LogicMgr extends Senders {
  private static instance: LogicMgr | undefined;
  /** The room that a friend's link leads to. */
  friendRoomId: string | undefined;
  /** The player is in an online match. */
  isNet = false;
  /** The match's map skin. */
  MAP_ID = 0;
  /** Where the player wants to build. */
  selectCell: Cell | undefined;
  isReplay = false;
  /** For the screens. It advances with every step that is tried, also while the core waits for the server. */
  readonly renderTimer = new TimerUtils();
  /** A request for missing actions is on its way. */
  private _frameSync = false;

  /** The front of the player at this device. */
  static get inst(): LogicMgr {
    LogicMgr.instance ??= new LogicMgr(appClient);
    return LogicMgr.instance;
  }

  get isPlay(): boolean {
    return this.realityCore?.isPlay ?? false;
  }

  /** From its set-up to its end. */
  get hasMatch(): boolean {
    return Boolean(this.realityCore?.roles.length);
  }

  get config(): OnlineMapFile | undefined {
    return this.realityCore?.config;
  }

  get monsterCount(): number {
    return this.realityCore?.monsters.count ?? 0;
  }

  init(setup: MatchSetup): void {
    this.realityCore = new GameCore(setup, this.client);
    this.renderTimer.loop(UPGRADE_HINT_INTERVAL, this.checkBuildingUpgrade, this);
  }

  initMode(type: ROOM_TYPE): void {
    if (!this.realityCore) return;
    LogUtils.log('game mode:', type);
    this.realityCore.initModeData(type);
    this.client.prepareScreens?.(this.realityCore);
  }

  initRole(users: readonly User[], myIndex: number | undefined): void {
    LogUtils.log('roleIndex:', myIndex);
    this.realityCore?.initUsers(users, myIndex);
  }

  /** Once for every displayed frame. Who is behind makes up half of it at a time, so the picture never freezes. */
  update(dt: number): void {
    const core = this.playing();
    if (!core) return;
    const isBehind = core.stream.offsetFrame > 1;
    const steps = isBehind ? Math.min(core.stream.offsetFrame >> 1, MOST_STEPS_PER_FRAME) : 1;
    if (isBehind) core.stream.offsetFrame -= steps;
    for (let step = 0; step < steps; step++) {
      core.update(dt);
      this.renderTimer.update(dt);
    }
  }

  userAction(pack: ActionPack): void {
    const core = this.playing();
    if (!core) return;
    const first = pack.actions[0];
    if (!first || first.msgIndex === core.curaction) return this.file(core, pack);
    LogUtils.log('checkFrame:', core.curaction, first.msgIndex);
    this.checkFrame(core);
  }

  frameInfo({ frame, actionIndex }: FrameInfo): void {
    const core = this.playing();
    if (!core) return;
    core.stream.announce(frame, core.frame);
    core.stream.serverAction = actionIndex;
    // No further pack may come to show the gap: everybody may be asleep.
    if (actionIndex > core.curaction) this.checkFrame(core);
  }

  /** The answer to a request for missing actions, or to a reconnect. */
  frameSync(reply: ActionPack): void {
    const core = this.playing();
    if (!core) return;
    this._frameSync = false;
    this.file(core, reply);
  }

  /** Gives a match that was set up like the recorded one all of its actions. */
  setReplay({ actions, serverFrame }: ReplayRecord): void {
    const stream = this.realityCore?.stream;
    if (!stream) return;
    stream.file(actions.filter(Boolean));
    stream.serverFrame = serverFrame;
    stream.isReplay = this.isReplay = true;
  }

  getPosBuilding({ x, y }: Cell): Building | undefined {
    return this.realityCore?.getBuilding(x, y);
  }

  isUnlock({ x, y }: Cell): boolean {
    return this.realityCore?.board.isUnlock(x, y) ?? false;
  }

  readonly get3v3EmemyGroup = enemyOf;

  checkBuildingUpgrade(): void {
    const mine = this.realityCore?.mine;
    if (!mine) return;
    for (const building of LogicRoomUtils.getRoleBuildings(mine)) {
      if (building.isCanUpgrade === building.canUpgrade(mine)) continue;
      building.isCanUpgrade = !building.isCanUpgrade;
      this.client.fire(GameEvent.BUILDING_CAN_UPGRADE, building);
    }
  }

  /** With a room's number only the link that has led there: the player may have tapped a newer one since. */
  removeFriendRoom(roomid?: number): void {
    if (roomid === undefined || roomid === Number(this.friendRoomId)) this.friendRoomId = undefined;
  }

  /** Ends the match and leaves its room. */
  reset(): void {
    if (this.realityCore) {
      this.client.fire(GameEvent.RESET_GAME);
      this.realityCore.reset();
      this.DELAY_FRAME = USUAL_DELAY_FRAMES;
      this.renderTimer.clear();
      this.client.link.reset();
    }
    this.msgIndex = 0;
    this.isNet = this.isReplay = this._frameSync = false;
  }

  private playing(): GameCore | undefined {
    return this.isPlay ? this.realityCore : undefined;
  }

  private file(core: GameCore, { frame, actions }: ActionPack): void {
    core.stream.announce(frame, core.frame);
    core.stream.file(actions);
    if (!actions.length || !core.isRecord || !core.record) return;
    core.record = { ...core.record, actions: core.stream.actions, serverFrame: core.frame + RECORD_MARGIN_FRAMES };
    this.client.keepRecord?.(core.record);
  }

  private checkFrame(core: GameCore): void {
    LogUtils.log('checkFrame');
    if (this._frameSync) return;
    this._frameSync = true;
    this.client.link.frameSync(core.curaction);
    this.client.after(RESYNC_PAUSE_SECONDS, () => {
      this._frameSync = false;
    });
  }
}

Object.assign(globalThis, { LogicMgr });
