import { hearers } from './loadPackage';

export function watchPackage(hear: (share: number) => void): () => void {
  hearers.add(hear);
  return () => hearers.delete(hear);
}
