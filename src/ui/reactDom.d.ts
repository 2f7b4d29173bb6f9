declare module 'react-dom' {
  export function flushSync(change: () => void): void;
  export function preload(address: string, options: { as: 'script' }): void;
}
