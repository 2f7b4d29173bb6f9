/*
 * Lets component tests run in plain Node by sending React Native imports to their web counterpart.
 */
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

/**
 * Resolves against this file's folder, so the alias doesn't depend on the directory the run starts
 * in.
 */
const fromRoot = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/**
 * Extensions are tried in order, so `./x` finds `x.web.tsx` before `x.tsx`. The `$` in the alias
 * keeps names such as `react-native-svg` from matching.
 */
export default defineConfig({
  resolve: {
    alias: [
      { find: /^@\//, replacement: fromRoot('./src/') },
      { find: /^react-native$/, replacement: 'react-native-web' },
    ],
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'true' },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    environment: 'node',
    // Its files import each other without extensions, which Node alone doesn't resolve.
    server: { deps: { inline: [/@react-navigation/] } },
  },
});
