/** What the renderer will ask for: a canvas has one context, and whoever comes first decides about it. */
const LOOK = { alpha: false, antialias: false, stencil: true };

const VERTEX = `
  attribute vec2 corner;
  uniform vec2 size;
  varying vec2 place;
  void main() {
    place = vec2(corner.x, 1.0 - corner.y);
    gl_Position = vec4((corner * 2.0 - 1.0) * size, 0.0, 1.0);
  }`;
const FRAGMENT = `
  precision mediump float;
  uniform sampler2D picture;
  varying vec2 place;
  void main() { gl_FragColor = texture2D(picture, place); }`;
const CORNERS = new Float32Array([0, 0, 1, 0, 0, 1, 1, 1]);

/** Makes a function that draws a picture over the whole screen, with its middle in the middle. */
export function firstPicture(screen: HTMLCanvasElement, image: HTMLImageElement): () => void {
  const gl = (screen.getContext('webgl2', LOOK) ?? screen.getContext('webgl', LOOK)) as WebGLRenderingContext | null;
  return gl ? onGraphicsCard(gl, screen, image) : () => drawPlain(screen, image);
}

/** How large the picture is when it just covers the screen, in screens. */
function covering(screen: HTMLCanvasElement, image: HTMLImageElement): [number, number] {
  const wider = (image.width * screen.height) / (image.height * screen.width);
  return [Math.max(1, wider), Math.max(1, 1 / wider)];
}

function drawPlain(screen: HTMLCanvasElement, image: HTMLImageElement): void {
  const [x, y] = covering(screen, image);
  const { width, height } = screen;
  const paper = screen.getContext('2d', LOOK) as CanvasRenderingContext2D;
  paper.drawImage(image, ((1 - x) / 2) * width, ((1 - y) / 2) * height, x * width, y * height);
}

function onGraphicsCard(gl: WebGLRenderingContext, screen: HTMLCanvasElement, image: HTMLImageElement): () => void {
  const program = gl.createProgram();
  for (const [kind, code] of [
    [gl.VERTEX_SHADER, VERTEX],
    [gl.FRAGMENT_SHADER, FRAGMENT],
  ] as const) {
    const shader = gl.createShader(kind) as WebGLShader;
    gl.shaderSource(shader, code);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  const corner = gl.getAttribLocation(program, 'corner');

  return () => {
    // The renderer remembers what it has set, so all that changes here is put back.
    const before = {
      program: gl.getParameter(gl.CURRENT_PROGRAM),
      buffer: gl.getParameter(gl.ARRAY_BUFFER_BINDING),
      texture: gl.getParameter(gl.TEXTURE_BINDING_2D),
      unit: gl.getParameter(gl.ACTIVE_TEXTURE) - gl.TEXTURE0,
      viewport: gl.getParameter(gl.VIEWPORT),
    };
    const buffer = gl.createBuffer();
    gl.bindBuffer(gl.ARRAY_BUFFER, buffer);
    gl.bufferData(gl.ARRAY_BUFFER, CORNERS, gl.STATIC_DRAW);
    const texture = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, texture);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, image);
    for (const side of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T]) gl.texParameteri(gl.TEXTURE_2D, side, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR);

    gl.useProgram(program);
    gl.uniform2f(gl.getUniformLocation(program, 'size'), ...covering(screen, image));
    gl.uniform1i(gl.getUniformLocation(program, 'picture'), before.unit);
    gl.enableVertexAttribArray(corner);
    gl.vertexAttribPointer(corner, 2, gl.FLOAT, false, 0, 0);
    gl.viewport(0, 0, screen.width, screen.height);
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, CORNERS.length / 2);

    gl.disableVertexAttribArray(corner);
    const [x, y, width, height] = before.viewport;
    gl.viewport(x, y, width, height);
    gl.useProgram(before.program);
    gl.bindTexture(gl.TEXTURE_2D, before.texture);
    gl.bindBuffer(gl.ARRAY_BUFFER, before.buffer);
    gl.deleteTexture(texture);
    gl.deleteBuffer(buffer);
  };
}
