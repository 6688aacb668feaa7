import { getBundle } from '../../src/engine/assets/bundles';
import { instantiate, knowsComponent } from '../../src/engine/assets/instantiate';
import type { NodeData } from '../../src/engine/assets/PrefabData';
import { Graphics } from '../../src/engine/picture/Graphics';
import { stage } from '../../src/engine/Stage';
import { Node } from '../../src/engine/tree/Node';
import { stretch } from '../../src/ui/views/stretch';

/** Light enough for outlines of ink to show on it. */
const NIGHT = { color: 0x3a2e7e };
const WIDER_THAN_ANY_SCREEN = 4000;

/** `window.gallery`: puts one prefab at a time on the stage, as a screen's layer would hold it. */
export class Gallery {
  constructor(readonly prefabs: readonly string[]) {}

  /** Takes one of `prefabs`. With `hidden`, its inactive nodes show too. */
  show(name: string, hidden = false): void {
    const [bundle = '', ...path] = name.split('/');
    const prefab = getBundle(bundle)?.get<NodeData>(path.join('/'), 'prefab');
    if (!prefab) throw new Error(`no prefab "${name}"`);
    const layer = stretch(new Node('gallery'));
    const size = WIDER_THAN_ANY_SCREEN;
    layer.addComponent(Graphics).rect(-size / 2, -size / 2, size, size, NIGHT);
    stage.open(layer);
    const node = instantiate({ ...forShow(prefab, hidden), active: true });
    layer.add(node.width || node.height ? node : stretch(node));
  }
}

/** The components of the game itself aren't registered here: they would start it. */
function forShow(node: NodeData, hidden: boolean): NodeData {
  return {
    ...node,
    active: hidden || node.active,
    parts: node.parts?.filter((part) => knowsComponent(part.type)),
    children: node.children?.map((child) => forShow(child, hidden)),
  };
}
