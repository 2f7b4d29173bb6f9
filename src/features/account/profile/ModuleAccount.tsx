import { useState } from 'react';
import { App } from '@/app/core/constants/app';
import { AuthenticationMode } from '@/app/core/constants/enums';
import { currentFirebaseUser } from '@/app/core/firebaseSession';
import { NavigationService } from '@/app/core/navigation';
import type { UserProfile } from '@/app/core/records/account';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { formatNumber, translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useLogOut } from '@/app/navigation/useLogOut';
import type { ModuleProps } from '@/app/pages/moduleProps';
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
  const ways = currentFirebaseUser()?.providerData ?? [];
  return ways.length === 0 || ways.some(({ providerId }) => providerId === 'password');
}

/** The signed-in account, and the ways out of it: for now, or for good. */
export function ModuleAccount({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const user: Partial<UserProfile> = useAppSelector(selectUser);
  const [isDeleting, setDeleting] = useState(false);
  const ask = useAsk();
  const logOut = useLogOut();
  const { authenticationMode = AuthenticationMode.Email, changePasswordEnabled } = App.featureAuthentication;
  const isMember = authenticationMode === AuthenticationMode.FFID;
  const { loyaltyAccount } = user;
  useWhileSeen(() => void dispatch(getProfile()));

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
