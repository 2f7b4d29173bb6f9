/*
 * Shows who is signed in and offers logging out, changing the password and deleting the account.
 * The rows follow the user in the store, which a profile request refreshes, and the app's settings
 * decide between e-mail and member number. Deletion passes two questions before the request is
 * sent: a prompt first, then a dialog in which a word has to be typed.
 */
import { useState } from 'react';
import { App } from '@/core/airline/app';
import { currentFirebaseUser } from '@/core/backends/firebaseSession';
import { AuthenticationMode } from '@/core/constants/enums';
import { NavigationService } from '@/core/navigation/navigation';
import type { UserProfile } from '@/core/records/account';
import { formatNumber, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useLogOut } from '@/frame/navigation/useLogOut';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { deleteUserAccount, getProfile } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { AccountCard } from './AccountCard';
import { AccountRow, RowLink } from './AccountRow';
import { askToDelete } from './askToDelete';
import { ConfirmDeletion } from './ConfirmDeletion';

/** Whether there is a password to change: not with Google alone. Other ways in may not be known here. */
function hasPassword(): boolean {
  // Without a user or without providers the list is empty, and an empty list counts as having a
  // password. Google alone gives false; Google together with 'password' gives true.
  const ways = currentFirebaseUser()?.providerData ?? [];
  return ways.length === 0 || ways.some(({ providerId }) => providerId === 'password');
}

/** The signed-in account, and the ways out of it: for now, or for good. */
export function ModuleAccount({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const user: Partial<UserProfile> = useAppSelector(selectUser);
  // Says that the second question is open, not that a deletion is running.
  const [isDeleting, setDeleting] = useState(false);
  const ask = useAsk();
  const logOut = useLogOut();
  const { authenticationMode = AuthenticationMode.Email, changePasswordEnabled } = App.featureAuthentication;
  // Members are shown by their loyalty number, everybody else by e-mail. A missing mode counts as
  // Email.
  const isMember = authenticationMode === AuthenticationMode.FFID;
  const { loyaltyAccount } = user;
  useWhileSeen(() => void dispatch(getProfile()));

  // The points need a tier to be shown, but a missing sum is written as 0. ConfirmDeletion calls
  // onClose before onConfirm, so the dialog is already told to close when the deletion is asked
  // for.
  return (
    <AccountCard
      header={translate('account')}
      action={
        <ButtonIcon
          accessibilityLabel={translate('log_out')}
          icon={{ name: 'log-out', size: Dimensions.iconNormal, color: Colors.whiteColor }}
          onPress={logOut}
          style={{ width: 44, height: 44 }}
        />
      }
    >
      <AccountRow
        icon={isMember ? 'card' : 'ic_email'}
        title={translate(`authentication_${authenticationMode}`)}
      >
        {isMember ? user.userLoyaltyNumber : user.email}
      </AccountRow>
      {loyaltyAccount?.loyaltyTier && (
        <AccountRow icon="user" title={translate('accumulated_points')}>
          {formatNumber(loyaltyAccount.pointsAccumulated ?? 0)}
        </AccountRow>
      )}
      {changePasswordEnabled && hasPassword() && (
        <RowLink
          text={translate('change_password')}
          onPress={() => NavigationService.navigate('LoggedInUserChangePassword', undefined, navigation)}
        />
      )}
      <RowLink
        isDangerous
        text={translate('delete_account')}
        onPress={() => askToDelete('prompt_delete_account_confirmation', () => setDeleting(true))}
      />
      <ConfirmDeletion
        isOpen={isDeleting}
        onClose={() => setDeleting(false)}
        onConfirm={() => void ask(deleteUserAccount())}
      />
    </AccountCard>
  );
}
