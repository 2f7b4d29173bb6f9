import { type ComponentType, useLayoutEffect, useRef, useState } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { selectOwner } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';

/** Draws a page for whoever has opened it, and nothing of it for anybody else. A guest is led home. */
export function ownPage(Screen: ComponentType<object> & { preload?: () => void }) {
  function OwnPage(props: object) {
    const owner = useAppSelector(selectOwner);
    const [opener] = useState(owner);
    const isTheirs = Boolean(opener) && owner === opener;
    useWhileSeen(() => {
      if (!isTheirs) NavigationService.navigate('Home');
    }, [isTheirs]);
    return isTheirs ? <Screen {...props} /> : <Background />;
  }
  return Object.assign(OwnPage, { preload: () => Screen.preload?.() });
}

/** Closes pages as soon as the session is over in which they were opened, also those that lie below others. */
export function useClosingWithSession(names: ReadonlySet<string>): void {
  const owner = useAppSelector(selectOwner);
  const before = useRef(owner);
  useLayoutEffect(() => {
    if (before.current && before.current !== owner) NavigationService.closeAll(names);
    before.current = owner;
  }, [owner, names]);
}
