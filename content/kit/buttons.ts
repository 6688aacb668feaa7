import type { NodeData } from '../../src/engine/assets/PrefabData';
import { colours, tones } from '../art/palette';
import { type IconName, icon } from './icons';
import { group } from './layout';
import { breathing, squashing } from './motion';
import { at, holding, sized, sliced, withParts } from './nodes';
import { text } from './texts';

/** Orange: the main action and prices. Green: confirm, reward. Blue: friends. Red: alarm. Grey: can't be afforded. */
export const BUTTON_COLOURS = ['orange', 'green', 'blue', 'purple', 'red', 'grey'] as const;
export type ButtonColour = (typeof BUTTON_COLOURS)[number];

/** `lift` is how far the middle of the face lies above that of the picture, which has a lip and a shadow below. */
const SIZES = {
  small: { width: 162, height: 82, letters: 31, icon: 44, lift: 6, sunk: 5, art: '' },
  medium: { width: 248, height: 92, letters: 35, icon: 50, lift: 6, sunk: 5, art: '' },
  large: { width: 428, height: 130, letters: 58, icon: 68, lift: 9, sunk: 11, art: '/large' },
};

/** Free at either end of a button. */
const END = 14;

export interface ButtonOptions {
  size?: keyof typeof SIZES;
  width?: number;
  icon?: IconName;
  /** A second, smaller line; for large buttons. */
  note?: string;
  /** "pressed" stays down, as the chosen one of several. "disabled" is what `setSprGrey` makes of it, and can undo. */
  state?: 'normal' | 'pressed' | 'disabled';
  /** The names of its direct children, where the code wants others than "_label", "_icon" and "_note". */
  labelName?: string;
  iconName?: string;
  noteName?: string;
}

/** The node itself has the picture, so the code can give it another colour. */
export function button(name: string, colour: ButtonColour, caption: string, options: ButtonOptions = {}): NodeData {
  const size = SIZES[options.size ?? 'medium'];
  const { width = size.width, state = 'normal' } = options;
  const pressed = state === 'pressed';
  const body = sliced(name, `button/${colour}${size.art}${pressed ? '/pressed' : ''}`, width, size.height);
  const whole = withFace(body, caption, size.lift - (pressed ? size.sunk : 0), options);
  return squashing(state === 'disabled' ? greyed(whole) : whole);
}

/** The one large orange button of a screen. It breathes. */
export const mainButton = (name: string, caption: string, options: ButtonOptions = {}): NodeData =>
  breathing(button(name, 'orange', caption, { size: 'large', ...options }));

/** Buys something. */
export const priceButton = (name: string, currency: IconName, price: number, options: ButtonOptions = {}): NodeData =>
  button(name, 'orange', String(price), { size: 'small', icon: currency, ...options });

/** Lets any node answer the event "video" with a rewarded video. */
export const rewarding = (node: NodeData): NodeData =>
  withParts(node, { type: 'AdEventComponent', isRewardVideo: true });

/** Gives a reward for a video. Its mark is the direct child "imgVideo". */
export const videoButton = (
  name: string,
  caption: string,
  { colour = 'green', ...options }: Omit<ButtonOptions, 'icon' | 'iconName'> & { colour?: ButtonColour } = {},
): NodeData => rewarding(button(name, colour, caption, { ...options, icon: 'video', iconName: 'imgVideo' }));

/** An upright button with a large icon above its caption, as for the modes. */
export function tileButton(name: string, colour: ButtonColour, kind: IconName, caption: string): NodeData {
  const [width, height] = [164, 162];
  const words = text('_label', caption, 'label', { size: 27, width: width - 2 * END });
  const body = sliced(name, `button/${colour}/large`, width, height);
  return squashing(holding(body, at(0, 24, icon(kind, 86)), at(0, -36, words)));
}

/** Mere words that can be tapped: a way to decline, a link. */
export function textButton(name: string, caption: string, ground: 'panel' | 'night' = 'panel'): NodeData {
  const [size, touchable] = [28, 68];
  const words = text('_label', caption, 'body', {
    size,
    colour: ground === 'panel' ? tones.purple.base : colours.lilac,
  });
  return squashing(group(name, [words], caption.length * size + 2 * END, touchable));
}

function withFace(body: NodeData, caption: string, y: number, options: ButtonOptions): NodeData {
  const size = SIZES[options.size ?? 'medium'];
  const { labelName = '_label', iconName = '_icon', noteName = '_note', note } = options;
  const gap = Math.round(size.icon ** 2 / 320);
  const aside = options.icon ? size.icon + gap : 0;
  const width = (body.width ?? 0) - 2 * END - aside;
  const line = (name: string, words: string, share: number, rise: number): NodeData =>
    at(
      aside / 2,
      y + rise * size.letters,
      text(name, words, 'label', { size: Math.round(size.letters * share), width }),
    );
  const lines = note
    ? [line(labelName, caption, 0.8, 0.24), line(noteName, note, 0.43, -0.48)]
    : [line(labelName, caption, 1, 0)];
  if (!options.icon) return holding(body, ...lines);
  return withParts(
    holding(body, at((size.icon - aside - width) / 2, y, icon(options.icon, size.icon, iconName)), ...lines),
    {
      type: 'IconBeside',
      icon: { node: `./${iconName}` },
      label: { node: `./${labelName}` },
      note: note ? { node: `./${noteName}` } : undefined,
      gap,
    },
  );
}

function greyed(node: NodeData): NodeData {
  const parts = node.parts?.map((part) => (part.type === 'Sprite' ? { ...part, grey: true } : part));
  return { ...node, parts, children: node.children?.map(greyed) };
}

/** A round button with an icon; its caption lies on its lower rim. */
export function roundButton(
  name: string,
  colour: ButtonColour,
  kind: IconName,
  caption = '',
  { labelName = '_label', iconName = '_icon' } = {},
): NodeData {
  const disc = holding(sized(name, 'common', `round/${colour}`, 94), at(0, 2, icon(kind, 58, iconName)));
  return squashing(caption ? holding(disc, at(0, -43, text(labelName, caption, 'caption'))) : disc);
}

export const closeButton = (name = 'btnClose'): NodeData => squashing(sized(name, 'common', 'round/close', 84));
