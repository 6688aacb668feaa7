import type { NodeData } from '../../src/engine/assets/PrefabData';
import { closeButton } from './buttons';
import { group, SPACE } from './layout';
import { popping } from './motion';
import { at, holding, sliced, withParts } from './nodes';
import { text } from './texts';

/** The height of the purple band with the title. */
export const HEADER = 92;

export interface PanelOptions {
  /** For the code to reach it. */
  name?: string;
  titleName?: string;
  /** The name of the close button, or none at all. */
  close?: string | false;
}

/** A dialog with a title and "btnClose". The children's origin is the middle of the whole, header included. */
export function panel(
  title: string,
  width: number,
  height: number,
  children: readonly NodeData[],
  { name, titleName = '_title', close = 'btnClose' }: PanelOptions = {},
): NodeData {
  const top = height / 2;
  const header = at(0, top - HEADER / 2, sliced('_header', 'panel/header', width + 12, HEADER + 8));
  const words = at(0, top - HEADER / 2 + 3, text(titleName, title, 'title', { width: width - 140 }));
  const whole = plainPanel(width, height, [header, words, ...children], name);
  return close ? holding(whole, at(width / 2 - 14, top - 14, closeButton(close))) : whole;
}

/**
 * A dialog that is as high as the children that show, one below the other. Give it `anchorY: 1` to keep its header in
 * place. It keeps no touches from what lies behind it.
 */
export function growingPanel(
  title: string,
  width: number,
  children: readonly NodeData[],
  { name = '#panel', titleName = '_title' }: Omit<PanelOptions, 'close'> = {},
): NodeData {
  const header = holding(
    sliced('#header', 'panel/header', width + 12, HEADER + 8),
    at(0, 3, text(titleName, title, 'title', { width: width - 140 })),
    at(width / 2 - 14, HEADER / 2 - 14, closeButton()),
  );
  const body = sliced(name, 'panel', width + 12, 2 * HEADER, { children: [header, ...children] });
  // Below the last child are the panel's lip and its shadow.
  return withParts(body, { type: 'Layout', direction: 'column', spacingY: SPACE.tight, paddingBottom: 42, fit: true });
}

/** A lilac window without a header. It pops in, and keeps touches from what lies behind it. */
export function plainPanel(width: number, height: number, children: readonly NodeData[], name = '#panel'): NodeData {
  // The picture has room around it for its line and its shadow.
  const body = at(0, -7, sliced('_body', 'panel', width + 12, height + 22));
  return popping(withParts(group(name, [body, ...children], width, height), { type: 'InputBlocker' }));
}

/** A purple field on a panel, for the one thing that matters there; from 90 high. */
export const band = (width: number, height: number, children: readonly NodeData[], name = '#band'): NodeData =>
  sliced(name, 'panel/band', width, height, { children });

/** A pale hollow in a panel, which holds things together. */
export const well = (width: number, height: number, children: readonly NodeData[], name = '#well'): NodeData =>
  sliced(name, 'field', width, height, { children });
