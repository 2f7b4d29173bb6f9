/*
 * Collects the details for a new account and passes them on without sending anything itself.
 * `FormPage` checks the fields, while the consent to the terms is kept here and reaches it as
 * `isReady`. Both have to be right before the values travel to `CreatePass` as `dataForm`, where
 * the password is added and the request is made.
 */
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { getOnPressLinkByParamKey } from '@/core/navigation/openLink';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import type { SignUpDetails } from '@/state/auth/profileRequests';
import { useKeptState } from '@/state/resume';
import { CheckBox } from '@/ui/fields/CheckBox';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { FormPage } from './FormPage';

/** The traveller's details for a new account; the password follows on the next page. */
export function Register({ navigation, route }: ScreenProps<'Register'>) {
  // Kept under its own key, apart from the form's entries, because the checkbox stands outside the
  // form.
  const [hasAgreed, setAgreed] = useKeptState('agreed', () => false);

  // `isReady` disables the button and also stops a submit from the keyboard, so nobody gets on
  // without agreeing. The address from the route is a mere starting value: entries that the
  // guarded form has kept win over it. The cast to `SignUpDetails` checks nothing at run time, so
  // the definition of the form has to supply those fields, `email` among them.
  return (
    <FormPage
      definition={App.formInputDefinition[App.formInputDefinitionScreens.SignUp]}
      initialValues={{ email: route.params?.email ?? '' }}
      isGuarded
      button={translate('register')}
      isReady={hasAgreed}
      onSubmit={(values) =>
        NavigationService.navigate('CreatePass', { dataForm: values as SignUpDetails }, navigation)
      }
    >
      <View style={styles.terms}>
        <CheckBox
          label={translate('read_register')}
          isChecked={hasAgreed}
          onCheckedChange={setAgreed}
          styleContainer={styles.agreement}
        />
        <Link
          text={translate('description_read')}
          onPress={getOnPressLinkByParamKey('TermOfUse', navigation)}
          style={styles.link}
          textStyle={styles.linkText}
        />
      </View>
      <View style={styles.known}>
        <AppText>{`${translate('have_account')}? `}</AppText>
        <Link
          text={translate('login_now')}
          onPress={() => NavigationService.resetToHomeAndShowLoginModal()}
          style={styles.link}
          textStyle={styles.linkText}
        />
      </View>
    </FormPage>
  );
}

/**
 * The checkbox and both links get a height of at least 44, to be easy to hit with a finger.
 */
const styles = StyleSheet.create({
  terms: { alignItems: 'flex-start' },
  agreement: { minHeight: 44 },
  known: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  link: { justifyContent: 'center', minHeight: 44 },
  linkText: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
