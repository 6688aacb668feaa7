/*
 * Turns the state of the match into two lists of buttons, one for each edge of the screen, and
 * made anew on every read. A button carries a share of rest, where 0 means ready, and a closure
 * for its tap. A tap ends in one shared record of sent orders, which asks the rules again before
 * anything goes out, since the list may be a moment old by then. That record is all that lasts
 * from one read to the next. A player who is dead or absent gets empty lists.
 */
import type { AskVideo } from '../../foundation/define/AskVideo';
import { Mp3Key, SKIN_TYPE } from '../../foundation/define/Const';
import { AIRoleSkill, GhostSkillList, SkillGroup } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { fmt } from '../../foundation/utils/texts';
import {
  codeWordSkill,
  ghostShop,
  ghostSkill,
  publicSkill,
  repairSkill,
  shareLeft,
} from '../../game_scene/skills/commonSkills';
import type { Skill } from '../../game_scene/skills/SkillColumn';
import type { Monster } from '../../lockstep/actors/monster/Monster';
import { offeredSkills } from '../../lockstep/actors/offeredSkills';
import type { SkillCD } from '../../lockstep/actors/Player';
import type { Role } from '../../lockstep/actors/role/Role';
import { answerTo } from '../../lockstep/core/actions';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { ACTION } from '../../net/protocol/MsgDefine';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import type { SkillPublicConfig } from '../../tables/SkillMgr';
import { WitchMgr } from '../../tables/WitchMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { OnlineGame } from '../game/OnlineGame';
import type { OnlineScene } from '../OnlineScene';
import { SentOrders } from './SentOrders';

/**
 * The flight of a dead ghost's light finds its target under this name, so the button has to be
 * made with the same constant.
 */
export const CALL_GHOST = 'btnCallGhost';

/** The skill buttons that a match offers its player at the moment. A tap sends an action if the rules allow it now. */
export class OfferedSkills {
  private readonly game: OnlineGame;
  private readonly orders: SentOrders;

  constructor(private readonly scene: OnlineScene) {
    this.game = scene.game;
    // It must outlive the lists: one made with each read would forget what is on its way, and the
    // button would look ready again.
    this.orders = new SentOrders(scene.game);
  }

  get right(): Skill[] {
    const { ownMonster: ghost, core } = this.game;
    if (core.isMonsterState) return ghost && !ghost.isKilled ? this.ofGhost(ghost) : [];
    const { mine } = core;
    return mine && !mine.isKilled ? this.ofSleeper(mine) : [];
  }

  /** Those that come with the room and with the skin. */
  get left(): Skill[] {
    const { ownMonster: ghost, core } = this.game;
    const player = core.isMonsterState ? ghost : core.mine;
    if (!player || player.isKilled) return [];
    return offeredSkills(player).map((row) => this.publicSkill(player, row));
  }

  private ofGhost(ghost: Monster): Skill[] {
    const { core, front } = this.game;
    // One thing within the ghost's means is enough to mark the shop. Skills still locked are asked
    // for too, and only the exact answer true counts.
    const canPay = [
      answerTo(core, ACTION.MONSTER_CHECK_LEVEL),
      ...GhostSkillList.map((id) => answerTo(core, ACTION.UNLOCK_MONSTER_SKILL, { id })),
    ].includes(true);
    // Locked skills get no button of their own; the shop stands first even when none is unlocked.
    const skills = GhostSkillList.filter((skill) => ghost.getUnlockSkill(skill)).map((skill) => {
      const resting = this.restOf(ACTION.USE_MONSTER_SKILL, skill, ghost.skills.getSkillCD(skill));
      return ghostSkill(skill, resting, () =>
        this.use(ACTION.USE_MONSTER_SKILL, skill, resting, () => front.useMonsterSkill(skill)),
      );
    });
    return [ghostShop(canPay), ...skills];
  }

  private ofSleeper(mine: Role): Skill[] {
    // The order here is the order of the list. Repairing and calling a ghost need a sleeper in
    // bed, while the potion and the code word are there for one who is still up.
    return [
      ...(mine.isSleep ? [this.repair(mine)] : []),
      ...this.potion(mine),
      ...(mine.isSleep ? this.callGhost(mine) : []),
      ...(this.scene.codeWord.isOffered ? [codeWordSkill(() => this.scene.codeWord.ask())] : []),
    ];
  }

  private repair({ skills }: Role): Skill {
    const id = AIRoleSkill.SKILL1;
    const resting = this.restOf(ACTION.USE_SKILL, id, skills.getSkillCD(id));
    return repairSkill(resting, () => {
      // The sound belongs to an order that really went out: a tap during the rest, or one that the
      // rules refuse, stays without it.
      const send = (): void => this.game.front.useSkill(id);
      const isSent = this.use(ACTION.USE_SKILL, id, resting, send, Lg.GAME.TIP_REPAIR_CD);
      if (isSent) AudioMgr.inst.play(false, Mp3Key.REPAIR);
    });
  }

