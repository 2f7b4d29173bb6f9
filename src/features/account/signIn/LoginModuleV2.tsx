/*
 * Offers two ways to sign in, as separate modules that a login page can show. The form takes its
 * field properties and its actions from `usePasswordLogin` and adds just the look and the layout.
 * The biometric button depends on keys being present on the device and starts `loginByBiometrics`.
 * Neither keeps state of its own here.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Button } from '@/ui/buttons/Button';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { InputCustom } from '@/ui/fields/InputCustom';
import { Link } from '@/ui/text/Link';
import { biometricIcon, SignUpLine } from './LoginWeb';
import { loginByBiometrics } from './logins';
import { useBiometricLogin } from './useBiometricLogin';
import { usePasswordLogin } from './usePasswordLogin';

type Props = Pick<ModuleProps, 'navigation'>;

const formNames = { userName: 'username', password: 'password' };

/** The login form in its second layout: framed fields, and the way to a new password above the button. */
export function LoginModuleV2({ navigation }: Props) {
  // The hook's properties are spread first in each field, so what is written after them wins:
  // `onSubmitEditing` on the password makes the keyboard's key sign in just as the button does.
  const { userName, password, login, join, renewPassword } = usePasswordLogin(navigation, formNames);
  return (
    <View style={styles.form}>
      <InputCustom
        {...userName}
        typeInput="validBorder"
        style={styles.field}
        icon={{ name: 'ic_email', size: Dimensions.iconSmall, color: Colors.gray }}
      />
      <InputCustom
        {...password}
        onSubmitEditing={login}
        typeInput="validBorder"
        style={styles.field}
        icon={{ name: 'lock', size: Dimensions.iconSmall, color: Colors.gray }}
      />
      <Link
        text={translate('forgot_password')}
        onPress={renewPassword}
        style={styles.forgotten}
        textStyle={{ color: Colors.primaryColor }}
      />
      <Button title={translate('sign_in')} onPress={login} />
      <SignUpLine onPress={join} />
    </View>
  );
}

/** Signs in by face or finger, where the device is set up for it. */
export function BiometricModuleV2() {
  // One function serves both the hook and the button, so either starts the same login. `void`
  // drops its promise, as nothing here waits for the result.
  const login = () => void loginByBiometrics();
  // The hook has to run before the early return. Without keys the module shows nothing, so the
  // page has no button that couldn't work.
  const { biometricKeysExist } = useBiometricLogin(login);
  if (!biometricKeysExist) return null;
  return (
    <ButtonIcon
      accessibilityLabel={translate('biometrics_authentication_prompt')}
      icon={{ ...biometricIcon(), size: percentOfWidth(8), color: Colors.whiteColor }}
      onPress={login}
      style={styles.biometrics}
    />
  );
}

/**
 * The top padding of 56 makes room for the close button of `LoginModal`, which starts at 6 and is
 * 44 high: it ends at 50, which leaves 6 before the first field. The biometric button is a square
 * of 14 hundredths around an icon of 8, so 3 remain on each side.
 */
const styles = StyleSheet.create({
  // The page may have a picture behind it, and a button to close it in the corner.
  form: {
    gap: Dimensions.paddingDefault,
    padding: 20,
    paddingTop: 56,
    backgroundColor: Colors.whiteColor,
  },
  field: {
    paddingHorizontal: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.defaultBackground,
  },
  forgotten: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44 },
  biometrics: {
    alignSelf: 'center',
    width: percentOfWidth(14),
    height: percentOfWidth(14),
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.primaryColor,
  },
});
