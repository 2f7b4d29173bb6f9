import { createContext, type PropsWithChildren, useContext, useEffect, useState } from 'react';
import { ActionBar, type ActionBarProps } from '@/ui/ActionBar';
import { useKeyboardShown } from '@/ui/useKeyboardShown';

const Place = createContext<(action: ActionBarProps | undefined) => void>(() => undefined);

/** The frame of a page that keeps a main button at its bottom edge, whichever part of the page has one. */
export function WithPageAction({ children }: PropsWithChildren) {
  const [action, setAction] = useState<ActionBarProps>();
  const isTyping = useKeyboardShown();
  return (
    <Place.Provider value={setAction}>
      {children}
      {action && !isTyping && <ActionBar {...action} />}
    </Place.Provider>
  );
}

/** The main button of the page. It stands at the bottom edge, not where this is drawn. */
export function PageAction(action: ActionBarProps) {
  const place = useContext(Place);
  useEffect(() => place(action));
  useEffect(() => () => place(undefined), [place]);
  return null;
}
