import { useEffect, useRef } from 'react';
import { showModal } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { systemLinks } from '@/platform/linking/linking';
import { push } from '@/platform/push/push';
import { openNotification } from '../inbox/openNotification';

const INVITE_AFTER_MS = 2000;

async function askForPermission(): Promise<void> {
  if ((await push.requestPermission()) !== 'blocked') return;
  // The system asks only once; after that the traveller has to go to the settings.
  showModal({
    hideIcon: true,
    title: translate('push_permission_manually_enabled_prompt_title'),
    content: translate('push_permission_manually_enabled_instruction'),
    titleBtnLeft: translate('cancel'),
    titleBtnRight: translate('open_settings'),
    actionRight: () => void systemLinks.openSettings(),
  });
}

/** Answers what the push service reports, and lets it invite the traveller after a moment on the home page. */
export function usePushMessages(): void {
  useEffect(() => {
    push.handle({
      onOpened: (link) => openNotification(link),
      onInvitationAccepted: () => void askForPermission().catch(console.error),
    });
  }, []);

  const hasInvited = useRef(false);
  useWhileSeen(() => {
    if (hasInvited.current) return undefined;
    const timer = setTimeout(() => {
      hasInvited.current = true;
      push.inviteToSubscribe().catch(console.error);
    }, INVITE_AFTER_MS);
    return () => clearTimeout(timer);
  });
}
