import { OnlinePart } from './OnlinePart';

/** The names of the players over their figures. */
export class NamePlates extends OnlinePart {}
