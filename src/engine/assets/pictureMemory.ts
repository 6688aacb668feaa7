type Read = () => Promise<ImageBitmap>;

/** Where decoded pictures lie, ready to be drawn. */
export interface PictureMemory {
  /**
   * Settles when the picture can be drawn, with what to draw it from. A graphics card that was lost reads it `again`.
   * `freed` is what the same picture was drawn from before, if it was freed since.
   */
  take(picture: ImageBitmap, density: number, again: Read, freed?: unknown): Promise<unknown>;
  free(image: unknown): void;
}

/** That of the plain renderer, and of a game that isn't drawn. */
export const mainMemory: PictureMemory = {
  take: async (picture) => picture,
  free: (image) => (image as ImageBitmap).close(),
};

let memory: PictureMemory | Promise<PictureMemory> = mainMemory;

/** To be called before the first picture comes. Those that are there before the renderer wait for it. */
export function keepPicturesIn(place: Promise<PictureMemory>): void {
  memory = place;
}

/** Reads a picture, and gives what it is drawn from. */
export async function keepPicture(read: Read, density: number, freed?: unknown): Promise<unknown> {
  const picture = await read();
  return (await memory).take(picture, density, read, freed);
}

export async function freePicture(image: unknown): Promise<void> {
  (await memory).free(image);
}
