/** What moves most often is named here: such a property is written several times faster than `target[key]`. */
export function setNumber(target: object, key: string, value: number): void {
  const numbers = target as Record<string, number>;
  if (key === 'y') numbers.y = value;
  else if (key === 'x') numbers.x = value;
  else if (key === 'scaleY') numbers.scaleY = value;
  else if (key === 'scaleX') numbers.scaleX = value;
  else if (key === 'scale') numbers.scale = value;
  else if (key === 'angle') numbers.angle = value;
  else if (key === 'opacity') numbers.opacity = value;
  else numbers[key] = value;
}
