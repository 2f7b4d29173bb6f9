// Makes the web app that a server sends to travellers.
import { takeSourceMaps } from './sourceMaps.mjs';
import { exportForBrowser, installPackages } from './tools.mjs';

const FOLDER = 'dist/site';

installPackages();
await exportForBrowser(FOLDER, {}, takeSourceMaps);
console.log(`\nThe web app is in ${FOLDER}.`);
process.exit(0);
