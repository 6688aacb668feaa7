import { report } from '../host/report';
import type { Component } from '../tree/Component';
import { Node } from '../tree/Node';
import { type AssetRef, fetchAsset, isAssetRef } from './fetchAsset';
import type { NodeData, PartData } from './PrefabData';

/**
 * In a prefab, stands for one of its nodes, by the path from its root; the empty path is the root. A path that begins
 * with "./" leads from the component's own node, so that a piece may be put anywhere.
 */
export interface NodeRef {
  readonly node: string;
}

const types = new Map<string, new () => Component>();

/** Makes components known to prefabs, by names that stay the same when the code is made small. */
export function registerTypes(named: Readonly<Record<string, new () => Component>>): void {
  for (const [name, Type] of Object.entries(named)) types.set(name, Type);
}

export function knowsComponent(name: string): boolean {
  return types.has(name);
}

/** Makes the nodes that a prefab describes. Their components wake up when they come into the tree. */
export function instantiate(prefab: NodeData): Node {
  const wiring: (() => void)[] = [];
  const root = build(prefab, wiring);
  for (const wire of wiring) wire();
  return root;

  function build(data: NodeData, later: (() => void)[]): Node {
    const { parts = [], children = [], active = true, width = 0, height = 0, ...rest } = data;
    const node = Object.assign(new Node(), rest);
    node.setSize(width, height);
    for (const child of children) node.add(build(child, later));
    for (const part of parts) later.push(() => equip(node, part));
    node.active = active;
    return node;
  }

  function equip(node: Node, { type, ...values }: PartData): void {
    const Type = types.get(type);
    if (!Type) return report(new Error(`${prefab.name}/${node.name}: no component "${type}"`));
    const part = node.addComponent(Type);
    // References come last: a picture that is at hand sizes its node by the settings.
    const entries = Object.entries(values);
    for (const [key, value] of entries) if (!refers(value)) Reflect.set(part, key, value);
    for (const [key, value] of entries) if (refers(value)) give(part, key, value);
  }

  function give(part: Component, key: string, value: AssetRef | NodeRef): void {
    if (isAssetRef(value)) fetchAsset(value, (asset) => part.isValid && Reflect.set(part, key, asset));
    else Reflect.set(part, key, follow(value.node, part.node));
  }

  function follow(path: string, own: Node): Node | undefined {
    if (path.startsWith('./')) return own.find(path.slice(2));
    return path ? root.find(path) : root;
  }
}

const isNode = (v: unknown): v is NodeRef => typeof v === 'object' && v !== null && 'node' in v;
const refers = (v: unknown): v is AssetRef | NodeRef => isAssetRef(v) || isNode(v);
