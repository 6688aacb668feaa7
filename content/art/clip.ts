/** The part of a drawing that lies inside a path. */
export function clip(path: string, drawing: string): string {
  const id = `clip-${hash(path)}`;
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${drawing}</g>`;
}

/** The same path always has the same name, so that a picture's text doesn't depend on what was drawn before it. */
function hash(text: string): string {
  let sum = 0;
  for (let i = 0; i < text.length; i++) sum = (Math.imul(sum, 31) + text.charCodeAt(i)) | 0;
  return (sum >>> 0).toString(36);
}
