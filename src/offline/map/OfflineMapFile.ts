/** A map as the game reads it. It knows the layers by their place in the list. */
export interface OfflineMapFile {
  readonly width: number;
  readonly height: number;
  readonly layers: readonly ({ readonly data: readonly number[] } | { readonly objects: readonly MapObject[] })[];
}

export interface MapObject {
  /** The upper left corner of its cell in pixels, counted from the top. */
  readonly x: number;
  readonly y: number;
  readonly properties: Readonly<Record<string, string>>;
}
