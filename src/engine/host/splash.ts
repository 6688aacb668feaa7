/** For when not even the stage works: the page itself says so, with a button that loads it anew. */
export function showTrouble(message: string, retry: string): void {
  const box = document.body.appendChild(document.createElement('div'));
  box.id = 'trouble';
  box.appendChild(document.createElement('p')).textContent = message;
  const button = box.appendChild(document.createElement('button'));
  button.textContent = retry;
  button.addEventListener('click', () => window.location.reload());
}
