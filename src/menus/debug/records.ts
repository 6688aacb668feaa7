import { Lg } from '../../foundation/define/Language';
import { HttpApi } from '../../foundation/http/HttpBase';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { storedReplay } from '../../lockstep/replayStore';
import { playsAlone } from '../../net/rooms/roomScreens';
import { FileMgr } from './FileMgr';

/** What the debug panel does with the two records of the last online match: its draws, and its actions for a replay. */

const DRAWS_FILE = 'test.json';

const drawsAsText = (): string => JSON.stringify(FileMgr.inst.record, null, 2);

export function downloadDraws(): void {
  FileMgr.inst.saveForBrowser(drawsAsText(), DRAWS_FILE);
}

export function uploadDraws(): void {
  FileMgr.inst.saveForServer(drawsAsText());
}

/**
 * It starts no match: the game only counts as online, with the seed from which the record's map was drawn. While one is
 * played at this device, or is about to begin, its pause would stop nothing and its results would be another match's.
 */
export function prepareReplay(): void {
  const replay = storedReplay();
  if (!replay || playsAlone()) return;
  LogicMgr.inst.isNet = true;
  RandUtil.seed = replay.seed;
}

/** `tell` hears how it went, unless there is no record or no server. */
export function uploadReplay(tell: (outcome: string) => void): void {
  const data = storedReplay();
  if (data) HttpMgr.inst.post(HttpApi.SetPlay, { data }, ({ err }) => tell(err ? Lg.GM.UPLOAD_FAILED : Lg.GM.UPLOADED));
}
