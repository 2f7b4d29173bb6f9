import { createContext, useContext, useEffect } from 'react';
import type { ColorValue } from 'react-native';

export const LowerEdge = createContext<(color: ColorValue | undefined) => void>(() => undefined);

/** Goes on with the colour of a bar in the strip below the app, where phones have their own navigation. */
export function useLowerEdge(color: ColorValue | undefined): void {
  const paint = useContext(LowerEdge);
  useEffect(() => {
    paint(color);
    return () => paint(undefined);
  }, [paint, color]);
}
