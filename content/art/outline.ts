import { colours } from './palette';

const WIDTHS = { normal: 2.8, heavy: 4 };

/** Puts one thick ink line around everything in the drawing together. */
export function outlined(drawing: string, weight: keyof typeof WIDTHS = 'normal'): string {
  const id = `outline-${weight}`;
  return `${filter(id, WIDTHS[weight])}<g filter="url(#${id})">${drawing}</g>`;
}

/** Copies of the shape, shifted all around by the line's width and filled with ink, lie under the shape itself. */
function filter(id: string, width: number): string {
  const copies = Array.from({ length: 16 }, (_, i) => {
    const angle = (i * Math.PI) / 8;
    const [dx, dy] = [Math.cos(angle) * width, Math.sin(angle) * width];
    return `<feOffset in="SourceAlpha" dx="${dx.toFixed(2)}" dy="${dy.toFixed(2)}" result="copy${i}"/>`;
  });
  const merged = copies.map((_, i) => `<feMergeNode in="copy${i}"/>`);
  return (
    `<filter id="${id}" x="-25%" y="-25%" width="150%" height="150%" color-interpolation-filters="sRGB">` +
    `${copies.join('')}<feMerge result="around">${merged.join('')}</feMerge>` +
    `<feFlood flood-color="${colours.ink}"/><feComposite in2="around" operator="in" result="line"/>` +
    '<feMerge><feMergeNode in="line"/><feMergeNode in="SourceGraphic"/></feMerge></filter>'
  );
}
