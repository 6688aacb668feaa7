/** A sleeper of the offline game, as far as others ask about one yet. */
export interface Role {
  readonly isSleep: boolean;
}
