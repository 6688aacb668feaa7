import type { GameConsole } from '../../src/engine/GameConsole';
import type { Node } from '../../src/engine/tree/Node';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { digest } from '../../tools/matches/digest';

const FRAMES_BETWEEN_DIGESTS = 64;

declare const game: GameConsole;

/** The full path of a node in a screen: several screens have a button of the same name. */
export function pathIn(screen: string, name: string): string {
  const root = game.node(screen);
  const queue = root ? [root] : [];
  for (const node of queue) {
    if (node.name === name && node.live) return pathOf(node, root?.parent);
    queue.push(...node.children);
  }
  return `${screen}/${name}`;
}

function pathOf(node: Node, end: Node | null | undefined): string {
  const { parent } = node;
  return parent && parent !== end ? `${pathOf(parent, end)}/${node.name}` : node.name;
}

/** Notes what the running match is like, every second of it. */
export function watchMatch(): Record<number, string> {
  const seen: Record<number, string> = {};
  const core = LogicMgr.inst.realityCore;
  if (!core) return seen;
  const update = core.update.bind(core);
  core.update = (dt) => {
    if (core.frame % FRAMES_BETWEEN_DIGESTS === 0) seen[core.frame] ??= digest(core);
    update(dt);
  };
  return seen;
}
