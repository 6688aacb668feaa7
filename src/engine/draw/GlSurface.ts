import 'pixi.js/unsafe-eval';
import {
  BatchGeometry,
  RenderContainer,
  type Shader,
  State,
  type TextureSource,
  UniformGroup,
  WebGLRenderer,
} from 'pixi.js';
import { screenCanvas } from '../host/canvas';
import { Batches, cornerOrder } from './Batches';
import { type Edges, inScreenPixels } from './edges';
import { GraphicsMemory } from './GraphicsMemory';
import type { Surface } from './Pen';
import { TextureUnits } from './TextureUnits';
import { washingShader } from './wash';

/** Every phone that knows the newer WebGL has at least these. */
const MOST_UNITS = 32;

/** Draws its batches with WebGL. Pixi looks after textures, shader and buffers, and brings them back when they are lost. */
export class GlSurface extends Batches implements Surface {
  readonly canvas: HTMLCanvasElement;
  readonly pictures: GraphicsMemory;
  private readonly geometry = new BatchGeometry();
  private readonly units: TextureUnits;
  /** The unit of each of a batch's textures, as the shader reads them. */
  private readonly unitsOfBatch: Int32Array;
  private readonly shaderUnits: UniformGroup;
  private readonly shader: Shader;
  /** Whether the shader knows the screen's size. */
  private isFitted = false;
  private readonly state = State.for2d();
  private readonly frame = new RenderContainer(() => this.drawBatches());

  static async create(background: number): Promise<GlSurface> {
    const renderer = new WebGLRenderer();
    // Antialiasing would take a quarter of the painting, and shows nowhere: pictures are soft at their own edges.
    const look = { background, antialias: false, autoDensity: true };
    await renderer.init({ canvas: screenCanvas(), ...look, skipExtensionImports: true });
    return new GlSurface(renderer);
  }

  private constructor(private readonly renderer: WebGLRenderer) {
    const { gl, limits } = renderer;
    const mostTextures = limits.maxBatchableTextures;
    super(mostTextures);
    renderer.runners.contextChange.add({
      contextChange: () => {
        // Pixi forgets what was bound to the first 16 texture units only; the rest would draw black.
        renderer.resetState();
        this.isFitted = false;
      },
    });
    this.canvas = renderer.canvas;
    this.pictures = new GraphicsMemory(renderer);
    this.units = new TextureUnits(Math.min(MOST_UNITS, gl.getParameter(gl.MAX_COMBINED_TEXTURE_IMAGE_UNITS)));
    this.unitsOfBatch = new Int32Array(mostTextures);
    this.shaderUnits = new UniformGroup({ uTextures: { value: this.unitsOfBatch, type: 'i32', size: mostTextures } });
    this.shader = washingShader(this.shaderUnits, mostTextures);
    this.geometry.indexBuffer.data = cornerOrder();
  }

  resize(width: number, height: number, density: number): void {
    this.renderer.resize(width, height, density);
    this.isFitted = false;
  }

  upload(source: TextureSource): void {
    const { gl, texture } = this.renderer;
    if (!gl.isContextLost()) texture.initSource(source);
  }

  protected draw(corners: Float32Array, used: number, wipeFirst: boolean): void {
    // Texts without their pictures would flash up.
    if (!this.pictures.isWhole) return;
    this.geometry.getBuffer('aPosition').setDataWithSize(corners, used, true);
    this.renderer.render({ container: this.frame, clear: wipeFirst });
  }

  private drawBatches(): void {
    const { renderer, shader, state, units, unitsOfBatch } = this;
    renderer.shader.bind(shader, true);
    if (!this.isFitted) renderer.shader.updateUniformGroup(renderer.globalUniforms.uniformGroup);
    this.isFitted = true;
    renderer.geometry.bind(this.geometry, shader.glProgram);
    for (const { start, end, additive, clip, sources } of this.batches) {
      state.blendMode = additive ? 'add' : 'normal';
      renderer.state.set(state);
      for (let i = 0; i < sources.length; i++) {
        const source = sources[i] as TextureSource;
        const unit = units.unitOf(source, sources);
        renderer.texture.bind(source, unit);
        unitsOfBatch[i] = unit;
      }
      renderer.shader.updateUniformGroup(this.shaderUnits);
      if (clip) this.scissor(clip);
      renderer.geometry.draw('triangle-list', end - start, start);
      if (clip) renderer.gl.disable(renderer.gl.SCISSOR_TEST);
    }
  }

  private scissor(clip: Edges): void {
    const { gl, resolution } = this.renderer;
    const { left, top, right, bottom } = inScreenPixels(clip, resolution);
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(left, this.canvas.height - bottom, right - left, bottom - top);
  }
}
