import {
  BattlePassType,
  FreeAdTaskType,
  SKIN_NAME_TYPE,
  SKIN_TYPE,
  TaskKind,
} from '../../../src/foundation/define/Const';
import {
  DANCE_ACTION_FIND,
  EGG_CELL_ACTION_FIND,
  KEYPAD_ACTION_FIND,
  RINGED_BED_ACTION_FIND,
} from '../../../src/foundation/define/GameDefine';
import type { Cells, Column, Place, Schema } from '../Column';
import {
  also,
  called,
  counted,
  flag,
  id,
  list,
  number,
  oneOf,
  optional,
  ref,
  rule,
  text,
  unless,
  whole,
  withAsset,
} from '../columns';
import { atLeastRows, buildingOf, clip, demanding, group, numbersOf } from './common';
import { WAVES } from './online/ghosts';

/** The pass's screens promise these in their texts: a level for a task, and half as much again with the VIP pass. */
const LEVEL_EXP = 100;
const VIP_TASK_EXP = 150;
const CERTAIN = '10000';
const GHOSTS = 16;

const ACTION_FINDS = [RINGED_BED_ACTION_FIND, KEYPAD_ACTION_FIND, DANCE_ACTION_FIND, EGG_CELL_ACTION_FIND];

const TITLE_ON_SHELF = { asset: 'frame', bundle: 'remote', path: 'skinName/{0}' } as const;
const TITLE_ON_PLAYER = { asset: 'prefab', bundle: 'game', path: 'skinName/skinName{0}' } as const;

const rowOf = (place: Place, table: string, id = ''): Cells | undefined =>
  place.table(table)?.find((row) => row.id === id);

const hexColor: Column = { type: 'text', fault: unless((text) => /^[\da-f]{6}$/i.test(text), 'no colour "rrggbb"') };

/** Higher than in the earlier rows that have the same value in the column `within`. */
const target = (within: string): Column =>
  also(
    whole(1),
    unless(
      (text, { rows, index, column }) =>
        rows.slice(0, index).every((row) => row[within] !== rows[index]?.[within] || Number(row[column]) < +text),
      `not above the earlier ones of this ${within}`,
    ),
  );

/** The drop of a gift is rolled once to be shown and once to be paid, so it must always come out the same. */
const giftDrop = optional(
  also(
    ref('drop'),
    unless((text, place) => {
      const drop = rowOf(place, 'drop', text);
      const isOneSlot = !(drop?.weight2 || drop?.weight3 || drop?.weight4);
      return !drop || (drop.probability === CERTAIN && isOneSlot && drop.min_num1 === drop.max_num1);
    }, 'left to chance: a gift needs a certain drop with one slot and one count'),
  ),
);

/** Of all the modes that show tasks. */
const taskBuilding = buildingOf(
  'building',
  'building_single',
  'building_single_boss',
  'dream_1_building',
  'dream_2_building',
);

/** Typed as "kind_building_count", with 0 for what a kind doesn't need. */
const taskCondition: Column = {
  type: 'text',
  fault: (text, place) => {
    const [, kind, building = ''] = /^(\d+)_(\d+)_\d+$/.exec(text) ?? [];
    if (!numbersOf(TaskKind).includes(Number(kind))) return `"${text}" is no task "kind_building_count"`;
    return Number(kind) === TaskKind.LIE_DOWN ? undefined : taskBuilding.fault(building, place);
  },
};

const iconOf = (dropColumn: string): Column => ({
  type: 'text',
  fault: unless((text, place) => {
    const drop = rowOf(place, 'drop', place.rows[place.index]?.[dropColumn]);
    return !place.table('drop') || !place.table('item') || text === (rowOf(place, 'item', drop?.item_id1)?.res ?? '');
  }, `not the picture of what "${dropColumn}" holds`),
});

/** Tasks that earn tickets. */
const ticketTasks = (kinds: Readonly<Record<string, FreeAdTaskType>>) => ({
  id: id(),
  type: oneOf(kinds),
  /** The target; {0} in the text stands for it. */
  pram: target('type'),
  /** Tickets. */
  gift: whole(1),
  content: text(),
  /** A task without it can't be seen or claimed. */
  appear: demanding(flag, 1),
});

