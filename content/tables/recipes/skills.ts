import { RULES } from '../../../src/foundation/define/game/ruleNumbers';
import { SkillGroup, SkillUser, SkillUseScene, SpecialSkill } from '../../../src/foundation/define/game/skills';
import { cards } from './pieces/cards';
import { per10000, type RowFor, type Tables } from './pieces/numbers';

/** Skills: the buttons at the left, the cards of big waves, and the one that a player takes into a game. */

const { LEFT_SINGLE, SNOW, GHOST_TWINS, RED_HAT, GHOST_DREAM } = SkillUseScene;
const byVideo = { video: 1, CD_clean: 1 };

/** Those without a `type` come with a skin only. */
const PUBLIC: readonly RowFor<'skill_public'>[] = [
  { id: SkillGroup.ONE_CLICK_UPGRADE, type: LEFT_SINGLE, cd: 90, param1: 60, ...byVideo, content1: '{0}开始一键装修' },
  {
    id: SkillGroup.INVINCIBLE_CANNON,
    type: LEFT_SINGLE,
    cd: 120,
    param1: 15,
    ...byVideo,
    content1: '{0}在墙头架满了炮台',
  },
  { id: SkillGroup.SNOW, type: SNOW, cd: 60, ...byVideo, content1: '{0}扔出一个大雪球' },
  { id: SkillGroup.TWINS, type: GHOST_TWINS, user: SkillUser.MONSTER, cd: 90, content1: '{0}放出了分身' },
  { id: SkillGroup.RED_HAT, type: RED_HAT, cd: 120, ...byVideo, content1: '{0}大喊：狼来了！' },
  { id: SkillGroup.GHOST_DREAM, type: GHOST_DREAM, user: SkillUser.MONSTER, cd: 180, content1: '{0}偷偷打了个盹' },
  { id: SkillGroup.VINE_VORTEX, cd: 60, param1: 5, content1: '{0}用藤蔓缠住了噬眠者' },
  {
    id: SkillGroup.BEAR_SPIRIT,
    cd: 75,
    param1: 10,
    param2: per10000(1.5),
    param3: per10000(0.3),
    content1: '{0}叫醒了大熊',
  },
];

/** How strong the lasting ones are is built in. Their levels make them last longer. */
interface Special {
  readonly group: SpecialSkill;
  readonly name: string;
  /** Seconds of rest: one number for all levels, or one for each. */
  readonly cd: number | readonly number[];
  /** Seconds, or per cent of the door, at each level. */
  readonly levels: readonly number[];
  does(pram: number): string;
}

const SPECIALS: readonly Special[] = [
  {
    group: SpecialSkill.FIX,
    name: '创可贴',
    // A door falls within seconds when it falls at all: a larger plaster helps little, a second one in time does.
    cd: [60, 40, 20, 12, 8],
    levels: [20, 30, 40, 50, 60],
    does: (pram) => `房门立刻恢复${pram}%耐久`,
  },
  {
    group: SpecialSkill.ATTACK_ADDITION,
    name: '枕头大战',
    cd: 60,
    levels: [8, 11, 14, 17, 20],
    does: (pram) => `炮台伤害提高${100 * (RULES.attackAddition - 1)}%，持续${pram}秒`,
  },
  {
    group: SpecialSkill.MAKE_MONEY,
    name: '发财梦',
    cd: 60,
    levels: [8, 11, 14, 17, 20],
    does: (pram) => `金币收入翻倍，持续${pram}秒`,
  },
  {
    group: SpecialSkill.ATTACK_RANGE,
    name: '夜猫子眼',
    cd: 60,
    levels: [10, 14, 18, 22, 26],
    does: (pram) => `射程增加${RULES.extraRangeCells}格，持续${pram}秒`,
  },
  {
    group: SpecialSkill.SLOW,
    name: '摇篮曲',
    cd: 60,
    levels: [6, 8, 10, 12, 15],
    does: (pram) => `噬眠者出手慢一半，持续${pram}秒`,
  },
];

function specialRows({ group, name, cd, levels, does }: Special): RowFor<'special_skill'>[] {
  const restAt = (index: number): number => (typeof cd === 'number' ? cd : (cd[index] ?? 0));
  return levels.map((pram, index) => {
    const next = levels[index + 1];
    const sooner = restAt(index + 1) < restAt(index) ? `，冷却${restAt(index + 1)}秒` : '';
    return {
      id: group * 100 + index + 1,
      groupid: group,
      level: index + 1,
      pram,
      cd: restAt(index),
      name,
      des: `${does(pram)}，冷却${restAt(index)}秒`,
      next_des: next ? `下一级：${does(next)}${sooner}` : '',
      content: does(pram),
    };
  });
}

export default {
  skill_public: PUBLIC.map(({ id = 0, ...cells }) => ({
    id,
    group_id: id,
    user: SkillUser.ROLE,
    icon: `icon${id}`,
    icon_name: `name${id}`,
    video: 0,
    CD_clean: 0,
    ...cells,
  })),
  skill_single: cards(),
  special_skill: SPECIALS.flatMap(specialRows),
} satisfies Tables;
