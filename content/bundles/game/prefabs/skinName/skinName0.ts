/*
 * Exports the name sign that nameSign builds for number 0.
 */
import { nameSign } from '../../pieces/nameSign';

export default nameSign(0);
