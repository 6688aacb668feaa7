import { outlined } from './outline';

const files = import.meta.glob<string>('./icons/*.svg', { query: '?raw', import: 'default', eager: true });

/** One of the pictures in icons/, by its file name, around the origin. */
export function icon(name: string, size: number): string {
  const file = files[`./icons/${name}.svg`];
  if (!file) throw new Error(`There is no icon "${name}" in content/art/icons.`);
  const corner = -size / 2;
  return outlined(file.replace('<svg', `<svg x="${corner}" y="${corner}" width="${size}" height="${size}"`));
}
