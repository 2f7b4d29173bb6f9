/*
 * Draws the account button of the header in two states. Signed in, it shows the avatar and a
 * shortened name in capitals; signed out, a user icon and, if the layout parameter enables it, a
 * label. The press goes to the same callback in both states, so the caller decides where it leads.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { currentFirebaseUser } from '@/core/backends/firebaseSession';
import { getParam } from '@/core/facade';
import type { UserProfile } from '@/core/records/account';
import { accountName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { getUserAvatar } from '@/core/values';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { UserAvatar } from '@/ui/pictures/UserAvatar';
import { AppText } from '@/ui/text/AppText';

/**
 * The caller decides hasLoggedIn; the profile alone doesn't switch the state. Any part of the
 * profile may be absent.
 */
interface Props {
  onLogin: () => void;
  hasLoggedIn: boolean;
  profile?: Partial<UserProfile>;
}

/** For how many letters the bar has room. Of a longer name the first word says more than a part that breaks off. */
const LONGEST_NAME = 6;
/**
 * "Anna B" has 6 characters and stays whole, while "Alexander Smith" becomes "Alexander". A first
 * word may still exceed the limit; the single line of text then cuts it off.
 */
const shortNameOf = (name: string) => (name.length > LONGEST_NAME ? (name.split(' ')[0] ?? name) : name);

/** Leads to the account, or to the sign-in. */
export function HomeAuthButton({ onLogin, hasLoggedIn, profile }: Props) {
  // Read once when the button mounts; later renders keep the same layout.
  const [layout] = useState(() => getParam('layout_home_authen_icon'));
  // An empty label means that no text is drawn beside the icon, which also covers an absent
  // layout.
  const label = layout?.labelEnabled ? translate(layout.label) : '';
  // Empty when the profile has no display name: the avatar then stands alone, without an empty
  // text that would still take up the column gap.
  const name = profile?.displayName ?? '';

  return (
    <PressableArea
      accessibilityLabel={
        hasLoggedIn ? `${translate('my_account')}: ${accountName(profile ?? {})}` : translate('login')
      }
      onPress={onLogin}
      style={styles.button}
    >
      {hasLoggedIn ? (
        <UserAvatar
          displayName={name}
          photoUrl={getUserAvatar(profile, currentFirebaseUser())}
          size={percentOfWidth(6.5)}
        />
      ) : (
        <Icon name="user" size={percentOfWidth(5)} color={Colors.homeHeaderBarContentColor} />
      )}
      {!!(hasLoggedIn ? name : label) && (
        <AppText numberOfLines={1} style={styles.text}>
          {hasLoggedIn ? shortNameOf(name).toLocaleUpperCase() : label}
        </AppText>
      )}
    </PressableArea>
  );
}

/**
 * The button and its text may both shrink, so a long name gives way before it pushes its
 * neighbours out of the bar.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: percentOfWidth(1.5),
    flexShrink: 1,
    minWidth: 44,
    height: '100%',
    paddingHorizontal: percentOfWidth(2),
  },
  text: {
    flexShrink: 1,
    color: Colors.homeHeaderBarContentColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: textOfWidth(3.2),
  },
});
