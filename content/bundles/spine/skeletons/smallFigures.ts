/*
 * Turns every puppet into skeleton data and keeps its name.
 */
import { skeletonOf } from '../../../kit/skeleton/puppet';
import { puppets } from './small/all';

export default Object.fromEntries(Object.entries(puppets).map(([name, puppet]) => [name, skeletonOf(puppet)]));
