import { Def } from '../define/Const';
import { GameModeType } from '../define/GameDefine';
import { LogUtils } from '../utils/LogUtils';
import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';

const GUIDE_FINISHED = 3;

function wasLastSeenBefore(time: string, record: GameDataRecord): boolean {
  const lastLogin = record[Value.LAST_LOGIN];
  return lastLogin > 0 && lastLogin < Number(time);
}

/** Who played when all modes were open isn't asked about unlocking them. */
export function skipModeQuestions(record: GameDataRecord): void {
  if (!wasLastSeenBefore(Def.UNLOCK_MODE_ASK_TIME, record)) return;
  const asked = { ...record[Value.UNLOCK_MODE_ASK] };
  for (const mode of Object.values(GameModeType)) if (typeof mode === 'number') asked[mode] = 1;
  LogUtils.log('[DataMgr] old user initUnlockModeVal:', asked);
  record[Value.UNLOCK_MODE_ASK] = asked;
}

/** Who played before there was a tutorial needs none. */
export function skipTutorial(record: GameDataRecord): void {
  if (!wasLastSeenBefore(Def.UNLOCK_GUIDE_TIME, record)) return;
  record[Value.GUIDE] = { ...record[Value.GUIDE], state: GUIDE_FINISHED };
}
