import { parseJson } from '../foundation/http/parseJson';
import { Value } from '../foundation/save/DataDefine';
import { StorageMgr } from '../foundation/save/StorageMgr';
import type { Action } from '../net/protocol/messages';
import type { ReplayRecord } from './core/ActionStream';

/** A record without its actions, which lie in pages beside it. */
type Head = Omit<ReplayRecord, 'actions'> & { readonly actionCount: number };

const ACTIONS_PER_PAGE = 128;
const pageKey = (page: number): string => `${Value.RECORD}.${page}`;

/** The match that is being kept: its list of actions, and how many from its beginning are there without a hole. */
let actions: readonly Action[] = [];
let complete = 0;

/** Keeps the last online match on the device. Pages that are full are not written again, however long the match gets. */
export function keepReplay({ actions: latest, ...record }: ReplayRecord): void {
  if (latest !== actions) complete = 0;
  actions = latest;
  let page = Math.floor(complete / ACTIONS_PER_PAGE);
  for (; page * ACTIONS_PER_PAGE < actions.length; page++) {
    const start = page * ACTIONS_PER_PAGE;
    StorageMgr.inst.setJson(pageKey(page), actions.slice(start, start + ACTIONS_PER_PAGE));
  }
  while (actions[complete]) complete++;
  const head: Head = { ...record, actionCount: actions.length };
  StorageMgr.inst.setJson(Value.RECORD, head);
}

export function storedReplay(): ReplayRecord | undefined {
  const head = StorageMgr.inst.getJson<Head>(Value.RECORD);
  if (!head) return undefined;
  const { actionCount, ...record } = head;
  const pages = Array.from({ length: Math.ceil(actionCount / ACTIONS_PER_PAGE) }, (_, page) => readPage(page));
  return { ...record, actions: pages.flat().slice(0, actionCount) };
}

function readPage(page: number): readonly Action[] {
  const stored = parseJson(StorageMgr.inst.getString(pageKey(page)));
  return Array.isArray(stored) ? stored : [];
}
