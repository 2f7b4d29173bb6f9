const { existsSync } = require('node:fs');
const { dirname, join } = require('node:path');

const TOOLKIT = 'es-toolkit';
const AREAS = ['array', 'function', 'math', 'object', 'predicate', 'promise', 'string'];
const toolkitFolder = dirname(require.resolve(TOOLKIT));

function toolkitFile(name) {
  const area = AREAS.find((folder) => existsSync(join(toolkitFolder, folder, `${name}.js`)));
  return area ? `${TOOLKIT}/${area}/${name}` : TOOLKIT;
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
