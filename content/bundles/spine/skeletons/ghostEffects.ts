/*
 * Builds a skeleton from each ghostly puppet, under its name.
 */
import { skeletonOf } from '../../../kit/skeleton/puppet';
import * as ghostly from './effects/ghostly';

export default Object.fromEntries(Object.entries({ ...ghostly }).map(([name, puppet]) => [name, skeletonOf(puppet)]));
