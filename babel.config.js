const { existsSync } = require('node:fs');
const { dirname, join } = require('node:path');

const TOOLKIT = 'es-toolkit';
const AREAS = ['array', 'function', 'math', 'object', 'predicate', 'promise', 'string', 'util'];
const toolkitFolder = dirname(require.resolve(TOOLKIT));

function toolkitFile(name) {
  const area = AREAS.find((folder) => existsSync(join(toolkitFolder, folder, `${name}.js`)));
  // The whole library in its place would be taken apart again, for ever.
  if (!area) throw new Error(`${TOOLKIT} keeps ${name} in none of the folders that are looked through here`);
  return `${TOOLKIT}/${area}/${name}`;
}

/** `import { sum } from 'es-toolkit'` brings the file of that function into the app, not the whole library. */
const toolkitByFunction = ({ types: t }) => ({
  visitor: {
    ImportDeclaration(path) {
      const { source, specifiers } = path.node;
      if (source.value !== TOOLKIT) return;
      const single = (specifier) =>
        t.importDeclaration([specifier], t.stringLiteral(toolkitFile(specifier.imported.name)));
      path.replaceWithMultiple(specifiers.map(single));
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], plugins: [toolkitByFunction] };
};
