import { showModal, tell } from '@/core/facade';
import { NavigationService, unasked } from '@/core/navigation/navigation';
import { textIfKnown, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';

const SHORTEST = 6;

const refuse = (key: string): undefined => {
  tell(translate(key));
};

/** The new password, typed twice; nothing when it can't be taken, which the traveller then knows. */
export function readNewPassword({ password, repassword }: Record<string, unknown>): string | undefined {
  if (typeof password !== 'string' || password.length < SHORTEST) return refuse('weak_password');
  return password === repassword ? password : refuse('validate_rePass');
}

/** Says what has been reached, then goes on. */
export function tellSuccess(key: string, goOn: () => void, titleBtnRight?: string): void {
  showModal({
    icon: 'tick_complete',
    colorIcon: Colors.activeColor,
    content: translate(key),
    isShowBtnLeft: false,
    titleBtnRight,
    actionRight: goOn,
  });
}

/** The backend's own words for what comes next, where the app doesn't know it. */
export const wordsOfBackend = (outcome: string) => (/\s/.test(outcome) ? outcome : textIfKnown(outcome));

/** Leads somebody who has an account by now to the login. The forms before it are done, and close unasked. */
export const toLogin = (userName: string) => () =>
  unasked(() => NavigationService.resetToHomeAndShowLoginModal({ userName }));
