/*
 * Joins a family name and a name drawn separately from one table, so the halves can come from
 * different rows; an empty table gives an empty string.
 */
import { Singleton } from '../foundation/Singleton';
import { Cfg } from '../foundation/tables/Cfg';
import { randArray } from '../foundation/utils/picks';
import { rowsOf } from './rows';

/** Makes up the names of computer players. */
export class MatchingMgr extends Singleton {
  declare static readonly inst: MatchingMgr;

  getRandName(): string {
    const names = rowsOf(Cfg.Name);
    return `${randArray(names)?.family_name ?? ''}${randArray(names)?.name ?? ''}`;
  }
}
