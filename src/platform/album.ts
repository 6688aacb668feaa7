import { Lg } from '../foundation/define/Language';
import type { Answers, RenderTarget } from './MiniGameHost';

interface AlbumHost {
  saveImageToPhotosAlbum(options: { filePath: string } & Answers): void;
  showToast(options: { title: string }): void;
}

/** Writes a picture to a temporary file and gives its path. */
export function writePicture(target: RenderTarget): string {
  const { width, height } = target;
  const whole = { x: 0, y: 0, width, height, destWidth: width, destHeight: height };
  return target.toTempFilePathSync({ ...whole, fileType: 'png', quality: 1 });
}

/** Puts a file into the player's album, and tells whether that went well. */
export function saveToAlbum(app: AlbumHost | undefined, filePath: string | null | undefined): void {
  if (!app || !filePath) return;
  app.saveImageToPhotosAlbum({
    filePath,
    success: () => app.showToast({ title: Lg.ALBUM.SAVED }),
    fail: () => app.showToast({ title: Lg.ALBUM.FAILED }),
  });
}
