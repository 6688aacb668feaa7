// Packages whose own types can't be found from the way we import them, or that have none.

declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker, PACKING_LOGIC } from 'maxrects-packer';
}

declare module 'subset-font' {
  interface Options {
    targetFormat: 'truetype' | 'woff2';
    keepAllGlyphs?: boolean;
  }
  export default function subsetFont(font: Uint8Array, characters: string, options: Options): Promise<Buffer>;
}

declare module 'fontverter' {
  export function convert(font: Uint8Array, format: 'truetype'): Promise<Buffer>;
}
