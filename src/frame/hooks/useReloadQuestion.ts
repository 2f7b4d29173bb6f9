import { useEffect } from 'react';
import { appWindow } from '@/platform/window/window';

/** Asks before the page is closed or loaded anew, where a browser can. */
export const useReloadQuestion = (isWanted: boolean): void =>
  useEffect(() => (isWanted ? appWindow.askBeforeEnd() : undefined), [isWanted]);
