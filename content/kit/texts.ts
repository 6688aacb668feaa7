import type { NodeData } from '../../src/engine/assets/PrefabData';
import { type AlignX, LINE_HEIGHT } from '../../src/engine/text/typeset';
import { colours } from '../art/palette';
import { inkAround, rgb } from './nodes';

const WHITE = '#ffffff';

interface Style {
  readonly size: number;
  readonly colour: string;
  readonly inked?: boolean;
  readonly bold?: boolean;
}

const STYLES = {
  // With a line of ink: on colours, on pictures and on the night.
  banner: { size: 66, colour: WHITE, inked: true, bold: true },
  title: { size: 46, colour: WHITE, inked: true },
  label: { size: 31, colour: WHITE, inked: true },
  caption: { size: 21, colour: WHITE, inked: true },
  gain: { size: 31, colour: colours.coinGain, inked: true, bold: true },
  // Without: on panels and cards.
  name: { size: 31, colour: colours.textDark, bold: true },
  message: { size: 30, colour: colours.textDark },
  body: { size: 22, colour: colours.textSoft },
  warning: { size: 19, colour: '#e0455c' },
} satisfies Record<string, Style>;

export type TextStyle = keyof typeof STYLES;

export interface TextOptions {
  size?: number;
  /** One of the palette. */
  colour?: string;
  /** The text stands with this end on the node's place. */
  align?: AlignX;
  /** A longer text gets smaller letters. Give it wherever the code writes. */
  width?: number;
}

/** Smaller letters keep the line of this size, or it wouldn't hold them together. */
const FULL_LINE_FROM = 31;

const ANCHORS = { left: 0, center: 0.5, right: 1 };

/** One line of text. */
export function text(name: string, words: string, style: TextStyle, options: TextOptions = {}): NodeData {
  return writing(name, words, style, options, options.width ? 'shrink' : 'none');
}

/** A text that breaks its lines at the width, and gets as high as they need. */
export function paragraph(
  name: string,
  words: string,
  width: number,
  style: TextStyle = 'message',
  options: Omit<TextOptions, 'width'> = {},
): NodeData {
  return writing(name, words, style, { ...options, width }, 'wrap');
}

/** A paragraph with marks for colours and outlines in it. */
export function richText(name: string, words: string, width: number, style: TextStyle = 'message'): NodeData {
  const { size, colour } = STYLES[style];
  return { name, color: rgb(colour), parts: [{ type: 'RichText', text: words, size, maxWidth: width }] };
}

function writing(name: string, words: string, style: TextStyle, options: TextOptions, overflow: string): NodeData {
  const usual: Style = STYLES[style];
  const { size = usual.size, colour = usual.colour, align = 'center', width } = options;
  const outline = usual.inked ? inkAround(Math.max(size, FULL_LINE_FROM)) : undefined;
  return {
    name,
    width,
    height: Math.ceil(size * LINE_HEIGHT),
    anchorX: ANCHORS[align],
    color: rgb(colour),
    parts: [{ type: 'Label', text: words, size, bold: usual.bold, outline, alignX: align, overflow }],
  };
}

/** A number that changes all the time, as pictures around the node's place. The code sets the `AtlasText`. */
export const digits = (name: string): NodeData => ({ name, parts: [{ type: 'AtlasText', center: true }] });
