import { card, list, panel, priceButton, screen as screenOf, text } from '../content/kit';
import type { Answer, Bundle } from '../src/engine/assets/Bundle';
import { keepBundle } from '../src/engine/assets/bundles';
import type { NodeData } from '../src/engine/assets/PrefabData';
import { stage } from '../src/engine/Stage';
import type { Node } from '../src/engine/tree/Node';
import { App } from '../src/foundation/channels/App';
import { WXConfig } from '../src/foundation/channels/profiles/WXConfig';
import { UI } from '../src/foundation/define/UIDefine';
import { TimerMgr } from '../src/foundation/time/TimerMgr';
import { registerComponents } from '../src/start/components';
import { BaseView } from '../src/ui/views/BaseView';
import { LayerMgr, ViewLayerType } from '../src/ui/views/LayerMgr';
import { ViewType } from '../src/ui/views/UIConfig';
import { ViewMgr } from '../src/ui/views/ViewMgr';
import { median } from './compare';
import { type Result, result } from './Result';

const NODES = 150;
const BLOCKS = 20;
const OPENINGS = 100;
const FRAME = { rect: { x: 0, y: 0, width: 80, height: 80 }, width: 80, height: 80 };

/**
 * Counts the node itself too: one with two childless children gives 3.
 */
const count = (node: NodeData): number => (node.children ?? []).reduce((sum, child) => sum + count(child), 1);

/** A shop from the kit, with as many offers as it takes. */
function shop(offers = 1): NodeData {
  const cards = Array.from({ length: offers }, (_, i) =>
    card(`item${i}`, 620, 150, [text(`labName${i}`, '弹珠炮台', 'name'), priceButton(`btnBuy${i}`, 'coin', 128)]),
  );
  const prefab = screenOf('Shop', [panel('商店', 660, 910, [list('content', 644, 688, cards)])]);
  // Tries again with one more offer until the whole tree has at least 150 nodes.
  return count(prefab) < NODES ? shop(offers + 1) : prefab;
}

class Shop extends BaseView {
  static viewName = 'Shop';

  protected override initButton(): void {
    for (const [name, node] of Object.entries(this.entries)) {
      if (name.startsWith('btn')) this.addClick(node as Node, this.close);
    }
  }
}

/** The processor's time for opening a screen that was open before, with its first frame, but without drawing. */
export async function screen(): Promise<Result[]> {
  const prefabs: Record<string, NodeData> = { Shop: shop(), WaitingView: { name: 'WaitingView' } };
  // Answers within the call itself, so an opening never waits for a later turn of the event loop.
  // Any path without a prefab gets the same 80 by 80 frame.
  const load = (path: string, _kind: string, answer: Answer<unknown>): void => answer(null, prefabs[path] ?? FRAME);
  for (const name of ['common', 'game']) keepBundle({ name, load } as unknown as Bundle);
  // The channel whose screens carry the most ads.
  Object.assign(App, new WXConfig());
  registerComponents();
  LayerMgr.inst.init();
  ViewMgr.inst.UIConfig = { [UI.MYSETERY_VIEW]: [Shop, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER] };

  const blocks = Array.from({ length: BLOCKS }, () => {
    const before = process.cpuUsage();
    for (let i = 0; i < OPENINGS; i++) {
      ViewMgr.inst.show(UI.MYSETERY_VIEW);
      // One frame of a sixtieth of a second: the timers first, then the stage, both before the
      // screen closes again.
      TimerMgr.inst.update(1 / 60);
      stage.step(1 / 60);
      // Closing counts as well: the clock is too coarse to leave it out.
      ViewMgr.inst.close(UI.MYSETERY_VIEW);
    }
    const { user, system } = process.cpuUsage(before);
    // `cpuUsage` counts microseconds. A block of 150,000 is 150 ms, which makes 1.5 ms for each of
    // its 100 openings.
    return (user + system) / 1000 / OPENINGS;
  });
  // With the median, a few slow blocks, such as the first ones before the code is compiled, hardly
  // change the figure.
  return [result('screen', median(blocks), 'ms', 2, 1)];
}
