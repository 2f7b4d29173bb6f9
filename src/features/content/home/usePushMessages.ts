import { useEffect } from 'react';
import { showModal } from '@/app/core/facade';
import { isWebAddress, safeOpenUrl } from '@/app/core/links';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { systemLinks } from '@/platform/linking/linking';
import { push } from '@/platform/push/push';

const INVITE_AFTER_MS = 2000;
const LINK_IN_APP = 0;

/** A message leads to a screen of the app, to a page shown inside it, or outside. */
export function openNotification({ type, link }: Record<string, unknown>): void {
  if (typeof link !== 'string' || !link) return;
  if (Number(type) !== LINK_IN_APP) void safeOpenUrl(link);
  else if (isWebAddress(link)) NavigationService.navigate('Webview', { url: link });
  else NavigationService.open(link, {});
}

async function askForPermission(): Promise<void> {
  if ((await push.requestPermission()) !== 'blocked') return;
  // The system asks only once; after that the traveller has to go to the settings.
  showModal({
    status: true,
    hideIcon: true,
    title: translate('push_permission_manually_enabled_prompt_title'),
    content: translate('push_permission_manually_enabled_instruction'),
    titleBtnLeft: translate('cancel'),
    titleBtnRight: translate('open_settings'),
    actionRight: () => void systemLinks.openSettings(),
  });
}

/** Answers what the push service reports, and lets it invite the traveller a moment after the start. */
export function usePushMessages(): void {
  useEffect(() => {
    push.handle({
      onOpened: openNotification,
      onInvitationAccepted: () => void askForPermission().catch(console.error),
    });
    const timer = setTimeout(() => void push.inviteToSubscribe().catch(console.error), INVITE_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
}
