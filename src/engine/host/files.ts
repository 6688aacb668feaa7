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

/** A picture, ready to be drawn. */
export function readPicture(url: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = url;
  return image.decode().then(
    () => image,
    () => {
      throw new Error(`${url}: no picture`);
    },
  );
}
