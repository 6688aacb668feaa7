import { Component } from '../tree/Component';

/** Keeps touches in the node's rectangle from everything below it. */
export class InputBlocker extends Component {}
