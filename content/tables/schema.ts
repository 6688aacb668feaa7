import type { Cfg } from '../../src/foundation/tables/Cfg';
import type { Cells, Schema } from './Column';
import { counted, flag, number, oneOf, rising, rule, span, text, whole } from './columns';
import { buildingTables } from './schema/buildings';
import { collection } from './schema/collection';
import { ghostTables } from './schema/ghosts';
import { mapTables } from './schema/maps';
import { onlineBuildingTables, roommateTables } from './schema/online/buildings';
import { onlineGhostTables } from './schema/online/ghosts';
import { onlineSkillTables } from './schema/online/skills';
import { prizeTables } from './schema/prizes';
import { progressTables } from './schema/progress';
import { skillTables } from './schema/skills';

/** The votes that the candidates begin with, as they are built in. */
const FIRST_VOTES = [925, 2199, 542, 488, 1753, 702];

function holdsFirstVotes({ res, num = '' }: Cells): boolean {
  const [least = 0, most = 0] = num.split('_').map(Number);
  const votes = FIRST_VOTES[Number(res) - 1] ?? 0;
  return least <= votes && votes <= most;
}

type Table = (typeof Cfg)[keyof typeof Cfg];

/** What the tables hold, typed or made by a recipe. The content build checks every cell and says what is wrong with it. */
export default {
  ...ghostTables,
  ...buildingTables,
  ...skillTables,
  ...prizeTables,
  ...onlineGhostTables,
  ...onlineBuildingTables,
  ...roommateTables,
  ...onlineSkillTables,

  /** The steps of the tutorial. Those with a goal are built in: 1 lie down, 2 better bed, 3 better door, 4 two cannons. */
  guide: {
    id: counted(),
    skip: rule(whole(), ({ id = '', skip = '' }) => +skip > +id, 'no later step'),
    content: text(),
  },

  /** Names of computer players: any first half with any second one. */
  name: {
    family_name: text(3),
    name: text(3),
  },

  /**
   * What players call out to each other online. Its number is sent, so a new line goes last. `npm run sounds` makes the
   * sound of each from its text.
   */
  voice: {
    id: counted(),
    state: oneOf({ ROOM: 1, MATCH: 2 }),
    /** As that of a skin. */
    gender: oneOf({ BOY: 1, GIRL: 2 }),
    /** Who may say it: whoever plays the ghost, the sleepers, or both. In a duel one side has the ghost's first lines. */
    ghost: flag,
    people: rule(flag, ({ ghost, people }) => ghost === '1' || people === '1', "nobody's line"),
    text: text(9),
    music: {
      ...text(),
      fault: (name, { rows, index, column }) =>
        rows.findIndex((row) => row[column] === name) === index ? undefined : `"${name}" is another line's sound`,
    },
  },

  ...collection,
  ...progressTables,

  /** The ladder of ranks. There are seven groups with an emblem each: six of five stars, then one that counts on. */
  grade: {
    id: counted(),
    /** Experience that leads to the next rank. A game gives 10 to 50. */
    num: rising(whole(1)),
    gradegroup: { ...rising(whole(1, 7)), fixed: [1, 2, 3, 4, 5, 6, 7] },
    name: text(),
    type: rule(
      oneOf({ STARS: 1, NUMBER: 2 }),
      ({ type, gradegroup }) => (type === '2') === (gradegroup === '7'),
      'not how this group is shown',
    ),
    /** The stars or the number. */
    show: rule(
      counted('gradegroup'),
      ({ gradegroup }, before) => !before || before.gradegroup === gradegroup || before.show === '5',
      'too early: the group before has less than five stars',
    ),
  },

  ...mapTables,

  /** The candidates of the streamer vote. The votes that they have from hour to hour are built in for six. */
  false_voting: {
    name: text(),
    /** The picture of the head. */
    res: { ...counted(), fixed: [1, 2, 3, 4, 5, 6] },
    /** The votes to begin with. */
    num: rule(span(whole(1)), holdsFirstVotes, 'not where the votes begin'),
    /** How much they grow in a day. */
    coefficient: span(number(1)),
  },
} satisfies { readonly [table in Table]?: Schema[string] };
