import { renewBundle } from './engine/assets/bundles';
import type { Clock } from './engine/boot';
import { GameConsole } from './engine/GameConsole';
import { Collage } from './engine/picture/Collage';
import { Sprite } from './engine/picture/Sprite';
import { stage } from './engine/Stage';
import type { Node } from './engine/tree/Node';
import { UIKey } from './foundation/define/UIDefine';
import { ConfigMgr } from './foundation/tables/ConfigMgr';
import { quickStart } from './offline_scene/quickStart';
import { quickMatch } from './online_scene/quickMatch';
import { ViewMgr } from './ui/views/ViewMgr';

class DevConsole extends GameConsole {
  readonly play = quickStart;
  readonly match = quickMatch;
}

/** Puts `game` at the console's hand, and takes changed content without a new start. Players never load this. */
export function develop(clock: Clock): void {
  Object.assign(globalThis, { game: new DevConsole(clock, openScreens) });
  import.meta.hot?.on('content', async ({ bundles }: { bundles: string[] }) => {
    await Promise.all(bundles.map(renewBundle));
    showAnew(stage.root);
    if (bundles.includes('resources')) ConfigMgr.inst.loadConfig();
  });
}

function openScreens(): string[] {
  const views = ViewMgr.inst;
  return views.getShowRecords().flatMap((key) => views.UIConfig[key]?.[UIKey.CLASS].viewName ?? []);
}

/** A picture keeps its frame when it is drawn anew, so the sprites don't notice by themselves. */
function showAnew(node: Node): void {
  const sprite = node.get(Sprite);
  const frame = sprite?.frame;
  if (frame) sprite.frame = frame;
  node.get(Collage)?.changed();
  for (const child of node.children) showAnew(child);
}
