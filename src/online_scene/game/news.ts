import { CALL, SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import {
  BUILD,
  GHOST_ATTACK_EGG,
  GhostSkill,
  GhostSkillList,
  RULES,
  SkillGroup,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import {
  BuildingBuff,
  type EggPetCell,
  GameBuff,
  LogicGhostSubState,
  SECOUND,
} from '../../foundation/define/LogicDefine';
import type { Events } from '../../foundation/events/EventMgr';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import type { Mark } from '../../game_scene/field/BuildingMarks';
import type { GameNews } from '../../game_scene/GameNews';
import type { Building } from '../../lockstep/actors/building/Building';
import { Monster } from '../../lockstep/actors/monster/Monster';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import type { OnlineGame } from './OnlineGame';

export type Listen = <Key extends keyof Events>(event: Key, handler: (...args: Events[Key]) => void) => void;

const MARKS: Readonly<Partial<Record<BuildingBuff, Mark>>> = {
  [BuildingBuff.dizzy]: 'dizzy',
  [BuildingBuff.servicing]: 'servicing',
  [BuildingBuff.invincible]: 'shield',
};
/** Frames: what every machine has earned in a long pause would rise at once, hundreds of numbers over each other. */
const FAR_BEHIND = 16;
/** What has lasted longer than announced, because it was renewed, is looked at again after so much of the match's time. */
const LOOK_AGAIN = SECOUND / 8;

/**
 * By which events of the match the shared scene hears its news. What stands here runs in the middle of a step: it may look
 * at the match, but change nothing in it. The news are told when all steps of the frame are done. By then everybody has his
 * place, an index may be another one's, and some of what they name may be gone again.
 */
export const NEWS: {
  readonly [News in keyof GameNews]: (on: Listen, tell: (...args: GameNews[News]) => void, game: OnlineGame) => void;
} = {
  buildingAdded: (on, tell) => on(GameEvent.ADD_BUILDING, tell),
  buildingRaised: (on, tell) => on(GameEvent.UPGRADE_BUILDING, tell),
  buildingGone: (on, tell) => on(GameEvent.DESTROY_BUIDING, tell),
  buildingDisabled: (on, tell) => on(GameEvent.BUILDING_DISABLE, tell),
  buildingHit: (on, tell) =>
    on(GameEvent.SUB_BUILDING_HP, (building, by) => tell(building, by !== undefined && isDarling(building, by))),
  // Every door is cured once in a second, whole ones too: so each has its bar from the start.
  buildingCured: (on, tell) =>
    on(GameEvent.CURE_BUILDING_HP, (building) => building.groupid === BUILD.DOOR && tell(building)),
  buildingMarked: (on, tell, game) => {
    on(GameEvent.BUILD_BUFF, (building, buff, seconds) => {
      const mark = MARKS[buff as BuildingBuff];
      if (mark) tell(building, mark, seconds);
      if (buff !== BuildingBuff.bearSpirit) return;
      tell(building, 'bearSpirit', true);
      const isOn = (): boolean => building.isBuffActive(BuildingBuff.bearSpirit);
      afterwards(game, seconds, isOn, () => tell(building, 'bearSpirit', false));
    });
    // Who strikes these doors hurts himself, as on thorns.
    on(GameEvent.PVP_1V1_USE_ROGUE_BACKFIRE, ({ room }) => {
      for (const door of LogicRoomUtils.getRoomDoor(room)) tell(door, 'buff_12', true);
    });
  },
  shot: (on, tell, { cast, house }) =>
    on(GameEvent.BUILDING_ATTACK, (from, to) =>
      tell(from, to instanceof Monster ? cast.ghostOf(to) : house.placeOf(to.cell)),
    ),
  doorMoved: (on, tell) => on(GameEvent.DEAL_DOOR, tell),
  cellCleared: (on, tell) => {
    on(GameEvent.UNLOCK_CELL, (x, y) => tell(cellAt(x, y)));
    on(GameEvent.CELL_FOG_TO_UNLOCk, tell);
  },
  heapLoosened: (on, tell) => on(GameEvent.CELL_FOG_TO_EXCAVATE, (x, y) => tell(cellAt(x, y))),
  fogLifted: (on, tell) => on(GameEvent.CELL_FOG_REMOVE_CLOUD, tell),
  squareFormed: (on, tell) => on(GameEvent.ADD_EGG_CELL, ({ x, y }) => tell(cellAt(x, y))),
  squareBroken: (on, tell) => on(GameEvent.DESTROY_EGG_CELL, ({ x, y }) => tell(cellAt(x, y))),

  bedTaken: (on, tell) => on(GameEvent.ROLE_INBED, () => tell()),
  playerInBed: (on, tell) => on(GameEvent.ROLE_INBED, (role, bed) => role.isMine && tell(bed)),
  doorReached: (on, tell) => {
    on(GameEvent.CONTECT_DOOR, tell);
    on(GameEvent.CONTECT_DOOROFF, () => tell(undefined));
  },
  sleeperDied: (on, tell, { cast }) =>
    on(GameEvent.PLAYER_DEAD, (role) => {
      const sleeper = cast.sleeperOf(role);
      if (sleeper) tell(sleeper);
    }),
  coupleMet: (on, tell) => on(GameEvent.ADD_EGG_ROLE_CELL, ({ x, y, dir }) => tell(cellAt(x, y), dir)),
  coupleParted: (on, tell) => on(GameEvent.DESTROY_EGG_ROLE_CELL, ({ x, y }) => tell(cellAt(x, y))),
  petCame: (on, tell, { cast }) => on(GameEvent.ADD_PET, (pet) => tell(cast.petOf(pet))),
  petGone: (on, tell, { cast }) => on(GameEvent.PET_DEAD, (pet) => tell(cast.petOf(pet))),
  petsMet: (on, tell, game) => on(GameEvent.ADD_EGG_PET_CELL, (pair) => tellOfPair(game, pair, tell)),
  petsParted: (on, tell, game) => on(GameEvent.DESTROY_EGG_PET_CELL, (pair) => tellOfPair(game, pair, tell)),
  cellEarned: (on, tell, { core }) => {
    const { isMonsterState, stream } = core;
    const tellOf = (kind: 'coin' | 'energy', { x, y }: Cell | Building, amount: number): void => {
      if (stream.offsetFrame < FAR_BEHIND) tell(kind, amount, cellAt(x, y), core.getBuilding(x, y));
    };
    on(GameEvent.ADDCOIN, (from, amount) => !isMonsterState && tellOf('coin', from, amount));
    on(GameEvent.ADDENERGY, (from, amount) => tellOf('energy', from, amount));
  },
  petEarned: (on, tell, { cast, core }) =>
    on(GameEvent.ADDCOIN_LOGIC_POS, (pet, coins) => !core.isMonsterState && tell(cast.petOf(pet), coins)),

  ghostCame: (on, tell, { cast }) => on(GameEvent.ADD_GHOST, (monster) => tell(cast.ghostOf(monster))),
  ghostGone: (on, tell, { cast }) => on(GameEvent.GHOST_DEAD, (monster) => tell(cast.ghostOf(monster))),
  ghostHealth: (on, tell, { cast }) =>
    on(GameEvent.GHOST_HP, (monster) => {
      const ghost = cast.ghostOf(monster);
      tell(ghost, ghost.tellWound());
    }),
  ghostRose: (on, tell, { cast }) => on(GameEvent.GHOST_LV, (monster) => tell(cast.ghostOf(monster))),
  ghostStruck: (on, tell, { core, cast }) =>
    on(GameEvent.BOSS_SUB_STATE, (index, state) => {
      const monster = core.monsters.get(index);
      if (monster && state === LogicGhostSubState.ATTACK) tell(cast.ghostOf(monster), monster.blows.room);
    }),
  ghostRaged: (on, tell, { cast }) =>
    on(GameEvent.GHOST_USE_SKILL, (monster, skill, begins) => {
      if (!monster || !begins || skill !== GhostSkill.SKILL1) return;
      // Whole waves may rage at once.
      tell(cast.ghostOf(monster), !BlockMgr.inst.isBlock(Block.USE_SKILL));
    }),
  ghostSkillTold: (on, tell, game) =>
    on(GameEvent.GHOST_USE_SKILL, (monster, skill, begins) => {
      if (monster && begins && game.core.isCommonMode && !game.isMakingUp) tell(skill);
    }),
  ghostSnared: (on, tell, { cast }) =>
    on(GameEvent.GHOST_TRAP, (seconds, _trap, monster) => tell(cast.ghostOf(monster), seconds)),
  ghostFroze: (on, tell, { cast }) => {
    on(GameEvent.FREEZE_ONE_GHOST, (monster, isFrozen) => isFrozen && tell(cast.ghostOf(monster)));
    on(GameEvent.GAME_BUFF, (_core, buff) => {
      if (buff === GameBuff.freeze) for (const ghost of cast.ghosts) tell(ghost);
    });
  },
  ghostBought: (on, tell, { ownMonster }) => {
    const countSkills = (): number => GhostSkillList.filter((skill) => ownMonster?.getUnlockSkill(skill)).length;
    let skills = countSkills();
    on(GameEvent.GHOST_LV, (monster) => monster === ownMonster && tell());
    // Every coin that it earns comes by this event too.
    on(GameEvent.CHANGE_MONSTER_COIN, () => {
      if (countSkills() === skills) return;
      skills = countSkills();
      tell();
    });
  },
  ghostEarned: (on, tell, { cast, ownMonster }) =>
    on(GameEvent.ADDCOIN_MONSTER, (monster, coins) => monster === ownMonster && tell(cast.ghostOf(monster), coins)),
  bossHowled: (on, tell, { core, cast }) => on(GameEvent.BOSS_HOWL, () => core.boss && tell(cast.ghostOf(core.boss))),
  waveBegan: (on, tell) => on(GameEvent.NEXT_WAVE, () => tell()),

  frostChanged: (on, tell, game) =>
    on(GameEvent.GAME_BUFF, (_core, buff, seconds) => {
      if (buff !== GameBuff.freeze) return;
      tell(true);
      afterwards(
        game,
        seconds,
        () => game.core.isBuffActive(GameBuff.freeze),
        () => tell(false),
      );
    }),
  skinSkill: (on, tell, game) =>
    on(GameEvent.GAME_BUFF, (_core, buff, seconds) => {
      const skill = SKIN_SKILLS[buff as GameBuff];
      if (!skill) return;
      tell(skill, true);
      afterwards(
        game,
        seconds,
        () => game.core.isBuffActive(buff),
        () => tell(skill, false),
      );
    }),
  wolvesCalled: (on, tell) => on(GameEvent.RED_HAT, ({ x, y }) => tell(cellAt(x, y), RULES.secondsUntilWolves)),
  snowballThrown: (on, tell) =>
    on(GameEvent.USE_PUBLIC_SKILL, (skill, flight, from, to) => {
      if (skill === SkillGroup.SNOW && flight && from && to) tell(from, to, flight / 1000);
    }),
  soulSent: (on, tell) => on(GameEvent.MONSTER_SKILL, tell),
  dreamBegan: (on, tell, { cast }) =>
    on(GameEvent.DREAM_SHE, (monster) => tell(cast.ghostOf(monster), RULES.dreamSeconds)),

  warned: (on, tell, game) =>
    on(GameEvent.NEXT_WAVE_WARNING, (text = Lg.GAME.SINGLE_TIPS1) => !game.isMakingUp && tell(text)),
  // The small room opens with this wave, and is lost with its door.
  calledOn: (on, tell, game) => {
    const { core } = game;
    on(GameEvent.NEXT_WAVE, () => {
      if (core.board.hasSmallRoom && core.getWave === SHOW_SMALL_ROOM_COUNT && !game.isMakingUp) tell('go');
    });
    on(GameEvent.SHOW_TOAST_NET, (kind) => !game.isMakingUp && tell(kind === CALL.GO ? 'go' : 'run'));
  },
  // The game tells of its own orders at once.
  ordered: () => {},
  orderRefused: (on, tell) => on(GameEvent.ACTION_REFUSED, () => tell()),
  // Nobody goes on as a ghost.
  sleeperLost: () => {},
  roomLost: (on, tell) => on(GameEvent.PLAYER_DEAD, (role) => role.isMine && tell()),
  // The scene judges for itself, and tells it after the steps.
  decided: () => {},
  // Told at the reset itself.
  left: () => {},
};

const SKIN_SKILLS: Readonly<Partial<Record<GameBuff, SkillGroup>>> = {
  [GameBuff.vine]: SkillGroup.VINE_VORTEX,
  [GameBuff.bearSpirit]: SkillGroup.BEAR_SPIRIT,
};

/** Tells it when something has ended that was to last for so many seconds of the match. */
function afterwards(game: OnlineGame, seconds: number, isOn: () => boolean, tell: () => void): void {
  const look = (): void => (isOn() ? game.afterMatchTime(LOOK_AGAIN, look) : tell());
  game.afterMatchTime(seconds * SECOUND, look);
}

function isDarling({ role }: Building, ghost: Monster): boolean {
  return role !== undefined && GHOST_ATTACK_EGG[ghost.skin] === role.skin + 1;
}

/** The left pet is listed first. Of two that have parted, one may be gone. */
function tellOfPair({ core, cast }: OnlineGame, pair: EggPetCell, tell: (...pair: GameNews['petsMet']) => void): void {
  const [left, right] = pair.petIds.map((index) => core.pets.get(index));
  if (left && right) tell(cast.petOf(left), cast.petOf(right), cellAt(pair.x, pair.y));
}
