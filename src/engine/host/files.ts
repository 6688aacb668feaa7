/** Reads files of the game and of other addresses. Every function fails with an error that names the address. */

async function open(url: string): Promise<Response> {
  const answer = await fetch(url).catch((error) => {
    throw new Error(`${url}: ${error}`);
  });
  if (!answer.ok) throw new Error(`${url}: ${answer.status}`);
  return answer;
}

export async function readJson(url: string): Promise<unknown> {
  const answer = await open(url);
  return answer.json().catch((error) => {
    throw new Error(`${url}: ${error}`);
  });
}

export async function readBytes(url: string): Promise<ArrayBuffer> {
  return (await open(url)).arrayBuffer();
}

/** A picture, ready to be drawn. A bitmap stays decoded; an image would be decoded again in the frame that first shows it. */
export async function readPicture(url: string): Promise<ImageBitmap> {
  const file = await (await open(url)).blob();
  return createImageBitmap(file).catch(() => {
    throw new Error(`${url}: no picture`);
  });
}
