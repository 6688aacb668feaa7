/*
 * Checks that what the content refers to exists, once all bundles are read. Skeletons and
 * particles are searched to any depth for asset references, while prefabs are walked node by node,
 * and the parts of each node are checked for assets, nodes and clips. The helpers return a list
 * that is empty when all is well, so the results can be joined without further tests. A reference
 * into a broken bundle is let through, since its reason is told elsewhere.
 */
import type { AssetRef } from '../../src/engine/assets/fetchAsset';
import type { NodeRef } from '../../src/engine/assets/instantiate';
import type { NodeData, PartData } from '../../src/engine/assets/PrefabData';
import type { AnimationClip } from '../../src/engine/picture/animationClip';
import type { Content } from './read';

/** Lists the assets that others use and no bundle has, and the nodes that prefabs name and don't have. */
export function wrongReferences(content: Content): string[] {
  const wrong: string[] = [];
  for (const [bundle, { prefab: prefabs, skeleton, particles }] of content.bundles) {
    for (const [path, { file, asset }] of [...skeleton, ...particles]) {
      for (const what of unknownWithin(asset)) wrong.push(`"${path}" of ${bundle}/${file}: there is no ${what}`);
    }
    for (const [path, { asset: prefab }] of prefabs) {
      eachNode(prefab, prefab.name, (node, place) => {
        // The place is built from the names on the way down, such as "menu/panel/button".
        const missing = (node.parts ?? []).flatMap((part) => [
          ...unknownValues(part, prefab, node),
          ...unknownInClips(part, node),
        ]);
        for (const what of missing)
          wrong.push(`prefab "${path}" of bundle "${bundle}", node "${place}": there is no ${what}`);
      });
    }
  }
  return wrong;

  // Looks only at the direct values of a part. An object with `asset` and `bundle` is an asset
  // reference, one with `node` is a path to a node, and others are passed over.
  function unknownValues(part: PartData, prefab: NodeData, own: NodeData): string[] {
    return Object.values(part).flatMap((value) => {
      if (typeof value !== 'object' || value === null) return [];
      if ('asset' in value && 'bundle' in value) return unknownAsset(value as AssetRef);
      if (!('node' in value)) return [];
      const { node: path } = value as NodeRef;
      // A path with "./" starts at the node that has the part, any other at the root of the
      // prefab: "./icon" is a child of this node, "icon" one of the root.
      return path.startsWith('./') ? unknownNode(own, path.slice(2)) : unknownNode(prefab, path);
    });
  }

  function unknownWithin(value: unknown): string[] {
    if (typeof value !== 'object' || value === null) return [];
    if ('asset' in value && 'bundle' in value) return unknownAsset(value as AssetRef);
    return Object.values(value).flatMap(unknownWithin);
  }

  function unknownInClips({ clips = {} }: PartData, node: NodeData): string[] {
    return Object.values(clips as Record<string, AnimationClip>).flatMap((clip) => {
      // A track without a node moves the node that has the clip, and the empty path leads there.
      if ('tracks' in clip) return clip.tracks.flatMap((track) => unknownNode(node, track.node ?? ''));
      const { frames, bundle = '' } = clip;
      return frames.flatMap((path) => unknownAsset({ asset: 'frame', bundle, path: String(path) }));
    });
  }

  function unknownAsset({ asset, bundle, path }: AssetRef): string[] {
    return hasAsset(content, { asset, bundle, path }) ? [] : [`${asset} "${path}" in bundle "${bundle}"`];
  }
}

/** What a broken bundle has can't be told for now. */
export function hasAsset({ bundles, broken }: Content, { asset, bundle, path }: AssetRef): boolean {
  return broken.has(bundle) || Boolean(bundles.get(bundle)?.[asset]?.has(path));
}

function unknownNode(root: NodeData, path: string): string[] {
  let at: NodeData | undefined = root;
  // Once a name isn't found, `at` stays undefined to the end. An empty path takes no step and
  // gives the root. Among children of the same name the first one counts.
  for (const name of path ? path.split('/') : []) at = at?.children?.find((child) => child.name === name);
  return at ? [] : [`node "${path}"`];
}

function eachNode(node: NodeData, place: string, visit: (node: NodeData, place: string) => void): void {
  visit(node, place);
  for (const child of node.children ?? []) eachNode(child, `${place}/${child.name}`, visit);
}
