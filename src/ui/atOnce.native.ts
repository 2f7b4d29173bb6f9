/** A phone's press stays with its button, wherever that goes. */
export const atOnce = (change: () => void): void => change();
