import * as greying from './greying';
import * as labels from './labels';
import * as looks from './looks';
import * as parts from './parts';

export { TRANSFORM_TYPE } from './TRANSFORM_TYPE';
export { WIDGET_TYPE } from './WIDGET_TYPE';

/** Sets and reads what a node shows, without asking first whether there is a node and whether it has the part. */
export const CompUtils = { ...labels, ...parts, ...looks, ...greying };
