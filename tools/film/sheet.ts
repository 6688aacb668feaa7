import sharp from 'sharp';

export interface Picture {
  readonly png: Buffer;
  readonly caption: string;
}

const COLUMNS = 5;
/** With more on a sheet, each would be too small to judge. */
export const PICTURES_ON_A_SHEET = 2 * COLUMNS;
const WIDTH = 400;
const GAP = 6;
const CAPTION_HEIGHT = 30;

/** Writes pictures of one shape side by side, each under its caption. */
export async function writeSheet(file: string, pictures: readonly Picture[]): Promise<void> {
  const cells = await Promise.all(pictures.map(captioned));
  await (cells.length > 1 ? sharp(cells, { join: { across: COLUMNS, shim: GAP } }) : sharp(cells[0])).toFile(file);
}

async function captioned({ png, caption }: Picture): Promise<Buffer> {
  const text = `<svg width="${WIDTH}" height="${CAPTION_HEIGHT}">
    <text x="4" y="22" font-family="sans-serif" font-size="18" fill="white">${caption}</text>
  </svg>`;
  return sharp(png)
    .resize(WIDTH)
    .extend({ top: CAPTION_HEIGHT })
    .composite([{ input: Buffer.from(text), left: 0, top: 0 }])
    .toBuffer();
}
