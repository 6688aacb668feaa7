/** Counts what the page's graphics card is told to draw. */
export const drawn = { calls: 0 };

for (const name of ['drawElements', 'drawArrays'] as const) {
  const draw = WebGL2RenderingContext.prototype[name];
  WebGL2RenderingContext.prototype[name] = function (this: WebGL2RenderingContext, ...args: number[]) {
    drawn.calls++;
    Reflect.apply(draw, this, args);
  };
}
