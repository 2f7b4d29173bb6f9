/** Where a code stands in a list of favourites; all codes that aren't in it share the place behind it. */
export const positionIn = (favourites: readonly string[]) => (code: string) => {
  const position = favourites.indexOf(code);
  return position === -1 ? favourites.length : position;
};
