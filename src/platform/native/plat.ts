/** The bridge to the native app shells. Still to come: it gives nothing yet. */
export const plat = {
  exec(_type: 'number' | 'string' | 'boolean', _method: string, ..._args: unknown[]): unknown {
    return undefined;
  },
};
