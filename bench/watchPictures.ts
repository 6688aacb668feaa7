/** A script for the page, to run before the game: adds up the memory of all decoded pictures, four bytes for each pixel. */
export const WATCH_PICTURES = `{
  window.pictureBytes = 0;
  window.heldPictureBytes = 0;
  const sizes = new WeakMap();
  const decode = createImageBitmap;
  window.createImageBitmap = async (...file) => {
    const picture = await decode(...file);
    const bytes = picture.width * picture.height * 4;
    sizes.set(picture, bytes);
    pictureBytes += bytes;
    heldPictureBytes += bytes;
    return picture;
  };
  const { close } = ImageBitmap.prototype;
  ImageBitmap.prototype.close = function () {
    heldPictureBytes -= sizes.get(this) ?? 0;
    sizes.delete(this);
    close.call(this);
  };
}`;
