import type { NodeData } from '../../src/engine/assets/PrefabData';
import { holding, sliced, withParts } from './nodes';
import { text } from './texts';

export interface BarOptions {
  colour?: 'green' | 'amber' | 'red' | 'blue';
  /** 0 to 1. */
  progress?: number;
  /** Thin for health over a figure; a thick one has room for words. */
  thin?: boolean;
  /** A pale end shows for a moment what was just lost. */
  trail?: boolean;
  caption?: string;
  labelName?: string;
  fillName?: string;
}

/** The node has the ProgressBar. */
export function bar(name: string, width: number, options: BarOptions = {}): NodeData {
  const { colour = 'green', progress = 1, thin, trail, caption, labelName = '_label', fillName = '_fill' } = options;
  const [height, art] = thin ? [22, ''] : [38, '/thick'];
  const filling = (called: string, tint: string): NodeData =>
    sliced(called, `bar/${tint}${art}`, width, height, { x: -width / 2, anchorX: 0 });
  const whole = holding(
    sliced(name, `bar/back${art}`, width, height),
    ...(trail ? [filling('_trail', 'pale')] : []),
    filling(fillName, colour),
    ...(caption === undefined ? [] : [text(labelName, caption, 'caption', { width: width - 24 })]),
  );
  return withParts(whole, {
    type: 'ProgressBar',
    progress,
    length: width,
    bar: { node: `./${fillName}` },
    trail: trail ? { node: './_trail' } : undefined,
  });
}
