declare module '*.png' {
  const source: import('react-native').ImageRequireSource;
  export default source;
}

/** The bundler's own way to import every picture of a folder. */
interface NodeRequire {
  context(
    folder: string,
    recursive: boolean,
    names: RegExp,
  ): { (path: string): import('react-native').ImageRequireSource; keys(): string[] };
}
