import { Def, SKIN_TYPE } from '../../foundation/define/Const';
import {
  DREAM_TWO_ENDING_LEVEL,
  ghostNumberOf,
  JOIN_GHOST_COUNT,
  OBJ,
  SECONDS_FOR_GREAT_FALL,
  SECONDS_FOR_LAST_BLOW,
} from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import { GhostMgr } from '../../tables/GhostMgr';
import { above } from '../above';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from './MapMgr';

/** Two ways of dying lead to something else than a defeat: the second dream's pictures, and a hidden curtain. */
export type Ending = 'won' | 'lost' | 'dreamEnding' | 'hiddenEnding';

/** Ghosts have a size. */
type Fallen = Readonly<Point> & { readonly ratio?: number };

/** What a death means in each mode, and so how a game is won and lost. */
export class ModeRules {
  /** The first one counts. */
  ending: Ending | undefined;

  constructor(private readonly map: MapMgr) {}

  /** The game was reset by somebody who heard of a death, before the death had its consequences. */
  private get isLeft(): boolean {
    return this.map.rules !== this;
  }

  playerDead(role: AIRole, by?: Ghost): void {
    const { map } = this;
    if (role.isKilled) return;
    role.setSkilled();
    map.pets.petDead(role.pet);
    map.groups.removeGroupRole(role);
    map.eggTies.releaseRole(role);
    EventMgr.inst.fire(Evt.PLAYER_DEAD, role);
    for (const building of role.getAllBuildings()) map.board.setWalkCode(building, OBJ.FLOOR);

    const { traits } = map;
    const alive = map.players.filter((other) => !other.isKilled).length;
    if (traits.deadJoinGhosts && map.playerCount - alive <= JOIN_GHOST_COUNT) this.joinGhosts(role);
    else if (role.isUser) this.end(this.endingOfUser(by), role);
    else if (map.isHunting || map.isGhostMode) this.winIf(alive === 0, role);
    else if (traits.hasKings) this.winIf(alive === 1, role);
    else if (traits.isInsider) this.inherit(role, alive);
  }

  /** A ghost that breaks the small room's door goes without having been killed. */
  ghostDead(ghost: Ghost, notKilled: boolean): void {
    const { map } = this;
    if (ghost.isKilled) return;
    ghost.setSkilled();
    map.groups.removeGroupGhost(ghost);
    map.ghosts.remove(ghost);
    EventMgr.inst.fire(Evt.GHOST_DEAD, ghost);
    map.ghosts.ghostDeadCount++;
    map.waves.onGhostDead(ghost, notKilled);

    const noneAlive = map.ghostList.length === 0;
    if (map.isSingleBossMode()) this.winIf(ghost.isBoss, ghost);
    else if (map.traits.deadJoinGhosts && ghost.isUser) this.end('lost', ghost);
    else if (map.traits.deadJoinGhosts) this.winIf(noneAlive, ghost);
    else if (noneAlive && !map.ghosts.getghostWaitList().length) this.onLastGhostDead(ghost);
  }

  /** `fallen` is whose death has decided it, if any. */
  end(ending: Ending, fallen?: Fallen): void {
    if (this.ending || this.isLeft) return;
    this.ending = ending;
    this.map.hasEnded = true;
    this.map.isPlay = false;
    EventMgr.inst.fire(Evt.GAME_DECIDED, fallen);
    // The results reset the game, and by then nobody is in the middle of working on it.
    const isGreat = (fallen?.ratio ?? 1) > 1;
    this.map.delay(isGreat ? SECONDS_FOR_GREAT_FALL : SECONDS_FOR_LAST_BLOW, () => showEnding(ending));
  }

  private winIf(isWon: boolean, fallen: Fallen): void {
    if (isWon) this.end('won', fallen);
  }

  private endingOfUser(killer: Ghost | undefined): Ending {
    const { map } = this;
    if (map.traits.hasPhotos) return map.singleLevel === DREAM_TWO_ENDING_LEVEL ? 'dreamEnding' : 'lost';
    return map.monkeyEgg.isFound(killer) ? 'hiddenEnding' : 'lost';
  }

  private onLastGhostDead(ghost: Ghost): void {
    const { map } = this;
    if (map.isSingleType) {
      if (map.singleLevel === GhostMgr.inst.getSingleLastLevelConfig()?.id) this.end('won', ghost);
      else if (map.traits.hasPhotos) this.end('lost', ghost);
    } else if (map.traits.isInsider) {
      this.end(map.players.every((role) => role.isKilled !== role.isUser) ? 'won' : 'lost', ghost);
    } else {
      this.end(map.isHunting ? 'lost' : 'won', ghost);
    }
  }

  private joinGhosts(role: AIRole): void {
    const { map } = this;
    if (!role.isUser) return map.addGhost();
    const ghost = map.ghosts.addUserGhost(ghostNumberOf(above.SkinMgr.getUseSkinGame(SKIN_TYPE.GHOST)));
    ghost.x = role.x;
    ghost.y = role.y;
    map.isGhostMode = true;
    map.myIndex = Def.INVALID;
    EventMgr.inst.fire(Evt.CONTECT_BEDOFF);
    EventMgr.inst.fire(Evt.CONTECT_DOOROFF);
    EventMgr.inst.fire(Evt.JOIN_GHOST, ghost);
  }

  /** The insider gets what the dead have built. */
  private inherit(dead: AIRole, alive: number): void {
    const { map } = this;
    map.buildings.copyBuilding(dead, map.mine);
    if (alive !== 1) return;
    map.isInsiderSingle = true;
    EventMgr.inst.fire(Evt.INSIDER_SINGLE, true);
  }
}

function showEnding(ending: Ending): void {
  if (ending === 'hiddenEnding') EventMgr.inst.fire(Evt.EGG_MONKEY_ZIXIA);
  else if (ending === 'dreamEnding') above.ViewMgr.show(UI.RESULT_ANI_VIEW);
  else above.ViewMgr.show(UI.RESULTS_VIEW, ending === 'won');
}
