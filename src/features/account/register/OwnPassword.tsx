/*
 * Changes the password of the signed-in traveller, who proves the right to it with the old one.
 * The form's values pass `readNewPassword` first, then go to the backend with the identity from
 * the store. Success is confirmed in a message whose button leads back; otherwise the page stays
 * open for another try.
 */
import { App } from '@/core/airline/app';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { changeLoggedInUserPassword, changeLoggedInUserPasswordSuccess } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { FormPage } from './FormPage';
import { readNewPassword, tellSuccess } from './newPassword';

const { LoggedInUserChangePassword: OwnPassword } = App.formInputDefinitionScreens;

/** Another password for somebody who is signed in and knows the present one. */
export function LoggedInUserChangePassword({ navigation }: { navigation: AnyNavigation }) {
  // The loyalty number is what goes out as `userLogonName`; a missing address becomes an empty
  // string.
  const { email = '', userLoyaltyNumber } = useAppSelector(selectUser) as {
    email?: string;
    userLoyaltyNumber?: string;
  };
  const ask = useAsk();

  // `readNewPassword` looks at the new password and its repetition, not at the old one, which the
  // backend has to judge.
  async function change(values: Record<string, unknown>) {
    const password = readNewPassword(values);
    if (!password) return;
    const oldPassword = String(values.oldPassword ?? '');
    const [answer] = await ask(
      changeLoggedInUserPassword({ email, userLogonName: userLoyaltyNumber, oldPassword, password }),
    );
    if (answer && changeLoggedInUserPasswordSuccess.match(answer)) {
      tellSuccess(answer.payload, () => NavigationService.goBack(navigation), translate('close'));
    }
  }

  return <FormPage definition={App.formInputDefinition[OwnPassword]} onSubmit={change} />;
}