const { PLAY_COUNT, ONLINE_TIME, MULTI_PLAYER_SHARE } = FreeAdTaskType;
const { VIDEO_COUNT: _, ...PASS_TASK_KINDS } = BattlePassType;

/** What players work towards. The ids of all these rows are in their save records: they may never change. */
export const progressTables = {
  /** Titles. */
  peakedness: {
    id: id(),
    page: demanding(oneOf(SKIN_NAME_TYPE), ...numbersOf(SKIN_NAME_TYPE)),
    /** The wave to reach. */
    require: also(target('page'), whole(1, WAVES).fault),
    /** What its plate says. */
    name: text(6),
    /** How it is earned, as rich text. */
    content: text(),
    /** The number of its plate: the picture on the shelf, and the sign over the player's head. */
    type: called('plate', withAsset(withAsset(whole(1), TITLE_ON_SHELF), TITLE_ON_PLAYER)),
    /** How much higher the plate stands in the list. */
    y: optional(number(-Infinity)),
    /** Of the player's name. Several fade into one another. */
    colour: list(hexColor),
    outline: hexColor,
    /** Everybody may read how it is earned. The others tell for a video. */
    told: flag,
  },

  /** Build actions. */
  anim: {
    id: id(...ACTION_FINDS),
    group_id: group,
    /** Everybody has the first of a group. */
    order: rule(
      counted('group_id'),
      (row) => (row.order !== '1') === ACTION_FINDS.includes(Number(row.id)),
      'wrong: exactly the actions that the game lets be found come after the first',
    ),
    name: text(5),
    /** The clips that all buildings of the group play at rest and when they shoot. */
    anim: clip,
    attack_anim: optional(clip),
  },

  /** The chain that leads a new player through his first games. */
  task: {
    id: counted(),
    des: text(9),
    task_type: taskCondition,
    /** Coins of the account. */
    reward: whole(1),
  },

  battlepass_task: {
    id: id(),
    type: oneOf(PASS_TASK_KINDS),
    /** The target; {0} in the text stands for it. */
    pram: rule(
      target('type'),
      (row) => Number(row.type) !== BattlePassType.LOGIN || row.pram === '1',
      'out of reach: a day counts one login',
    ),
    score: oneOf({ LEVEL_EXP }),
    score_vip: oneOf({ VIP_TASK_EXP }),
    content: text(),
  },

  battlepass_gift: {
    /** The level. */
    id: counted(),
    /** The experience that reaches it. */
    score_lv: rule(whole(1), (row) => Number(row.score_lv) === Number(row.id) * LEVEL_EXP, `not ${LEVEL_EXP} a level`),
    /** The gift for a tap. */
    drop_normal: rule(giftDrop, (row) => Boolean(row.drop_normal || row.drop_special), 'no gift, and nor is the other'),
    /** The gift for a video. */
    drop_special: giftDrop,
    icon_normal: iconOf('drop_normal'),
    icon_special: iconOf('drop_special'),
  },

  free_advertising: ticketTasks({ PLAY_COUNT, ONLINE_TIME, MULTI_PLAYER_SHARE }),
  /** For the channels that can't share. */
  free_advertising_noshare: ticketTasks({ PLAY_COUNT, ONLINE_TIME }),

  /** The codex. Between them the stories hint at every hidden skin and build action. */
  TAstory: {
    /** The ghost's number. */
    id: atLeastRows(GHOSTS, counted()),
    name: also(
      text(),
      unless((name, { table, index }) => {
        const ghosts = table('skin')?.filter((skin) => Number(skin.type) === SKIN_TYPE.GHOST);
        return !ghosts || ghosts[index]?.name === name;
      }, 'not what the table "skin" calls this ghost'),
    ),
    /** Its story. */
    des1: text(60),
    /** Its hobby. */
    des2: text(20),
  },
} satisfies Schema;
