/*
 * Merges the pictures of all puppets exported by `ghostly` into one table.
 */
import { picturesOf } from '../../../kit/skeleton/puppet';
import * as ghostly from '../skeletons/effects/ghostly';

export default Object.assign({}, ...Object.values({ ...ghostly }).map(picturesOf));
