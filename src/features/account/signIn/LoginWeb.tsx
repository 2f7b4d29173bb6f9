/*
 * Shows the login form and sends a submit either to `login` or, when `isValid` refuses, to a
 * notice. What is typed lives in `usePasswordLogin`, which also supplies the ways to register and
 * to renew a password. Face or finger goes past the fields, straight to `loginByBiometrics`. The
 * outer component leaves the page where password login is switched off.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { socialLogout } from '@/core/backends/socialLogout';
import { main } from '@/core/device';
import { tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { tellUnavailable } from '@/core/navigation/openLink';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { useOnceSeen, useWhileSeen } from '@/core/useWhileSeen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppStore } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { InputCustom } from '@/ui/fields/InputCustom';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { useTitleFocus } from '@/ui/useTitleFocus';
import { loginByBiometrics } from './logins';
import { useBiometricLogin } from './useBiometricLogin';
import { usePasswordLogin } from './usePasswordLogin';

type Props = Pick<ModuleProps, 'navigation'>;

/** The form for e-mail and password on a login page. */
export function LoginWeb({ navigation }: Props) {
  const { enabled } = App.featureAuthentication;
  // `enabled` is among the dependencies, so the check is made again if the setting changes while
  // the page is seen.
  useWhileSeen(() => {
    if (enabled) return;
    tellUnavailable();
    NavigationService.goBack(navigation);
  }, [enabled]);
  return <PasswordLoginForm navigation={navigation} />;
}

/**
 * The older backend gets these values as keys of the request body, as in `{ UserName: …, Password:
 * … }`, so changing one changes the request.
 */
const formNames = { userName: 'UserName', password: 'Password' };

function PasswordLoginForm({ navigation }: Props) {
  const { getState } = useAppStore();
  const { userName, password, isValid, login, join, renewPassword } = usePasswordLogin(navigation, formNames);
  // A failure is caught and shown inside `loginByBiometrics`, so nothing is lost by dropping the
  // promise.
  const loginByFace = () => void loginByBiometrics();
  const { biometricKeysExist } = useBiometricLogin(loginByFace);
  const { heading } = useTitleFocus();
  const { forgotPasswordEnabled, signUpEnabled } = App.featureAuthentication;

  // Nothing of a session that has ended by itself may be left when the next traveller signs in.
  useOnceSeen(() => {
    // Reads the store at this moment instead of subscribing to it. A traveller who is signed in
    // keeps their session.
    if (!selectIsSignedIn(getState())) void socialLogout();
  });

  // Counts refused submits for the name field's `forceValid`. The second refusal turns 1 into 2, a
  // new value, where a flag would just stay true.
  const [refusals, setRefusals] = useState(0);

  // Serves both the button and the submit key of the password field, so the two can't differ in
  // what they check.
  function submit() {
    if (isValid()) return login();
    setRefusals(refusals + 1);
    tell(translate('error_try_again'));
  }

  // The empty view to the left of the sign-in button is as wide as the biometric button to its
  // right, which keeps the sign-in button in the middle. Both depend on `biometricKeysExist`, so
  // they come and go together.
  return (
    <View style={styles.form}>
      <AppText {...heading} accessibilityRole="header" style={styles.title}>
        {translate('login')}
      </AppText>
      <InputCustom {...userName} typeInput="line" forceValid={refusals} />
      <InputCustom {...password} onSubmitEditing={submit} typeInput="line" />
      <View style={styles.buttons}>
        {biometricKeysExist && <View style={styles.biometrics} />}
        <Button title={translate('sign_in')} onPress={submit} styleContainer={styles.button} />
        {biometricKeysExist && (
          <ButtonIcon
            accessibilityLabel={translate('biometrics_authentication_prompt')}
            icon={{ ...biometricIcon(), size: 32, color: Colors.primaryColor }}
            onPress={loginByFace}
            style={styles.biometrics}
          />
        )}
      </View>
      {forgotPasswordEnabled && (
        <Link
          text={translate('forgot_password')}
          onPress={renewPassword}
          style={styles.link}
          textStyle={styles.linkText}
        />
      )}
      {signUpEnabled && <SignUpLine onPress={join} />}
    </View>
  );
}

/**
 * A function, so that the sensor is looked up at each call and not once at import. Anything but
 * `FaceID`, even an unknown sensor, gives the fingerprint.
 */
export const biometricIcon = () => ({
  name: main.supportedBiometryType === 'FaceID' ? ('facial' as const) : ('fingerprint' as const),
});

export const SignUpLine = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.signUp}>
    <AppText>{`${translate('dont_have_account')}? `}</AppText>
    <Link text={translate('sign_up')} onPress={onPress} style={styles.link} textStyle={styles.linkText} />
  </View>
);

/**
 * The minimum height is the smaller of 300 and the share of the screen: if `percentOfHeight(50)`
 * gives 250, it is 250, and if it gives 400, it is 300.
 */
const styles = StyleSheet.create({
  // The page may have a picture behind it.
  form: {
    gap: Dimensions.paddingDefault,
    minHeight: Math.min(300, percentOfHeight(50)),
    padding: 20,
    paddingBottom: 8,
    backgroundColor: Colors.whiteColor,
  },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  button: { flex: 1 },
  biometrics: { width: 44, height: 44 },
  link: { alignSelf: 'center', justifyContent: 'center', minHeight: 44 },
  linkText: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  signUp: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
});
