/** A side that a widget can pin, named as the widget names it. */
export enum WIDGET_TYPE {
  top,
  bottom,
  right,
  left,
}
