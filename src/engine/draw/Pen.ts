import type { TextureSource } from 'pixi.js';
import type { PictureMemory } from '../assets/pictureMemory';
import type { Point } from '../tree/geometry';
import type { Edges } from './edges';
import type { Patch } from './Patch';
import type { Transform } from './Transform';

/** Takes what shows, from back to front. It keeps nothing that it is given, so all of that may be used again. */
export interface Pen {
  patch(patch: Patch, at: Transform): void;
  /** Only some triangles of a patch: each three of the corners are one. */
  cutout(patch: Patch, corners: readonly Point[], at: Transform): void;
}

/** The game's canvas. Every frame is drawn anew, between `begin` and `end`. */
export interface Surface extends Pen {
  readonly canvas: HTMLCanvasElement;
  /** Where the pictures lie that it draws. */
  readonly pictures: PictureMemory;
  /** In pixels of the page, and those of the screen for each of them. */
  resize(width: number, height: number, density: number): void;
  /** Brings a texture to where it is drawn from, which its first use would do otherwise. */
  upload(source: TextureSource): void;
  begin(): void;
  /** What follows shows only between these edges on the page, or everywhere again. */
  clip(edges: Edges | null): void;
  end(): void;
  /** How far anything went since this was last asked, in pixels of the page. Infinite where nobody can tell. */
  stride(): number;
}
