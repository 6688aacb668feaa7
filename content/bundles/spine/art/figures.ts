/*
 * Merges the pictures of the sleeper and ghost puppets into one table.
 */
import { picturesOf } from '../../../kit/skeleton/puppet';
import { ghost } from '../skeletons/ghost/puppet';
import { sleeper } from '../skeletons/sleeper/puppet';

export default { ...picturesOf(sleeper), ...picturesOf(ghost) };
