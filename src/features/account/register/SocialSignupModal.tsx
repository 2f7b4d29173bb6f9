/*
 * Completes a sign-up through a social provider with the details it left out. What is known comes
 * from the demand in the store, is copied on the first render and fills the fields. Typing changes
 * refs, and `finish` merges them over the record for `signUpWith`. When the page goes away, the
 * store tells whether that worked; if nobody is signed in, the demand is cleared and the
 * provider's session ended.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { socialLogout } from '@/core/backends/socialLogout';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { isFamilyNameFirst } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { bottomInset } from '@/core/theme/screen';
import { useWhileSeen } from '@/core/useWhileSeen';
import { patterns } from '@/forms/definitions/fields';
import { loginSocialCreateVerify } from '@/state/auth/actions';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';
import { InputCustom, type InputCustomProps } from '@/ui/fields/InputCustom';
import { KeyboardAvoidingView } from '@/ui/KeyboardAvoidingView';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { AppText } from '@/ui/text/AppText';
import { signUpWith } from '../signIn/logins';
import { useClosingLogin } from '../signIn/useClosingLogin';

/**
 * Asks for what a provider didn't tell about the traveller: names, and sometimes the e-mail address. Closing it without
 * an answer gives the sign-up up.
 */
export function SocialSignupModal({ navigation }: { navigation: AnyNavigation }) {
  const { dispatch, getState } = useAppStore();
  useClosingLogin(navigation);
  const demand = useAppSelector(({ auth }) => auth.mandatoryInfoRequired);
  // The demand is gone from the store once the sign-up is through.
  const [record] = useState(demand);
  // A ref is enough, as the inputs keep their own text and just start from `defaultValue`. The
  // address uses `||`, so an empty one falls back to the user name: with `email` '' and `userName`
  // 'anna' the field starts with 'anna' for the traveller to correct.
  const typed = useRef({
    firstName: record?.firstName ?? '',
    lastName: record?.lastName ?? '',
    email: record?.email || record?.userName || '',
  });
  // The latest verdict on each field by its name, written in `onChangeText` and read in `finish`.
  const valid = useRef<Record<string, boolean>>({});
  // Goes to the fields as `forceValid`; counting up gives them a new value at each attempt, which
  // a plain flag would do just once.
  const [attempts, setAttempts] = useState(0);

  // Without a demand there is nothing to ask, so the page leaves again. Navigation has to wait
  // until after the render, which shows nothing in that case.
  useWhileSeen(() => {
    if (!record) NavigationService.goBack(navigation);
  });
  useEffect(
    () => () => {
      // Read at the moment of leaving, not when the effect was set up, because the sign-in happens
      // in between.
      if (selectIsSignedIn(getState())) return;
      dispatch(loginSocialCreateVerify(undefined));
      void socialLogout();
    },
    [dispatch, getState],
  );
  // Has to stay below the hooks, which React needs in the same order at each render.
  if (!record) return null;

  const field = (name: keyof typeof typed.current, label: string): InputCustomProps => ({
    label: translate(label).trim(),
    defaultValue: typed.current[name],
    regex: name === 'email' ? patterns.email : patterns.newName,
    emptyAble: false,
    non_ascii: name !== 'email',
    forceValid: attempts,
    onSubmitEditing: finish,
    typeInput: 'line',
    // Keeps the trimmed text, and counts a value of nothing but spaces as wrong even if the
    // pattern lets it pass: '  ' is stored as '' with `false`.
    onChangeText: (value, report) => {
      typed.current = { ...typed.current, [name]: value.trim() };
      valid.current[name] = report.valid && !!value.trim();
    },
  });

  // The check for `record` is repeated because TypeScript doesn't carry the one above into a
  // function declaration. The typed values are spread last and so replace those of the provider.
  // The address goes along even when its field isn't shown.
  function finish() {
    if (!record) return;
    setAttempts(attempts + 1);
    if (!Object.values(valid.current).includes(false)) void signUpWith({ ...record, ...typed.current });
  }

  // The keys tie each input to its name, whichever order the two are shown in.
  const given = <InputCustom key="given" {...field('firstName', 'first_name')} />;
  const family = <InputCustom key="family" {...field('lastName', 'surname')} />;
  return (
    <KeyboardAvoidingView style={styles.screen} keyboardVerticalOffset={0}>
      <HeaderBottomSheet
        title={translate('social_signup')}
        hasCloseButton
        onPress={() => NavigationService.goBack(navigation)}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.sheet}
        contentContainerStyle={styles.form}
      >
        <AppText>{`${translate('description_social_signup')}:`}</AppText>
        {isFamilyNameFirst() ? [family, given] : [given, family]}
        {!record.email && (
          <InputCustom {...field('email', 'email')} keyboardType="email-address" autoCapitalize="none" />
        )}
        <View style={styles.button}>
          <Button title={translate('finish')} onPress={finish} />
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  sheet: { flexGrow: 0, backgroundColor: Colors.whiteColor },
  form: {
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    paddingBottom: Dimensions.paddingMedium + bottomInset,
  },
  button: { marginTop: Dimensions.paddingDefault },
});
