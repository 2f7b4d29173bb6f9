import { createContext } from 'react';

interface AppState {
  /** Whether the start-up screen has finished; it never comes back during a run. */
  SplashLoad: boolean;
  setSplashLoad: () => void;
}

export const AppContext = createContext<AppState>({ SplashLoad: false, setSplashLoad: () => undefined });
