/*
 * Draws a row of logo buttons, one for each entry of `socialLogin` that `canAsk` accepts. A press
 * hands the entry's `keyLogin` to `loginWith`, which asks the provider, tells the backend and
 * shows failures itself, so its promise can be dropped here.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { canAsk, signinMethodName, socialLogin } from '@/core/airline/signIn';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { loginWith } from './logins';
import { useClosingLogin } from './useClosingLogin';

/** The other ways to sign in that the airline offers on this device. */
export function LoginSocial({ navigation }: Pick<ModuleProps, 'navigation'>) {
  // The list is worked out when the component mounts and then stays, so a later change in what
  // `canAsk` answers shows only after a new mount.
  const [offered] = useState(() => socialLogin.filter(canAsk));
  useClosingLogin(navigation);
  // Stands below the hook, so that `useClosingLogin` runs even with no provider to offer. The
  // caption and the border go together with the empty row.
  if (!offered.length) return null;
  return (
    <View style={styles.module}>
      <AppText isDetail>{translate('or_login_with')}</AppText>
      <View style={styles.row}>
        {offered.map(({ key, keyLogin, uri }) => (
          <PressableArea
            key={key}
            accessibilityLabel={`${translate('or_login_with')} ${translate(signinMethodName[key] ?? key)}`}
            onPress={() => void loginWith(keyLogin)}
            style={styles.provider}
          >
            <Image source={uri} style={styles.logo} />
          </PressableArea>
        ))}
      </View>
    </View>
  );
}

/**
 * A radius of 22 is half of 44, which makes each button a circle.
 */
const styles = StyleSheet.create({
  module: {
    alignItems: 'center',
    gap: 8,
    padding: Dimensions.paddingDefault,
    borderTopWidth: 1,
    borderColor: Colors.separator,
    // The page may have a picture behind it.
    backgroundColor: Colors.whiteColor,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 20 },
  provider: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: Colors.separator,
    borderRadius: 22,
  },
  logo: { width: 24, height: 24 },
});
