/*
 * Merges the pictures of all the small puppets into one table.
 */
import { picturesOf } from '../../../kit/skeleton/puppet';
import { puppets } from '../skeletons/small/all';

export default Object.assign({}, ...Object.values(puppets).map(picturesOf));
