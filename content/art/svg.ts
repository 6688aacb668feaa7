import type { Picture } from './Picture';

const DEFINITION = /<(clipPath|filter|linearGradient|radialGradient) id="([^"]+)".*?<\/\1>/gs;

/**
 * A picture as a complete SVG document. Every drawing brings the clip paths, gradients and filters that it uses; here
 * each of them moves to the front, once.
 */
export function wrapSvg({ svg, width, height }: Picture): string {
  const definitions = new Map<string, string>();
  const drawing = svg.replace(DEFINITION, (text, _tag, id) => {
    const known = definitions.get(id);
    if (known !== undefined && known !== text) throw new Error(`Two definitions in one picture have the id "${id}".`);
    definitions.set(id, text);
    return '';
  });
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"` +
    ` font-family="Lilita One, ZCOOL KuaiLe"><defs>${[...definitions.values()].join('')}</defs>${drawing}</svg>`
  );
}
