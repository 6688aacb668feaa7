import { UI } from '../../src/foundation/define/UIDefine';
import type { ViewMgr } from '../../src/ui/views/ViewMgr';

interface Run {
  readonly ViewMgr: { readonly inst: ViewMgr };
  until(holds: () => unknown): Promise<void>;
}

/** A co-op match begins with a vote, which the player leaves to the others here. */
export async function passVote({ ViewMgr, until }: Run): Promise<void> {
  const views = ViewMgr.inst;
  if (!views.isShow(UI.HARD_SELECT)) return;
  await until(() => views.existsUI(UI.HARD_SELECT));
  views.close(UI.HARD_SELECT);
}
