import type { Node } from '../../src/engine/tree/Node';

/** Reads the screen as a player does: only what shows, and by what it says and not by what its code meant. */

interface Framed {
  readonly frame?: { readonly name: string } | null;
}

const below = (node: Node): Node[] => [node, ...node.children.flatMap(below)];

/** Each program that a test starts has classes of its own, so its parts are known by what they have. */
function partWith<Key extends string>(node: Node, key: Key): Record<Key, unknown> | undefined {
  return node.components.find((part) => key in part) as unknown as Record<Key, unknown> | undefined;
}

/** The words or the digits on a node. */
export function textOn(node: Node | undefined): string | undefined {
  if (!node?.live || !node.opacity) return undefined;
  const digits = partWith(node, 'pieces')?.pieces as { readonly name: string }[] | undefined;
  return digits?.map(({ name }) => name).join('') ?? (partWith(node, 'text')?.text as string | undefined);
}

/** All that can be read on a node and below it, in the order of the tree. */
export function textsIn(node: Node | undefined): string[] {
  return node ? below(node).flatMap((each) => textOn(each) || []) : [];
}

/** The names of the pictures on a node and below it, a figure's single ones included. */
export function picturesIn(node: Node | undefined): string[] {
  const shown = node ? below(node).filter(({ live, opacity }) => live && opacity) : [];
  const pieces = shown.flatMap((each) => [
    partWith(each, 'frame') as Framed | undefined,
    ...((partWith(each, 'pieces')?.pieces as Framed[] | undefined) ?? []),
  ]);
  return pieces.flatMap((piece) => piece?.frame?.name ?? []);
}

/** Whether the picture on a node has lost its colours. */
export function isGrey(node: Node | undefined): boolean | undefined {
  return node && (partWith(node, 'grey')?.grey as boolean | undefined);
}

/** The first one that shows below a node. */
export function partOf(node: Node | undefined, name: string): Node | undefined {
  return node && below(node).find((each) => each.name === name && each.live);
}

/** How much of a bar is coloured, 0 to 1, by the length of its filling. */
export function filledOf(filling: Node | undefined): number | undefined {
  return filling?.live ? filling.width / (filling.parent?.width ?? 0) : undefined;
}
