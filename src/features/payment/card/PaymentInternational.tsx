/*
 * Collects card and billing data, checks both and pays, with or without a confirmation by the
 * bank. The button runs confirm, which hands payWith to payment.confirm; payWith records the form
 * in checked, then either pays or starts the 3-D Secure steps, whose success pays with that
 * recorded form. Card values live in state here, while the billing values live in DefinedForm and
 * are read through its ref.
 */
import type { RouteProp } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { showAlert } from '@/core/messages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { getCollectingPhoneInfo } from '@/core/values';
import { useGuardedCard } from '@/features/payment/card/useGuardedCard';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { PageAction } from '@/frame/pages/PageAction';
import { useAppSelector } from '@/state/hooks';
import {
  type CardForm,
  cardErrors,
  checkValidateBillingDetails,
  createCriteriaInternational,
} from '@/state/payment/cardCriteria';
import { CheckBox } from '@/ui/fields/CheckBox';
import { Heading } from '@/ui/text/Heading';
import { Webview } from '@/ui/web/Webview';
import { selectAmountDue, selectCurrency } from '../flow/paymentRequest';
import { costsNothing } from '../flow/paymentRules';
import type { PaymentControl } from '../flow/usePayment';
import { billingFrom } from './billingSource';
import { CardFields, type CardFieldsHandle, type CardValues, emptyCard } from './CardFields';
import type { ThreeDSecureResult } from './stepUpResult';
import type { ChallengeParameters } from './ThreeDSecureStepUpIFrame';
import { usePayer } from './usePayer';
import { useThreeDSecure } from './useThreeDSecure';

interface Props {
  payment: PaymentControl;
  navigation: AnyNavigation;
  /**
   * The params carry what the 3-D Secure challenge needs and its result; all are optional, as the
   * screen also opens without them.
   */
  route: RouteProp<{
    [name: string]: { threeDSecureResult?: ThreeDSecureResult } & Partial<ChallengeParameters>;
  }>;
}

/**
 * What was typed and isn't secret, by the person who pays: they find it again after a look at another way to pay. It lives no
 * longer than their trip is open, and only in memory.
 */
const entered = new WeakMap<object, { nameCard: string; billing?: ReturnType<FormHandle['getValues']> }>();

