import type { Node } from '../tree/Node';
import { Visual } from './Visual';

/** Whether something that shows in the node has a picture that is still to come. */
export const awaitsPicture = (node: Node): boolean =>
  node.live &&
  (node.components.some((part) => part instanceof Visual && part.awaitedPage()) || node.children.some(awaitsPicture));
