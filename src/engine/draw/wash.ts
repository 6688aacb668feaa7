import {
  CanvasSource,
  colorBitGl,
  compileHighShaderGlProgram,
  DOMAdapter,
  generateTextureBatchBitGl,
  roundPixelsBitGl,
  Shader,
  Texture,
  type UniformGroup,
} from 'pixi.js';
import { drainColour } from './drainColour';

/**
 * How a picture is coloured: as it was drawn, without colour, or nearly white. The numbers go to the graphics card with
 * each corner, in a place where Pixi reads a 1 as an order of its own.
 */
export const Wash = { none: 0, grey: 2, white: 3 } as const;
export type Wash = (typeof Wash)[keyof typeof Wash];

export const washOf = ({ white, grey }: { readonly white: boolean; readonly grey: boolean }): Wash =>
  white ? Wash.white : grey ? Wash.grey : Wash.none;

/** Not quite white: a face that is hit can still be made out. */
const WHITENESS = 0.8;

/** Pixi's shader for batches, which also washes. `units` tells where it finds each texture. */
export function washingShader(units: UniformGroup, mostTextures: number): Shader {
  const wash = {
    name: 'wash',
    vertex: { header: 'out float vWash;', main: 'vWash = aTextureIdAndRound.x;' },
    fragment: {
      header: 'in float vWash;',
      main: `
        if (vWash > 2.5) outColor.rgb = mix(outColor.rgb, vec3(outColor.a), ${WHITENESS});
        else if (vWash > 1.5) outColor.rgb = vec3(dot(outColor.rgb, vec3(0.299, 0.587, 0.114)));
      `,
    },
  };
  const bits = [colorBitGl, generateTextureBatchBitGl(mostTextures), wash, roundPixelsBitGl];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name: 'batch', bits }),
    resources: { units },
  });
}

const made = { [Wash.grey]: new WeakMap<Texture, Texture>(), [Wash.white]: new WeakMap<Texture, Texture>() };

/** A washed copy of a picture, for the plain canvas. */
export function washed(texture: Texture, wash: Exclude<Wash, 0>): Texture {
  let copy = made[wash].get(texture);
  if (!copy) {
    copy = new Texture({ source: washedSource(texture, wash) });
    made[wash].set(texture, copy);
  }
  return copy;
}

function washedSource({ source, frame }: Texture, wash: Wash): CanvasSource {
  const k = source.resolution;
  const canvas = DOMAdapter.get().createCanvas(Math.ceil(frame.width * k), Math.ceil(frame.height * k));
  // Kept off the graphics card: to read pixels back from there stalls the frame.
  const paper = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  const { x, y, width, height } = frame;
  paper.drawImage(source.resource, x * k, y * k, width * k, height * k, 0, 0, canvas.width, canvas.height);
  if (wash === Wash.grey) drainColour(paper, canvas.width, canvas.height);
  else whiten(paper, canvas.width, canvas.height);
  return new CanvasSource({ resource: canvas, resolution: k });
}

function whiten(paper: CanvasRenderingContext2D, width: number, height: number): void {
  paper.globalCompositeOperation = 'source-atop';
  paper.fillStyle = `rgba(255, 255, 255, ${WHITENESS})`;
  paper.fillRect(0, 0, width, height);
}
