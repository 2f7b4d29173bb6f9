import { useEffect, useRef } from 'react';
import { App } from '@/app/core/constants/app';
import { AuthenticationMode } from '@/app/core/constants/enums';
import { covered } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { getErrorMessage } from '@/app/core/signInErrors';
import { translate } from '@/app/core/translation';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import type { ValueReport } from '@/ui/fields/fieldReports';
import { type Credentials, loginWithPassword } from './session';

const modeOf = () => App.featureAuthentication.authenticationMode ?? AuthenticationMode.Email;

/** A login page closes by itself as soon as somebody is signed in. */
function useClosingWhenSignedIn(navigation: AnyNavigation | undefined): void {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useEffect(() => {
    if (isSignedIn) NavigationService.pop(navigation);
  }, [isSignedIn, navigation]);
}

/** What the fields of a login form need, and what its button does. Each field keeps its own last value. */
export function usePasswordLogin(navigation: AnyNavigation | undefined) {
  const typed = useRef<Credentials>({ userName: '', password: '' });
  const isNameValid = useRef(true);
  useClosingWhenSignedIn(navigation);

  const isByEmail = modeOf() === AuthenticationMode.Email;

  async function login() {
    if (!isNameValid.current) return showAlert(translate(isByEmail ? 'check_email' : 'error_try_again'));
    try {
      await covered(() => loginWithPassword(typed.current));
    } catch (error) {
      showAlert(getErrorMessage(error));
    }
  }

  return {
    login: () => void login(),
    userName: {
      placeholder: translate(`authentication_${modeOf()}`),
      regex: App.featureAuthentication.configs?.[modeOf()]?.regex,
      starNotShow: true,
      autoCapitalize: 'none',
      autoComplete: isByEmail ? 'email' : 'username',
      keyboardType: isByEmail ? 'email-address' : 'default',
      onChangeText: (userName: string, { valid }: ValueReport) => {
        typed.current = { ...typed.current, userName: userName.trim() };
        isNameValid.current = valid;
      },
    },
    password: {
      placeholder: translate('password'),
      secureTextEntry: true,
      autoCapitalize: 'none',
      autoComplete: 'current-password',
      onChangeText: (password: string) => {
        typed.current = { ...typed.current, password };
      },
      onSubmitEditing: () => void login(),
    },
  } as const;
}
