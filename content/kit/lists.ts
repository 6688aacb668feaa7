import type { NodeData } from '../../src/engine/assets/PrefabData';
import { column, grid, group, row, SPACE } from './layout';
import { cascading } from './motion';
import { at, holding, named, sliced, withParts } from './nodes';

const FADE = 50;
const BAR = 10;

export interface ListOptions {
  gap?: number;
  /** More than one makes a grid. */
  columns?: number;
  /** The lower end melts into a panel's lilac; not for lists on another ground. */
  fade?: boolean;
  /** The name of the window around the content, which has the ScrollView. */
  viewName?: string;
  /** The items drop in from above. Each must be a `droppingRow`. */
  dropping?: boolean;
  /** The items are there at once, as the lines of a text should be. */
  still?: boolean;
}

/** An item of a `dropping` list. The row keeps its place; what is seen of it is its child "#face". */
export const droppingRow = (name: string, face: NodeData): NodeData =>
  group(name, [named('#face', face)], face.width, face.height);

/** Items that scroll up and down in a window of this size. `name` is that of their parent, which the code fills. */
export function list(
  name: string,
  width: number,
  height: number,
  items: readonly NodeData[],
  {
    gap = SPACE.tight,
    columns = 1,
    fade = true,
    viewName = '#list',
    dropping = false,
    still = false,
  }: ListOptions = {},
): NodeData {
  const cells = columns > 1 ? grid(columns, items, { name, gap }) : column(items, { name, gap });
  // A scroll view puts its content against its left edge.
  const side = Math.max(0, (width - (cells.width ?? 0)) / 2);
  const padding = { paddingLeft: side, paddingRight: side, paddingTop: 4, paddingBottom: fade ? FADE / 2 : 4 };
  const parts = cells.parts?.map((layout) => ({ ...layout, ...padding }));
  const placed = { ...cells, width, anchorY: 1, parts };
  const moving = dropping ? withParts(placed, { type: 'DropIn' }) : cascading(placed);
  const content = still ? placed : moving;
  const track = group('_track', [sliced('_bar', 'list/bar', BAR, height)], BAR, height - 2 * SPACE.tight);
  const end = at(0, (FADE - height) / 2 - 2, sliced('_fade', 'list/fade', width + 4, FADE));
  const view = group(viewName, fade ? [content, end] : [content], width, height);
  return withParts(holding(view, at((width - BAR) / 2, 0, track)), {
    type: 'ScrollView',
    content: { node: `./${name}` },
    bar: { node: './_track/_bar' },
  });
}

/** Items that scroll sideways. */
export function shelf(
  name: string,
  width: number,
  height: number,
  items: readonly NodeData[],
  { gap = SPACE.tight, viewName = '#shelf' }: Pick<ListOptions, 'gap' | 'viewName'> = {},
): NodeData {
  const content = cascading({ ...row(items, { name, gap }), height, anchorX: 0 });
  const scrolling = { type: 'ScrollView', vertical: false, horizontal: true, content: { node: `./${name}` } };
  return withParts(group(viewName, [content], width, height), scrolling);
}

/**
 * A window on any number of rows, for which so many copies of one take turns. The node has the `List`; it needs a size
 * or pins.
 */
export function longList(name: string, copies: number, item: (copy: number) => NodeData): NodeData {
  const { width = 0, height = 0 } = item(0);
  const items = Array.from({ length: copies }, (_, i) => at(0, -(i + 0.5) * height, item(i)));
  const content = { ...group('#rows', items, width, copies * height), anchorY: 1 };
  const view = group(name, [content], width, (copies - 1) * height);
  return withParts(view, { type: 'ScrollView', content: { node: './#rows' } }, { type: 'List' });
}
