import detectBrands from 'credit-card-type';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCardTypes } from '@/core/airline/paymentMethods';
import type { PaymentMethodRecord } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { CYBS_CardTypes } from '@/features/payment/card/cybersource';
import { clipboard } from '@/platform/clipboard/clipboard';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { CheckBox } from '@/ui/fields/CheckBox';
import { ModalSnackbar } from '@/ui/sheets/ModalSnackbar';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { Webview } from '@/ui/web/Webview';
import { passenger } from './testBooking';
import { useHarness } from './useHarness';

const LONGEST_NUMBER = 16;
const USUAL_EXPIRY = '01/30';

const inGroups = (digits: string) => digits.match(/\d{1,4}/g)?.join('-') ?? '';

const brandOf = (digits: string) => (digits ? detectBrands(digits)[0]?.type : undefined);

const methodFor = (methods: readonly PaymentMethodRecord[], brand: string | undefined) =>
  brand === undefined
    ? undefined
    : methods.find(({ identifier }) => getCardTypes(identifier).includes(brand));

/** Tries a card's authentication from start to end, away from any booking of a traveller. */
export function ThreeDSecureTestHarness() {
  const [email, setEmail] = useState<string>(passenger.email);
  const [digits, setDigits] = useState('');
  const [cardType, setCardType] = useState('');
  const [expiry, setExpiry] = useState('');
  const [lastCompleteExpiry, setLastCompleteExpiry] = useState(USUAL_EXPIRY);
  const [mustReserve, setMustReserve] = useState(false);
  const [isCopied, setCopied] = useState(false);
  const card = { number: digits, cardType, expiry: lastCompleteExpiry, email };
  const harness = useHarness(card, mustReserve);
  /** The number may be typed while the booking is made. */
  const latestBrand = useRef<string>(undefined);
  const { booking, method, quoted, step, result, locator, problem } = harness;

  function changeNumber(text: string) {
    const typed = text.replace(/\D/g, '');
    if (typed.length > LONGEST_NUMBER) return;
    setDigits(typed);
    const brand = brandOf(typed);
    latestBrand.current = brand;
    setCardType(CYBS_CardTypes[brand ?? ''] || cardType);
    harness.chooseMethod(methodFor(booking.methods ?? [], brand));
  }

  function changeExpiry(text: string) {
    setExpiry(text);
    if (/^..\/..$/.test(text)) setLastCompleteExpiry(text);
  }

  if (step === 'STEP_UP_CHALLENGE' && harness.page) {
    return (
      <Webview
        html={harness.page}
        onMessage={({ nativeEvent }) => harness.onChallengeMessage(nativeEvent.data)}
      />
    );
  }

  const [amount] = quoted?.currencyAmounts ?? [];
  return (
    <View style={styles.page}>
      <Heading>Passenger</Heading>
      <AppText>{`${passenger.firstName} ${passenger.lastName} - ${email}`}</AppText>
      <AppTextInput
        accessibilityLabel="Passenger Email"
        placeholder="Passenger Email"
        autoCapitalize="none"
        value={email}
        onChangeText={setEmail}
        style={styles.field}
      />
      <AppTextInput
        accessibilityLabel="Credit card number"
        placeholder="Credit card number"
        inputMode="numeric"
        value={inGroups(digits)}
        onChangeText={changeNumber}
        style={styles.field}
      />
      <AppTextInput
        accessibilityLabel="Expiry"
        placeholder={USUAL_EXPIRY}
        maxLength={USUAL_EXPIRY.length}
        value={expiry}
        onChangeText={changeExpiry}
        style={styles.field}
      />
      <Button
        title="Create One-way Booking"
        onPress={() => void harness.create((methods) => methodFor(methods, latestBrand.current))}
      />
      <CheckBox
        label="Create reservation after 3DS complete"
        isChecked={mustReserve}
        onCheckedChange={setMustReserve}
      />
      {harness.isBusy && (
        <View style={styles.busy}>
          <ActivityIndicator backgroundColor="transparent" scale={0.6} />
        </View>
      )}
      <View style={styles.panel}>
        {booking.cityPair && (
          <AppText>{`${booking.cityPair.departure} - ${booking.cityPair.arrival}`}</AppText>
        )}
        {booking.fareOption && (
          <AppText>{`${booking.departureDate} ${booking.fareOption.fareType.description} Fare`}</AppText>
        )}
        {amount && <AppText>{`${amount.totalAmount} ${amount.currency.code}`}</AppText>}
        {method && <AppText>{`Card type: ${method.description}`}</AppText>}
      </View>
      {step && <AppText>{step}</AppText>}
      {!!result && (
        <PressableArea
          onPress={() => {
            void clipboard.copy(result);
            setCopied(true);
          }}
        >
          <AppText style={styles.result}>{result}</AppText>
        </PressableArea>
      )}
      {!!locator && <AppText>{`PNR: ${locator}`}</AppText>}
      <View style={styles.gap} />
      {!!problem && <AppText style={styles.problem}>{problem}</AppText>}
      <Button
        title="Payment"
        disabled={!digits || !booking.fareOption || !quoted}
        onPress={() => void harness.start()}
      />
      {step === 'COLLECTING_DATA' && harness.page && (
        <View style={styles.unseen}>
          <Webview
            html={harness.page}
            onMessage={({ nativeEvent }) => harness.onDeviceData(nativeEvent.data)}
          />
        </View>
      )}
      <ModalSnackbar
        visible={isCopied}
        title={translate('copied')}
        duration={2000}
        onDismissSnackBar={() => setCopied(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 8, width: '100%', padding: Dimensions.paddingDefault },
  field: { height: 44, borderBottomWidth: 1, borderColor: Colors.separator },
  busy: { height: 32 },
  panel: { gap: 4, padding: 8, backgroundColor: Colors.ltGray },
  result: { fontFamily: 'monospace', fontSize: Dimensions.textSmall },
  gap: { flex: 1 },
  problem: { color: Colors.dangerous },
  unseen: { display: 'none' },
});
