/**
 * Tells the type checker about react-dom's preload, for scripts only.
 */
declare module 'react-dom' {
  export function preload(address: string, options: { as: 'script' }): void;
}
