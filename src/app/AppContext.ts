import { createContext } from 'react';

/** Whether the start-up screen has finished; it never comes back during a run. */
export const AppContext = createContext({ SplashLoad: false, setSplashLoad: () => undefined as void });
