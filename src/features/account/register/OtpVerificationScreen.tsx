/*
 * Checks a one-time code with the backend and then hands control on. If `askForCode` has somebody
 * waiting, the right code goes back through `settleCode` and the asker continues. Otherwise the
 * page goes on by itself, to the new password or to the login. The wait and the last sign-up
 * request live in the module `codeQuestion`, outside this component, so leaving the page has to
 * settle them as well.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { bottomInset } from '@/core/theme/screen';
import { CodeInput } from '@/features/common/CodeInput';
import { forgotPass, fotgotPassSuccess, signUpSuccess, verifyOtp, verifyOtpOk } from '@/state/auth/actions';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { InlineAlert } from '@/ui/InlineAlert';
import { KeyboardAvoidingView } from '@/ui/KeyboardAvoidingView';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { lastSignUp, OtpVerificationAction, sentTo, settleCode } from './codeQuestion';
import { tellSuccess, toLogin } from './newPassword';

/**
 * Used when the route gives no `otpLength`: a route with 4 asks for four characters, one without
 * it for six.
 */
const USUAL_LENGTH = 6;

/**
 * Takes the code from an e-mail and checks it as soon as it is complete. Where nobody waits for it, the page itself leads
 * on: its traveller may have looked for the e-mail for so long that the browser has thrown everything else away.
 */
export function OtpVerificationScreen({ navigation, route }: ScreenProps<'RegistrationOtpVerification'>) {
  // `infoMessage` is just the first text of the alert; `sendAgain` replaces it, which is why it is
  // copied into state below.
  const { infoMessage, otpLength = USUAL_LENGTH, action, email, userLogonName } = route.params;
  const [code, setCode] = useState('');
  const [message, setMessage] = useState(infoMessage);
  // Held in state from the first render on, because `settleCode` empties `lastSignUp` while this
  // page may still need the request. A password reset can build its request from the address
  // alone. Where there is neither, `resend` is undefined and the line that offers another code is
  // left out.
  const [resend] = useState(
    action === OtpVerificationAction.PasswordReset ? forgotPass({ email }) : lastSignUp.current,
  );
  const ask = useAsk();
  // Whoever leaves without a code gives up.
  useEffect(() => () => void settleCode(), []);

  // The page is popped before the code is settled, so whoever waits for it goes on from the page
  // below. `settleCode(pin)` also clears the waiting function, so the same call on unmount finds
  // nobody left to answer. With nobody waiting, a reset carries the pin along as proof for the new
  // password. After a wrong code the page stays open with the code in place.
  async function verify(pin: string) {
    const [answer] = await ask(verifyOtp({ action, email, userLogonName, pin }));
    if (!answer || !verifyOtpOk.match(answer)) return;
    NavigationService.pop(navigation);
    if (settleCode(pin)) return;
    if (action === OtpVerificationAction.PasswordReset) {
      NavigationService.navigate('ChangePassword', { dataForm: { email, userLogonName, pin } });
    } else tellSuccess('SignUpSuccess', toLogin(email));
  }

  // The answer may be the success of either request, since `resend` can be a reset or a sign-up.
  // Without a success the old message stays, so the page doesn't claim that another e-mail is on
  // its way.
  async function sendAgain() {
    const [answer] = resend ? await ask(resend) : [];
    if (!answer || !(fotgotPassSuccess.match(answer) || signUpSuccess.match(answer))) return;
    setMessage(sentTo('code_sent_again', email));
  }

  // Compares with the code of the last render, so the same value reported twice is sent once:
  // after '123456' has been checked, another report of '123456' does nothing. The button below can
  // still send it again, for example after a lost connection. An empty value just disables that
  // button.
  function enter(pin: string) {
    setCode(pin);
    if (pin && pin !== code) void verify(pin);
  }

  return (
    <KeyboardAvoidingView style={styles.screen} keyboardVerticalOffset={0}>
      <HeaderBottomSheet
        title={translate('generic_otp_verification_title')}
        hasCloseButton
        onPress={() => NavigationService.pop(navigation)}
      />
      {/* Above a keyboard small phones have no room for the whole page. */}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.sheet}
        contentContainerStyle={styles.content}
      >
        <InlineAlert type="info" text={message} fontSize={Dimensions.textNormal} marginHorizontal={0} />
        <CodeInput label={translate('generic_otp_verification_title')} length={otpLength} onChange={enter} />
        <Button disabled={!code} onPress={() => void verify(code)} />
        {resend && (
          <View style={styles.again}>
            <AppText>{translate('not_receive_code')}</AppText>
            <Link text={translate('resend')} onPress={() => void sendAgain()} style={styles.resend} />
          </View>
        )}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

/**
 * `flex-end` on the screen and no growth on the sheet keep the page at the bottom, as tall as its
 * content.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  sheet: { flexGrow: 0, backgroundColor: Colors.defaultBackground },
  content: {
    gap: Dimensions.paddingMedium,
    padding: Dimensions.paddingDefault,
    paddingBottom: Dimensions.paddingMedium + bottomInset,
  },
  again: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
  resend: { justifyContent: 'center', minHeight: 44 },
});
