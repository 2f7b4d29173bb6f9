// Makes the bundles that the Android and iOS apps run, to see that everything in them can be built.
import { expo, installPackages, run } from './tools.mjs';

installPackages();
const { command, args, env } = expo(['export', '-p', 'android', '-p', 'ios', '--output-dir', 'dist/phones']);
await run(command, args, {
  env,
  failure: 'The bundles for phones could not be built; the lines above say why.',
});
process.exit(0);
