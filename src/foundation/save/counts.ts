import { isMap } from '../http/parseJson';
import { dayOf } from '../utils/dates';
import { Value, VipSkinKey } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { read, readPath } from './keyPath';
import { PAID_INTO, RULES, type Rule, type Rules } from './rules';
import { add, type Sums } from './sums';

/** The day that the record's daily counts are of. */
export function dayOfRecord(record: GameDataRecord): number {
  const lastLogin = record[Value.LAST_LOGIN];
  return dayOf(lastLogin > 0 ? lastLogin : Date.now());
}

/** How much a record's counts differ from what a new player has. */
export function countsOf(record: GameDataRecord): Sums {
  const day = dayOfRecord(record);
  const counts: Sums[] = [];
  const collect = (value: unknown, usual: unknown, rule: Rule | Rules | undefined, path: readonly string[]): void => {
    if (isMap(value)) {
      for (const [key, each] of Object.entries(value)) {
        const below = isMap(rule) ? (read(rule, key) as Rule) : rule;
        // The videos watched for a skin are stored in two forms.
        if (below) collect(each, readPath(usual, [key]), below, key === VipSkinKey.videoNum ? path : [...path, key]);
      }
    } else if (typeof value === 'number' && (rule === 'add' || rule === 'today')) {
      const name = path.join('.');
      const ofDay = rule === 'today' ? `${day}:` : '';
      counts.push({ [ofDay + (PAID_INTO[name] ?? name)]: value - Number(usual ?? 0) });
    }
  };
  collect(record, defaults(), RULES, []);
  return add(...counts);
}