  /** The witch's, until it is drunk. */
  private potion({ npcSkillId: id }: Role): Skill[] {
    const row = WitchMgr.inst.getCfgById(id);
    if (!row) return [];
    // No cooldown is passed here, so restOf falls back on [0, 0], and the button rests fully while
    // its order is on its way.
    const resting = this.restOf(ACTION.USE_NPC_SKILL, id);
    const use = (): void => void this.use(ACTION.USE_NPC_SKILL, id, resting, () => this.game.front.useNPCSkill(id));
    return [{ ...publicSkill(row, resting, use), name: `btnPotion${id}` }];
  }

  /** In a duel, the light of dead ghosts pays for one that haunts the other side. The strongest has been called at last. */
  private callGhost({ callGhostLevel, light }: Role): Skill[] {
    const { core, front } = this.game;
    // Outside a duel, or when the camps name no price for this level, there is no button. Missing
    // light is shown like remaining time: at a price of 40 with 10 gathered, shareLeft gets 30 of
    // 40.
    const price = core.isSoleMode ? core.camps.priceOfCall(callGhostLevel) : undefined;
    if (price === undefined) return [];
    // Neither this question nor the order below names an id, so both fall back on 0 and meet under
    // the same key.
    const isOnItsWay = this.orders.isOnItsWay(ACTION.ADD_PVP_MONSTER);
    return [
      {
        name: CALL_GHOST,
        icon: `head/boss_${SkinMgr.inst.getUseSkin(SKIN_TYPE.GHOST) || 1}`,
        title: fmt(Lg.GAME.CALL_GHOST, callGhostLevel + 1),
        gathered: fmt(Lg.GAME.LAB_PRO, light, price),
        resting: isOnItsWay ? 1 : shareLeft(price - light, price),
        isUrgent: !isOnItsWay && answerTo(core, ACTION.ADD_PVP_MONSTER) === true,
        use: () => this.orders.give(ACTION.ADD_PVP_MONSTER, {}, () => front.addPvpMonster()),
      },
    ];
  }

  private publicSkill(player: Role | Monster, row: SkillPublicConfig): Skill {
    const { id } = row;
    const { core, front } = this.game;
    const resting = this.restOf(ACTION.USE_SKILL_PUBLIC, id, player.skills.getPublicSkillCD(id));
    const use = (): void => void this.orders.give(ACTION.USE_SKILL_PUBLIC, { id }, () => front.useSkillPublic(id));
    // Snow needs a door in the player's room. Calling this has an effect, as it shows the toast
    // itself, so callers only have to stop.
    const isInVain = (): boolean => {
      if (id !== SkillGroup.SNOW || LogicRoomUtils.getRoomDoor(core.mine?.room).length) return false;
      FlashTextMgr.toast(Lg.BUILD.NO_DOOR_LEFT);
      return true;
    };
    const canEndRest = resting > 0 && row.CD_clean !== 0;
    // The order of the cases matters. A rest that can't be ended refuses first, and a use in vain
    // is refused before any video is offered. A video watched during the rest only ends the rest;
    // using the skill takes another tap. After the dialog for a ready skill the doors are checked
    // again, because they may have gone meanwhile.
    const tap = (video: AskVideo): void => {
      if (resting > 0 && !canEndRest) FlashTextMgr.toast(Lg.GAME.TIP_SKILL_CD);
      else if (isInVain()) return;
      else if (!row.video) use();
      else if (canEndRest) video((isWatched) => isWatched && this.endRest(id));
      else ViewMgr.inst.show(UI.USE_SKILL, id, (isWatched) => isWatched && !isInVain() && use());
    };
    return { ...publicSkill(row, resting, tap), costsVideo: canEndRest && row.video !== 0 };
  }

  /**
   * This order has a key of its own, so a use of the same skill that is still on its way doesn't
   * block it.
   */
  private endRest(id: number): boolean {
    const { front } = this.game;
    return this.orders.give(ACTION.RESET_SKILL_PUBLIC_CD, { id }, () => front.resetSkillPublicCD(id));
  }

  private use(
    action: ACTION,
    id: number,
    resting: number,
    send: () => void,
    refusal: string = Lg.GAME.TIP_SKILL_CD,
  ): boolean {
    // Only the rest is explained to the player. A refusal by the rules gives false without a
    // toast.
    if (resting > 0) FlashTextMgr.toast(refusal);
    return resting <= 0 && this.orders.give(action, { id }, send);
  }

  /** It rests from the tap on, though the match hears of that later. */
  private restOf(action: ACTION, id: number, [remaining, total]: SkillCD = [0, 0]): number {
    // With a delay of 4 frames, an order given in frame 100 counts as full rest up to frame 104;
    // from 105 on the match's own cooldown is shown.
    return this.orders.isOnItsWay(action, id) ? 1 : shareLeft(remaining, total);
  }
}
