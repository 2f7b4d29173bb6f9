import { type ComponentType, useLayoutEffect, useState } from 'react';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { selectOwner } from '@/state/auth/selectors';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { useAppSelector } from '@/state/hooks';
import { holdsEntries } from '@/state/resume';
import { Background } from '@/ui/Background';
import { Notice } from '@/ui/Notice';
import { Link } from '@/ui/text/Link';

interface Props {
  route: { key: string };
}

/**
 * Draws a page for whoever has opened it, and nothing of it for anybody else. A guest is led home, unless their session has
 * ended while they were typing there: what they had typed comes back with them.
 */
export function ownPage(Screen: ComponentType<Props> & { preload?: () => void }) {
  function OwnPage(props: Props) {
    const owner = useAppSelector(selectOwner);
    const [opener] = useState(owner);
    const [isWaiting, setWaiting] = useState(false);
    const isTheirs = Boolean(opener) && owner === opener;
    useWhileSeen(() => {
      const waits = !owner && holdsEntries(props.route.key);
      setWaiting(waits);
      if (!isTheirs && !waits) NavigationService.navigate('Home');
    }, [owner]);
    if (isTheirs) return <Screen {...props} />;
    if (!isWaiting) return <Background />;
    const logIn = () => NavigationService.navigate('LoginModal');
    return (
      <Notice text={translate('token_expired')} action={translate('login')} onPress={logIn}>
        <Link text={translate('go_back')} onPress={() => NavigationService.goBack()} />
      </Notice>
    );
  }
  return Object.assign(OwnPage, { preload: () => Screen.preload?.() });
}

/** Closes pages as soon as the session is over in which they were opened, also those that lie below others. */
export function useClosingWithSession(names: ReadonlySet<string>): void {
  const ended = useEndedSessions();
  useLayoutEffect(() => {
    if (ended) NavigationService.closeAll(names);
  }, [ended, names]);
}
