import type { Answer, Bundle } from '../../engine/assets/Bundle';
import { loadBundle } from '../../engine/assets/bundles';
import type { Frame } from '../../engine/assets/Frame';
import { instantiate } from '../../engine/assets/instantiate';
import { loadPictures } from '../../engine/assets/loadPictures';
import type { AssetKind } from '../../engine/assets/Manifest';
import type { NodeData } from '../../engine/assets/PrefabData';
import { loadRemote, type RemoteAsset } from '../../engine/assets/remote';
import { report } from '../../engine/host/report';
import { Sprite } from '../../engine/picture/Sprite';
import type { Node } from '../../engine/tree/Node';
import { Handler, type Owner } from '../Handler';
import { Singleton } from '../Singleton';
import { LogUtils } from '../utils/LogUtils';
import { loadInTurn, type RemoteAnswers } from './loadInTurn';
import { type Progress, preloadInTurn, type Selection } from './preloadInTurn';

/**
 * Loads everything the game shows and plays. What is at hand is given before the call returns, all else later, so callers
 * have to work with both. Nothing is ever unloaded but decoded pictures, which come back by themselves.
 */
export class LoadMgr extends Singleton {
  declare static readonly inst: LoadMgr;
  private requests = 0;
  /** The request whose picture a node shows. */
  private readonly shown = new WeakMap<Node, number>();

  loadBundle(name: string, cb: Answer<Bundle>): void {
    loadBundle(name, cb);
  }

  /** Without a type, any asset at that path will do. */
  loadAssetFromBundle<T>(bundle: string, path: string, cb: Answer<T>, type?: AssetKind): void {
    this.loadBundle(bundle, (error, found) => {
      if (!found) {
        LogUtils.warn('[loadAssetFromBundle] loadbundle err:', error);
        return cb(error);
      }
      found.load<T>(path, type, (problem, asset) => {
        if (problem) LogUtils.warn('[bundle.load] err:', problem, bundle, path);
        cb(problem, asset);
      });
    });
  }

  /** Gives a new node. After a failure nothing is called. */
  loadPrefab(bundle: string, path: string, cb: (node: Node) => void): void {
    const take: Answer<NodeData> = (error, prefab) => {
      if (prefab) cb(instantiate(prefab));
      else LogUtils.warn('[loadPrefab] err:', error);
    };
    this.loadAssetFromBundle(bundle, path, take, 'prefab');
  }

  /** Gives a screen's prefab, from which the caller makes the nodes. */
  loadView(
    bundle: string,
    viewName: string,
    cb: (error: null, prefab: NodeData) => void,
    errCb?: (error: Error | null) => void,
  ): void {
    if (!viewName) return LogUtils.error('inputed empty viewName!');
    const take: Answer<NodeData> = (error, prefab) => (prefab ? cb(null, prefab) : errCb?.(error));
    this.loadAssetFromBundle(bundle, viewName, take, 'prefab');
  }

  /** Loads all of one bundle after the other. A failure ends it: `failed` runs instead of `done`. */
  preloadBundle(
    names: string | readonly string[],
    progress: Progress,
    done: () => void,
    failed?: () => void,
    select?: Selection,
  ): void {
    const list = [names].flat();
    const succeeded = (): void => {
      LogUtils.log('[PreloadBundle] ', list, 'successful');
      done();
    };
    preloadInTurn(list, progress, succeeded, failed, select);
  }

  /**
   * Makes all that a picture, skeleton or prefab shows ready to be drawn, so that nothing marked `later` pops in. `done`
   * runs after a failure too: what is missing shows when it has come.
   */
  preloadPictures(bundle: string, path: string, type: AssetKind, done: () => void): void {
    loadPictures({ asset: type, bundle, path })
      .catch((error) => LogUtils.warn('[preloadPictures] err:', error))
      .then(done)
      .catch(report);
  }

  loadSprite(bundle: string, path: string, cb: (frame: Frame) => void): void {
    this.loadLocal(bundle, path, Handler.create(cb, this), 'frame');
  }

  /** Shows a picture on the node's sprite, unless one that was asked for later is there already. */
  setSprite(node: Node | null | undefined, bundle: string, path: string | number, cb?: (node: Node) => void): void {
    const request = ++this.requests;
    this.loadSprite(bundle, String(path), (frame) => {
      const sprite = this.spriteFor(request, node);
      if (!sprite) return;
      sprite.frame = frame;
      cb?.(sprite.node);
    });
  }

  /** After a failure the handler isn't called. */
  loadLocal<T>(bundle: string, path: string, handler: Handler<[T]>, type?: AssetKind): void {
    const take: Answer<T> = (error, asset) => {
      if (asset === undefined) LogUtils.warn('loadAsset error', path, error);
      else handler.exec(asset);
    };
    this.loadAssetFromBundle(bundle, path, take, type);
  }

  /** Loads a picture or a sound from any address. After a failure the handler isn't called. */
  loadExternal<T extends RemoteAsset>(url: string, handler: Handler<[T]>): void {
    loadRemote<T>(url, (error, asset) => {
      if (asset === undefined) LogUtils.warn('load ExternalAsset error', url, error);
      else handler.exec(asset);
    });
  }

  /** As `setSprite`, with a picture from any address. The node takes its size. */
  setExternalSprite(node: Node | null | undefined, url: string, cb?: () => void, owner?: Owner): void {
    const request = ++this.requests;
    const show = (frame: Frame): void => {
      const sprite = this.spriteFor(request, node);
      if (!sprite) return;
      sprite.frame = null;
      sprite.mode = 'simple';
      sprite.sizeMode = 'trimmed';
      sprite.frame = frame;
      if (cb) Handler.create(cb, owner).exec();
    };
    this.loadExternal(url, Handler.create(show, this));
  }

  /** Loads one address after the other. A single one is answered by itself, several by a list of errors and one of assets. */
  loadRemote<T extends RemoteAsset = Frame>(url: string, cb: Answer<T>): void;
  loadRemote<T extends RemoteAsset = Frame>(urls: readonly string[], cb: RemoteAnswers<T>): void;
  loadRemote<T extends RemoteAsset>(urls: string | readonly string[], cb: Answer<T> | RemoteAnswers<T>): void {
    const answer = cb as RemoteAnswers<T>;
    loadInTurn<T>([urls].flat(), (errors, assets) => {
      if (errors.length > 1) answer(errors, assets);
      else answer(errors[0] ?? null, assets[0]);
    });
  }

  /** The node's sprite, if it still waits for what this request brings. */
  private spriteFor(request: number, node: Node | null | undefined): Sprite | undefined {
    const sprite = node?.isValid ? node.get(Sprite) : undefined;
    if (!node || !sprite || request < (this.shown.get(node) ?? 0)) return undefined;
    this.shown.set(node, request);
    return sprite;
  }
}
