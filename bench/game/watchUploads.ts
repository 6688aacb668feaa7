/**
 * A script for the page, to run before the game: `uploads` holds the bytes of all pictures that WebGL was given, frame by
 * frame. Memory that is only set aside for a picture doesn't count.
 */
export const WATCH_UPLOADS = `{
  window.uploads = [0];
  const BYTES = 4;
  const add = (pixels) => { uploads[uploads.length - 1] += pixels * BYTES; };
  const frame = () => {
    uploads.push(0);
    requestAnimationFrame(frame);
  };
  requestAnimationFrame(frame);
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    let latest = 0;
    const watch = (name, pixelsOf) => {
      const call = prototype[name];
      prototype[name] = function (...args) {
        add(latest = pixelsOf(args));
        return call.apply(this, args);
      };
    };
    const sizeOf = ({ width, height }) => width * height;
    watch('texImage2D', (args) => args.length === 6 ? sizeOf(args[5]) : args[8] === null ? 0 : args[3] * args[4]);
    watch('texSubImage2D', (args) => args.length === 7 ? sizeOf(args[6]) : args[4] * args[5]);
    const { generateMipmap } = prototype;
    prototype.generateMipmap = function (target) {
      add(latest / 3);
      generateMipmap.call(this, target);
    };
  }
}`;
