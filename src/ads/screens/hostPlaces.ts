import { attempt } from '../../engine/host/report';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import type { CustomAdSlot } from '../../foundation/channels/CustomAdSlot';
import { host } from '../../platform/host';
import type { HostPoint } from '../weChat/CustomAd';

// All of these are in the host's pixels.
const ROW = { width: 360, height: 106 };
/** An ad at a screen's side. */
export const SIDE_AD = { width: 61.2, height: 80 };
const SIDE_MARGIN = 15;
const BELOW_MENU_BUTTON = 5;
const OFF_SCREEN: HostPoint = { left: 1995, top: 1995 };

/** Where a row of ads, drawn at a share of its full size, lies in the middle of a screen's bottom. */
export function bottomRowPlace(screen: Node, scale: number, raise: number): HostPoint {
  const ratio = windowWidth() / App.VIEW_WIDTH;
  const x = (-ROW.width * scale) / 2 / ratio;
  const y = -App.VIEW_HEIGHT / 2 + raise + (ROW.height * scale) / ratio;
  return toHost(screen.toWorld({ x, y }), ratio);
}

/** What such a row takes of the screen, in design pixels. */
export function heightOfRow(scale: number): number {
  return (ROW.height * scale * App.VIEW_WIDTH) / windowWidth();
}

/** Where an ad at a screen's side lies: at its marker's top left corner, but for what the slot takes from a corner. */
export function getCustomAdStyle(slot: CustomAdSlot, marker: Node | undefined): HostPoint {
  const width = windowWidth();
  const top = (host.weChat?.getMenuButtonBoundingClientRect().bottom ?? 0) + BELOW_MENU_BUTTON;
  const place = marker ? toHost(topLeft(marker), width / App.VIEW_WIDTH) : { ...(slot.style ?? OFF_SCREEN) };
  const corners = [
    [slot.useLeftDef, slot.leftDefOffset, { left: SIDE_MARGIN, top }],
    [slot.useRightDef, slot.rightDefOffset, { left: width - SIDE_AD.width - SIDE_MARGIN, top }],
  ] as const;
  for (const [uses, offset, corner] of corners) {
    for (const side of ['left', 'top'] as const) if (uses?.[side]) place[side] = corner[side] + (offset?.[side] ?? 0);
  }
  return place;
}

/** Where a point of the screen lies in the host's window. */
export function hostPointOf(point: Point): HostPoint {
  return toHost(point, windowWidth() / App.VIEW_WIDTH);
}

/** What a node covers of the host's window. */
export function hostBoxOf(node: Node): HostPoint & { width: number; height: number } {
  // Hosts take their time to tell it.
  const ratio = windowWidth() / App.VIEW_WIDTH;
  const { left, top } = toHost(topLeft(node), ratio);
  const { left: right, top: bottom } = toHost(cornerOf(node, 1, 0), ratio);
  return { left, top, width: right - left, height: bottom - top };
}

function windowWidth(): number {
  return attempt(() => host.weChat?.getSystemInfoSync().windowWidth) ?? App.VIEW_WIDTH;
}

export const topLeft = (node: Node): Point => cornerOf(node, 0, 1);

/** As it is drawn: a node or those around it may be scaled. */
function cornerOf(node: Node, right: 0 | 1, top: 0 | 1): Point {
  return node.toWorld({ x: (right - node.anchorX) * node.width, y: (top - node.anchorY) * node.height });
}

/** `ratio` is the host's pixels for each design pixel. */
function toHost({ x, y }: Point, ratio: number): HostPoint {
  return { left: x * ratio, top: (App.VIEW_HEIGHT - y) * ratio };
}
