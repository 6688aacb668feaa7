import { loadBundle } from './engine/assets/bundles';
import { instantiate, registerComponent } from './engine/assets/instantiate';
import type { NodeData } from './engine/assets/PrefabData';
import { boot } from './engine/boot';
import { loadGameFont } from './engine/host/fonts';
import { report } from './engine/host/report';
import { registerEngine } from './engine/register';
import { stage } from './engine/Stage';
import { Night } from './shell/Night';

registerEngine();
registerComponent('Night', Night);

const [clock] = await Promise.all([boot(), loadGameFont()]);
if (import.meta.env.DEV) (await import('./development')).develop(clock);

loadBundle('game', (error, bundle) => {
  if (!bundle) return report(error);
  bundle.load<NodeData>('Night', 'prefab', (problem, prefab) => {
    if (prefab) stage.open(instantiate(prefab));
    else report(problem);
  });
});
