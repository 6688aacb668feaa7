/** The layers from back to front, by the names of their nodes. */
export enum ViewLayerType {
  BOTTOM_LAYER = 'bottom_layer',
  MIDDLE_LAYER = 'middle_layer',
  WINDOW_LAYER = 'window_layer',
  GUIDE_LAYER = 'guide_layer',
  MAX_LAYER = 'max_layer',
  GM_LAYER = 'gm_layer',
}
