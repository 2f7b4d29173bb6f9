/**
 * Lets TypeScript accept a font import as a source for expo-font.
 */
declare module '*.ttf' {
  const source: import('expo-font').FontSource;
  export default source;
}
