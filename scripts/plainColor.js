// Stands in for the package `color` in browsers: each colour stays as it is.
const plain = (color) => {
  const same = () => mixed;
  const mixed = {
    alpha: same,
    fade: same,
    darken: same,
    lighten: same,
    rgb: same,
    mix: same,
    string: () => color,
    hex: () => color,
    toString: () => color,
    isDark: () => false,
    isLight: () => true,
  };
  return mixed;
};

module.exports = plain;
