// Each file of src/ imports only from its own layer or from one below it. The entry hands upwards what a lower layer
// needs from above; the scripts beside it, such as src/tripScript.ts, only say what loads together. The sandbox stands in
// for the backends, so it and the app know nothing of each other but what they say by requests.

/** From bottom to top. */
const LAYERS = {
  assets: '^src/assets/',
  platform: '^src/platform/',
  core: '^src/core/',
  state: '^src/state/',
  ui: '^src/ui/',
  forms: '^src/forms/',
  frame: '^src/frame/',
  features: '^src/features/',
  devtools: '^src/devtools/',
};

const names = Object.keys(LAYERS);
const paths = Object.values(LAYERS);

/** @type {import('dependency-cruiser').IConfiguration} */
export default {
  forbidden: [
    ...names.slice(0, -1).map((name, position) => ({
      name: `above-${name}`,
      comment: `${names.slice(position + 1).join(', ')} lie above ${name}`,
      severity: 'error',
      from: { path: paths[position] },
      to: { path: paths.slice(position + 1) },
    })),
    {
      name: 'separate-features',
      comment: 'Features share what lies in features/common, and know nothing of each other',
      severity: 'error',
      from: { path: '^src/features/([^/]+)/' },
      to: { path: '^src/features/', pathNot: '^src/features/($1|common)/' },
    },
    {
      name: 'app-without-tools',
      comment: 'Only tests start the sandbox, or use what stands outside of src',
      severity: 'error',
      from: { path: '^(index\\.ts|src/)', pathNot: '^src/state/testBackend\\.ts' },
      to: { path: '^(sandbox|e2e|scripts)/' },
    },
    {
      name: 'sandbox-without-app',
      comment: 'A backend has nothing of the app in it',
      severity: 'error',
      from: { path: '^sandbox/' },
      to: { path: '^src/' },
    },
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    // Types may come from anywhere: nothing of them is left when the app runs.
    tsPreCompilationDeps: false,
    exclude: { path: '\\.test\\.tsx?$' },
    doNotFollow: { path: 'node_modules' },
    enhancedResolveOptions: { extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.mjs'] },
  },
};
