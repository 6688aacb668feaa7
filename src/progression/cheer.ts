import type { Node } from '../engine/tree/Node';
import { Mp3Key } from '../foundation/define/Const';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { Pop } from '../ui/motions/PopIn';

const JUMP_FROM = 1.3;

/** The player has got something: a sound plays, and what shows it jumps, if it is in sight. */
export function cheer(node: Node | undefined): void {
  if (node) jump(node);
  AudioMgr.inst.play(false, Mp3Key.LEVELUP);
}

/** For the eye alone: the node's own scale and place stay as they are. */
export function jump(node: Node): void {
  const pop = node.get(Pop) ?? node.addComponent(Pop);
  pop.from = JUMP_FROM;
  pop.play(0);
}
