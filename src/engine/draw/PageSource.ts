import { ExtensionType, extensions, type GLTextureUploader, TextureSource } from 'pixi.js';

const PIECES = 'pieces';

/** Some rows of a picture. */
export interface Piece {
  readonly picture: ImageBitmap;
  readonly from: number;
  readonly rows: number;
}

/** A picture that lies on the graphics card alone. It comes there piece by piece, and is clear until then. */
export class PageSource extends TextureSource {
  override uploadMethodId = PIECES;
  /** What Pixi uploads next. */
  piece: Piece | null = null;

  constructor({ width, height }: ImageBitmap, density: number) {
    super({ width, height });
    this.resolution = density;
  }
}

const uploader: GLTextureUploader = {
  id: PIECES,
  upload(source, texture, gl) {
    const { target, internalFormat, format, type } = texture;
    const { pixelWidth: width, pixelHeight: height } = source;
    if (texture.width !== width || texture.height !== height) {
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      Object.assign(texture, { width, height });
    }
    const { piece } = source as PageSource;
    if (!piece) return;
    const { picture, from, rows } = piece;
    if (rows === height) return gl.texSubImage2D(target, 0, 0, 0, format, type, picture);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, from);
    gl.texSubImage2D(target, 0, 0, from, width, rows, format, type, picture);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: PIECES, ref: uploader });
