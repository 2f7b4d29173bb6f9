import { useState } from 'react';
import { main } from '@/core/device';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { SETTING } from '@/core/settings';
import { getTwoLetterLanguageCode } from '@/core/text';
import { trackTraveller } from '@/state/auth/ownRequest';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { Background } from '@/ui/Background';
import { Webview } from '@/ui/web/Webview';
import { KovabankLogin } from '../signIn/clubLogin';
import { loginByClub } from '../signIn/logins';

const originOf = (address: string) => new URL(address).origin;

/** Whether a page may bring the bank's codes: any other one could sign the traveller in to an account of its own choice. */
const mayBringCodes = (url: string) =>
  [main.urlForgotPass, SETTING.returnUrl].map(originOf).includes(originOf(url));

/** A page of the club's bank. It ends with two codes that say which member is there. */
function PartnerBankPage({ address, navigation }: ScreenProps & { address: string }) {
  const language = useAppSelector(({ system }) => system.language);
  const store = useAppStore();
  const [isSameTraveller] = useState(() => trackTraveller(store));
  const [uri] = useState(() => address.replace('{0}', getTwoLetterLanguageCode(language) || 'en'));

  function mayLoad({ authcodeQ, authcodeP }: Record<string, string>, url: string): boolean {
    if (!authcodeQ || !authcodeP || !mayBringCodes(url)) return true;
    NavigationService.goBack(navigation);
    // The card must not join the account of somebody who has come in another tab.
    if (isSameTraveller()) void loginByClub(KovabankLogin(authcodeQ, authcodeP));
    return false;
  }

  return (
    <Background>
      <Webview uri={uri} onShouldStartLoadWithRequest={mayLoad} />
    </Background>
  );
}

/** Members log in at the bank, and the card joins their account. */
export const LoginRegister = (props: ScreenProps) => (
  <PartnerBankPage {...props} address={main.urlClubLogin} />
);

/** Members who have forgotten the club's password choose a new one, and are logged in with it. */
export const ForgotPassword = (props: ScreenProps) => (
  <PartnerBankPage {...props} address={main.urlForgotPass} />
);

/** Where a member changes the club's password. The bank then leads back to the app. */
export function ClubPasswordPage({ navigation }: ScreenProps) {
  const link = useAppSelector(({ auth }) => auth.redirectChangePasswordLink);

  function mayLoad(_: object, url: string): boolean {
    const [address = ''] = url.split(/[?#]/);
    if (address.replace(/\/$/, '') !== SETTING.returnUrl) return true;
    NavigationService.goBack(navigation);
    return false;
  }

  return (
    <Background>
      <Webview uri={link} onShouldStartLoadWithRequest={mayLoad} />
    </Background>
  );
}
