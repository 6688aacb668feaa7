import * as greying from './greying';
import * as labels from './labels';
import * as parts from './parts';
import * as properties from './properties';

export { WIDGET_TYPE } from './parts';
export { TRANSFORM_TYPE } from './properties';

/** Sets and reads what a node shows, without asking first whether there is a node and whether it has the part. */
export const CompUtils = { ...labels, ...parts, ...properties, ...greying };
