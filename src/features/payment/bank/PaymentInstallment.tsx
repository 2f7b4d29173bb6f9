/*
 * Lays out one scrolling page: heading, conditions line, the two parts on what is borrowed and on
 * the passenger, the rules, a checkbox and a button. The page takes no props and keeps no state.
 * Its one amount from the store is read further down, in PaymentInstallmentBorrowed.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from '@/ui/buttons/Button';
import { CheckBox } from '@/ui/fields/CheckBox';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { CardPassengerBorrowed } from './CardPassengerBorrowed';
import { PaymentInstallmentBorrowed } from './PaymentInstallmentBorrowed';

/** Presents a loan for the fares. Nothing is applied for here: the lender has no way to take it yet. */
export function PaymentInstallment() {
  // The spread of roomForKeyboard comes first, so the two style props after it replace any of the
  // same name that it brings.
  return (
    <ScrollView {...roomForKeyboard} style={styles.screen} contentContainerStyle={styles.content}>
      <Heading style={styles.title}>{translate('installment_KOVAFIN')}</Heading>
      <AppText style={[styles.link, styles.conditions]}>{translate('conditions_participation')}</AppText>
      <PaymentInstallmentBorrowed />
      <CardPassengerBorrowed />
      <AppText style={styles.rules}>
        {translate('loan_regulation')} <AppText style={styles.link}>{translate('here')}</AppText>
      </AppText>
      <CheckBox label={`${translate('read')} ${translate('read_loan')}`} />
      <View style={styles.end}>
        <Button title={translate('continue')} />
      </View>
    </ScrollView>
  );
}

/**
 * The gap of content adds to the margin of end: the button stands 12 + 12 = 24 below the checkbox.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.whiteColor },
  content: { gap: 12, padding: Dimensions.paddingDefault },
  title: { textAlign: 'center' },
  link: { color: Colors.primaryColor, textDecorationLine: 'underline' },
  conditions: { textAlign: 'right' },
  rules: { fontStyle: 'italic' },
  end: { marginTop: 12 },
});
