import { useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { App } from '@/core/airline/app';
import { AuthenticationMode } from '@/core/constants/enums';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import type { Routes } from '@/core/navigation/routes';
import { regexNotEmpty } from '@/core/patterns';
import { translate } from '@/core/texts/translation';
import { isNotActive } from '@/state/auth/passwordLogin';
import type { ValueReport } from '@/ui/fields/fieldReports';
import type { InputHandle } from '@/ui/fields/InputCustom';
import { activateAccount, type FormNames, loginWithPassword, type NameAndPassword } from './logins';
import { showLoginFailure } from './signInErrors';
import { useClosingLogin } from './useClosingLogin';

const modeOf = () => App.featureAuthentication.authenticationMode ?? AuthenticationMode.Email;

/** What the fields of a login form need, and what its button does. Each field keeps its own last value. */
export function usePasswordLogin(navigation: AnyNavigation | undefined, names: FormNames) {
  const { userName = '' } = (useRoute().params ?? {}) as NonNullable<Routes['LoginModal']>;
  const isByEmail = modeOf() === AuthenticationMode.Email;
  // The route names the address of somebody who has just joined, or has a new password.
  const known = isByEmail ? userName : '';
  const typed = useRef<NameAndPassword>({ userName: known, password: '' });
  /** Whether the field that was changed last is filled in rightly. */
  const isValid = useRef(true);
  const passwordField = useRef<InputHandle>(null);
  useClosingLogin(navigation);

  const take =
    (name: keyof NameAndPassword) =>
    (value: string, { valid }: ValueReport) => {
      typed.current = { ...typed.current, [name]: value };
      isValid.current = valid;
    };

  async function login(): Promise<void> {
    const { userName, password } = typed.current;
    const credentials = { userName: userName.trim(), password };
    try {
      await loginWithPassword(credentials, names);
    } catch (error) {
      if (!isNotActive(error)) showLoginFailure(error);
      else if (await activateAccount(credentials)) await login();
    }
  }

  /** The forms for those who can't log in yet begin with the address that was typed here. */
  const open = (form: 'Register' | 'ForgotPasswordNative') => () =>
    NavigationService.navigate(
      form,
      isByEmail ? { email: typed.current.userName.trim() } : undefined,
      navigation,
    );

  return {
    login: () => void login(),
    join: open('Register'),
    renewPassword: open('ForgotPasswordNative'),
    isValid: () => isValid.current,
    userName: {
      defaultValue: known,
      placeholder: translate(`authentication_${modeOf()}`),
      regex: App.featureAuthentication.configs?.[modeOf()]?.regex,
      starNotShow: true,
      autoCapitalize: 'none',
      autoComplete: isByEmail ? 'email' : 'username',
      keyboardType: isByEmail ? 'email-address' : 'default',
      returnKeyType: 'next',
      onSubmitEditing: () => passwordField.current?.focus(),
      onChangeText: take('userName'),
    },
    password: {
      ref: passwordField,
      placeholder: translate('password'),
      regex: regexNotEmpty,
      starNotShow: true,
      secureTextEntry: true,
      autoCapitalize: 'none',
      autoComplete: 'current-password',
      onChangeText: take('password'),
    },
  } as const;
}
