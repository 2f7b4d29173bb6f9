import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { currentFirebaseUser } from '@/core/backends/firebaseSession';
import { NavigationService } from '@/core/navigation/navigation';
import { accountName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { getUserAvatar } from '@/core/values';
import { selectIsSignedIn, selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { UserAvatar } from '@/ui/pictures/UserAvatar';
import { AppText } from '@/ui/text/AppText';
import { useLogOut } from '../navigation/useLogOut';
import type { ModuleProps } from '../pages/moduleProps';
import { fromClosedMenu } from './fromClosedMenu';

const { textColor } = Colors.drawerMenu;

/** The account row of the side menu: who is signed in, or the way to sign in. */
export function BigLogin({ sizeItem, navigation }: ModuleProps) {
  const logOut = useLogOut();
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const user = useAppSelector(selectUser);
  const row = [styles.row, { height: sizeItem }];
  if (!isSignedIn && !App.featureAuthentication.enabled) return <View style={row} />;

  const open = (screen: 'LoginModal' | 'User') =>
    fromClosedMenu(navigation, () => NavigationService.navigate(screen, undefined, navigation));

  // The login lies above the page, which goes on when it is done: nobody has to be asked whether they leave.
  if (!isSignedIn) {
    const label = `${translate('login')} | ${translate('register')}`;
    return (
      <PressableArea style={row} onPress={() => open('LoginModal')}>
        <Icon name="Vector-2" size={Dimensions.iconNormal} color={textColor} />
        <AppText style={styles.name}>{label}</AppText>
      </PressableArea>
    );
  }
  return (
    <View style={row}>
      <PressableArea style={styles.account} onPress={() => open('User')}>
        <UserAvatar {...user} photoUrl={getUserAvatar(user, currentFirebaseUser())} size={44} />
        <AppText numberOfLines={2} style={styles.name}>
          {accountName(user)}
        </AppText>
      </PressableArea>
      <ButtonIcon
        accessibilityLabel={translate('log_out')}
        icon={{ name: 'log-out', size: Dimensions.iconNormal, color: textColor }}
        onPress={() => {
          NavigationService.closeDrawer(navigation);
          logOut();
        }}
        style={styles.logOut}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: Dimensions.paddingMedium },
  account: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: {
    flex: 1,
    marginHorizontal: Dimensions.paddingDefault,
    color: textColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textMedium,
  },
  logOut: { width: 56, height: 56 },
});
