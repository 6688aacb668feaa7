/** Only `X_WINDOW` makes a difference: it darkens all that lies behind it. */
export enum ViewType {
  VIEW = 1,
  WINDOW,
  X_WINDOW,
}
