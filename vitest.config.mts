import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: {
    alias: [
      { find: /^@\//, replacement: `${import.meta.dirname}/src/` },
      { find: /^react-native$/, replacement: 'react-native-web' },
      // Node itself would take their phones' form.
      { find: /^(react-native-(?:svg|safe-area-context))$/, replacement: '$1/lib/module/index.js' },
    ],
    extensions: ['.web.ts', '.web.tsx', '.web.js', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'true' },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    environment: 'node',
    // They start sooner than processes do.
    pool: 'threads',
    setupFiles: 'scripts/testDay.ts',
    // A busy machine takes its time to load what a test imports.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // Its files import each other without extensions, which Node alone doesn't resolve.
    server: { deps: { inline: [/@react-navigation/, /react-native-(svg|safe-area-context)/] } },
  },
});
