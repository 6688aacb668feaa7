/** Leaves only the brightness of what is on a canvas. */
export function drainColour(paper: CanvasRenderingContext2D, width: number, height: number): void {
  const picture = paper.getImageData(0, 0, width, height);
  const { data } = picture;
  for (let i = 0; i < data.length; i += 4) {
    const light = (data[i] as number) * 0.3 + (data[i + 1] as number) * 0.59 + (data[i + 2] as number) * 0.11;
    data[i] = data[i + 1] = data[i + 2] = light;
  }
  paper.putImageData(picture, 0, 0);
}