/** Pays with a card. Its data stay in this form and go nowhere but to the payment service. */
export function PaymentInternational({ payment, navigation, route }: Props) {
  const definition = App.formInputDefinition.paymentCreditCardBillingDetails;
  // Worked out once, at the first render. It records which phone numbers the billing form asks
  // for, and a missing definition counts as an empty one.
  const [collected] = useState(() => {
    const { phoneNumberCollected, mobileNumberCollected } = getCollectingPhoneInfo(definition ?? []);
    return { phoneNumber: phoneNumberCollected, mobileNumber: mobileNumberCollected };
  });
  const methods = useAppSelector((state) => state.payment.methods);
  const currency = useAppSelector((state) => selectCurrency(state, payment.typeCall));
  const ipAddress = useAppSelector((state) => state.main.ipAddress);
  const payer = usePayer(payment.typeCall);
  const amount = useAppSelector((state) => selectAmountDue(state, payment.typeCall));
  const isFree = useAppSelector((state) => costsNothing(state, payment.typeCall, 'international_debit_card'));
  // Read only once, since it merely fills the first values. Without a person there is nothing to
  // look up and the form starts empty.
  const [before] = useState(() => payer.person && entered.get(payer.person));
  const billing = useRef<FormHandle>(null);
  const cardFields = useRef<CardFieldsHandle>(null);
  const [card, setCard] = useState<CardValues>({ ...emptyCard, nameCard: before?.nameCard ?? '' });
  // The flag turns true with the first value that isn't empty; a restored holder name is enough.
  useGuardedCard(payment.typeCall, Object.values(card).some(Boolean));
  const [isCopied, setCopied] = useState(false);
  // A count and not a flag, so that each failed attempt changes forceValid: 0 shows no errors, the
  // first failure makes it 1, the next one 2.
  const [warnings, setWarnings] = useState(0);
  /** What was checked last; the payment carries exactly this. */
  const checked = useRef<CardForm | undefined>(undefined);

  // With null the fields are marked but no message appears.
  function warn(message: string | null): void {
    setWarnings((count) => count + 1);
    if (message) showAlert(message);
  }

  const bank = useThreeDSecure({
    navigation,
    route,
    onRefused: warn,
    // Pays with the recorded form and not with the fields, which may have been edited while the
    // bank was asking. If nothing was recorded, nothing is paid.
    onAuthenticated: (proof) => {
      if (checked.current) void payment.pay(createCriteriaInternational(checked.current, collected, proof));
    },
  });

  // An effect event, because the listener below is added once and would otherwise save the values
  // of an early render. Number, expiry and security code are left out on purpose of the rule
  // above: only what isn't secret is kept.
  const keep = useEffectEvent(() => {
    if (payer.person)
      entered.set(payer.person, { nameCard: card.nameCard, billing: billing.current?.getValues() });
  });
  // Saving happens before the removal, while the billing form is still mounted and its ref can be
  // read. The function that addListener returns serves as the clean-up.
  useEffect(() => navigation.addListener('beforeRemove', () => keep()), [navigation]);

  const methodOf = ({ method }: CardValues) => methods.find(({ identifier }) => identifier === method);

  // Merges into the latest state, so several changes before the next render don't overwrite each
  // other. Only a change of the number carries the key method, even with the value undefined:
  // typing a name leaves the chosen method alone, while a number that no longer matches clears it.
  function changeCard(change: Partial<CardValues>): void {
    setCard((before) => ({ ...before, ...change }));
    if ('method' in change && change.method !== card.method) {
      payment.chooseMethod(methods.find(({ identifier }) => identifier === change.method));
    }
  }

  // Here isCopied still has the value from before the press: false fills in the payer's details,
  // true resets the form to what billingFrom gives without a source.
  function copyTraveller(): void {
    billing.current?.reset(isCopied ? billingFrom() : payer.billingDetails());
    setCopied(!isCopied);
  }

  function payWith(form: CardForm): void {
    checked.current = form;
    // With the feature off or not configured, the payment goes out at once and without a proof.
    if (!getParam('feature_3ds_cybersource')?.enabled) {
      void payment.pay(createCriteriaInternational(form, collected));
      return;
    }
    // A copy with empty strings for absent contact data; the form in checked stays as it was
    // entered.
    const holder = {
      ...form,
      email: form.email ?? '',
      phoneNumber: form.phoneNumber ?? '',
      mobileNumber: form.mobileNumber ?? '',
    };
    // The bank confirms what this card pays, and nothing else.
    const due = { currency: currency?.code ?? '', amount, usesMobileNumber: collected.mobileNumber };
    // Not awaited for a result: the outcome arrives through onAuthenticated or onRefused.
    void bank.start(holder, due);
  }

  async function confirm(): Promise<void> {
    // With nothing due, neither card nor billing data are checked.
    if (amount <= 0) {
      await payment.confirm(payment.pay);
      return;
    }
    const paymentMethod = methodOf(card);
    // The billing form is checked also when the card is at fault: all that is missing is marked at once.
    const verdict = await billing.current?.submit();
    // Only the first error is reported, so the key order of cardErrors decides which field gets
    // the focus.
    const [cardError] = Object.entries(cardErrors({ ...card, paymentMethod }));
    if (cardError) {
      const [field, message] = cardError;
      // The focus moves before the message, which gives it back to where it was.
      cardFields.current?.focus(field);
      return warn(translate(message));
    }
    // A missing verdict means that no billing form was mounted; it stops the payment as well, but
    // has no message to show.
    if (!verdict?.isValid) return warn(verdict ? checkValidateBillingDetails(verdict.errors) : null);
    const { values } = verdict;
    // An email left empty also falls back to the payer's, which ?? would not do.
    const email = values.email || payer.email;
    // Later entries win: billing values over card values of the same name, then email, address and
    // method over both. The form is complete before payment.confirm runs, so edits made meanwhile
    // don't reach it.
    const form = { ...card, ...values, email, ipAddress, paymentMethod } as CardForm;
    await payment.confirm(() => payWith(form));
  }

  // Has to stay below all the hooks, which React needs in the same order at each render.
  if (!payment.isPayment) return null;
  return (
    <View style={styles.form}>
      {!isFree && (
        <>
          <Heading>{translate('international_debit_card')}</Heading>
          <View style={styles.card}>
            <CardFields
              ref={cardFields}
              values={card}
              methods={methods.map(({ identifier }) => identifier)}
              forceValid={warnings}
              errors={warnings ? cardErrors({ ...card, paymentMethod: methodOf(card) }) : {}}
              onChange={changeCard}
            />
          </View>
          <Heading>{translate('info_payment_owner')}</Heading>
          <View style={styles.card}>
            {payer.billingDetails().address !== '' && (
              <CheckBox
                isSquare
                label={translate('map_info_payment_visa')}
                isChecked={isCopied}
                onCheckedChange={copyTraveller}
                checkMarkStyle={{ color: Colors.gray }}
              />
            )}
            <DefinedForm ref={billing} definition={definition} initialValues={before?.billing} />
          </View>
        </>
      )}
      <PageAction
        title={translate(amount > 0 ? 'confirm' : 'continue')}
        disabled={payment.isBusy || bank.isBusy}
        onPress={() => void confirm()}
      />
      {bank.collectionPage && (
        <View style={styles.unseen}>
          <Webview
            html={bank.collectionPage}
            onMessage={({ nativeEvent }) => bank.onDeviceData(nativeEvent.data)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The unseen box keeps the collection page mounted, so that it can send its data, yet takes no
 * room in the layout.
 */
const styles = StyleSheet.create({
  form: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: {
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(2),
  },
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
