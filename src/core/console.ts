/** Nothing that the app writes may reach a traveller's device log. A dev server keeps its console. */
export function silenceConsole(): void {
  if (__DEV__) return;
  const silent = () => undefined;
  Object.assign(console, { log: silent, debug: silent, info: silent, warn: silent, error: silent });
}
