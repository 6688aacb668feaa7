/** Where the operator's server is; ends with "/". Empty: there is none. A page that comes from our `server/` names it. */
export function serverAddress(): string {
  const named = globalThis.document?.getElementById('operator')?.textContent;
  const set = import.meta.env.VITE_OPERATOR_URL || '';
  return set.replace(/[^/]$/, '$&/') || (named ? JSON.parse(named) : '');
}
