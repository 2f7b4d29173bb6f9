/*
 * Lets a traveller type a voucher code with its password and PIN, and has it priced against the
 * booking. What was typed lives in local state, while what came of it is read from the store,
 * where an applied voucher shows up through selectVouchers. A press on confirm tests the form of
 * the code and hands over to check, which sends the request, waits, and reads the fresh state:
 * applied, held by another booking, or refused with a reason. Two effects also call check without
 * a press, one on a new price and one when a held voucher comes free.
 */
import { isEqual } from 'es-toolkit';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { covered } from '@/core/overlay';
import { isVoucher } from '@/core/patterns';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useWhileSeen } from '@/core/useWhileSeen';
import { VOUCHER_LEFT_OUT } from '@/state/booking/types';
import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { checkVoucher } from '@/state/payment/actions';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckDotCircle } from '@/ui/fields/CheckDotCircle';
import { InputCustom } from '@/ui/fields/InputCustom';
import { InlineAlert } from '@/ui/InlineAlert';
import { AppText } from '@/ui/text/AppText';
import { selectVouchers } from '../price/amounts';
import { AppliedVouchers } from './AppliedVouchers';
import { describeHeldVoucher, findHeldVoucher, selectMissedVoucher } from './heldVoucher';
import { entryOf, type VoucherEntry, voucherRequest, whyRefused } from './voucherRequest';

const input = { typeInput: 'line', autoCorrect: false, autoComplete: 'off' } as const;

/**
 * Looks at the form of the code alone, before anything is sent. A code that isn't a voucher gets
 * one of two texts: the one for missing input if it is empty, otherwise the one that asks to check
 * the entry.
 */
function whatIsWrong(code: string): string | undefined {
  if (isVoucher(code)) return undefined;
  return translate(code ? 'label_check_entry' : 'input_required');
}

/** Pays a part of the booking, or all of it, with a voucher. */
export function PromotionCodeAndGift() {
  const { getState, dispatch } = useAppStore();
  // Looked up once, when the component mounts; a list of methods that arrives later isn't searched
  // again.
  const [method] = useState(() =>
    getState().payment.methods.find(({ identifier }) => identifier === App.keyVoucher),
  );
  // A voucher's owner is the first passenger.
  const hasOwner = useAppSelector(({ booking }) => booking.passengers.length > 0);
  // Comes in several shapes: null, an array, or an object that may carry a message or a payment
  // method. The null test further down has to stand before the "in" tests, which throw on null.
  const quote = useAppSelector(({ booking }) => booking.voucher_data);
  const vouchers = useAppSelector(selectVouchers);
  const isApplied = vouchers.length > 0;
  const isChecking = useAppSelector(({ booking }) => booking.voucher_loading);
  // Starts from the first applied voucher, so that after a remount a new price can be checked with
  // the same code, password and PIN.
  const [entry, setEntry] = useState(() => entryOf(vouchers[0]));
  const isLeftOut = quote !== null && 'message' in quote && quote.message === VOUCHER_LEFT_OUT;
  // Only the first value follows from the vouchers; after that the header alone opens and closes
  // the card.
  const [isOpen, setIsOpen] = useState(isApplied || isLeftOut);
  // Set by the first confirm with a malformed code and not reset, so from then on the fault
  // follows the typing.
  const [showsInvalid, setShowsInvalid] = useState(false);
  // Keeps the code along with the reason. Editing the code hides the reason, and typing the
  // refused code again brings it back, until the next confirm clears it.
  const [refused, setRefused] = useState<{ code: string; reason: string }>();

  /** The code that was to count, and is held elsewhere. */
  const missed = useRef<string>(undefined);

  // Success isn't returned but read from the store after the wait, through getState, because the
  // values of this render are out of date by then. The mark in missed is cleared first, so that an
  // earlier miss can't set off another try once this one has an answer of its own.
  async function check() {
    if (!method) return;
    missed.current = undefined;
    await answerTo(dispatch(checkVoucher(voucherRequest(getState(), method, entry))));
    const { voucher_data: answer } = getState().booking;
    if (selectVouchers(getState()).length) return;
    // A voucher held by another booking is named below for as long as that is so.
    if (findHeldVoucher(getState(), entry.giftCode)) missed.current = entry.giftCode;
    else setRefused({ code: entry.giftCode, reason: whyRefused(Array.isArray(answer) ? null : answer) });
  }

  // When the trip costs more, the voucher may have more to give.
  const price = useAppSelector(({ payment }) => payment.totalPrice);
  // Sends the entry again with the new total, for instance when a trip of 100 that a voucher paid
  // in full rises to 130. Without an applied voucher a new price sends nothing.
  useWhileSeen(() => {
    if (isApplied) void covered(check);
  }, [price]);

  // findHeldVoucher builds a new object at each call. Comparing by content keeps the old one while
  // code and locator are the same, so the effect below doesn't take it for a change.
  const held = useAppSelector(
    (state) => (isApplied ? undefined : findHeldVoucher(state, entry.giftCode)),
    isEqual,
  );
  // A held voucher may be named beside the price already.
  const isTold = useAppSelector((state) => selectMissedVoucher(state)?.code === entry.giftCode);
  // Needs three things at once: the last check failed because this code was held, the code still
  // stands in the field, and no booking holds it now. Comparing with the entry keeps a code typed
  // since then from being sent without a press.
  useWhileSeen(() => {
    // The voucher counts as soon as it is free.
    if (missed.current === entry.giftCode && !held && !isApplied) void covered(check);
  }, [held]);

  // An answer that names a way to pay says that vouchers are none here.
  if (!method || !hasOwner || (quote && 'paymentMethod' in quote)) return null;

  // A refusal goes before the check of the form, as it is the answer to this very code.
  const isRefused = refused?.code === entry.giftCode;
  // Says what is wrong for as long as the code stands there.
  const fault = isRefused ? refused.reason : showsInvalid && whatIsWrong(entry.giftCode);

  // Merges one field into the entry of this render, leaving the other two as they are.
  const change = (part: Partial<VoucherEntry>) => setEntry({ ...entry, ...part });

  // Drops the old refusal even if the code is unchanged, so that it doesn't stand there during the
  // new check.
  async function confirm() {
    setRefused(undefined);
    if (isVoucher(entry.giftCode)) await check();
    else setShowsInvalid(true);
  }

  // The list and the form take each other's place. The fields are given defaults rather than
  // values, so they read the entry when they mount: once the vouchers are taken back, the form
  // appears with the code that was last in the entry.
  return (
    <Card style={styles.card}>
      <PressableArea aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.header}>
        <CheckDotCircle isChecked={isOpen} />
        <AppText style={styles.title}>{translate('voucher')}</AppText>
      </PressableArea>
      {isOpen && isApplied && <AppliedVouchers vouchers={vouchers} />}
      {isOpen && !isApplied && (
        <View style={styles.form}>
          {isLeftOut && <InlineAlert type="warning" text={translate(VOUCHER_LEFT_OUT)} />}
          <InputCustom
            {...input}
            label={translate('enter_card_code')}
            defaultValue={entry.giftCode}
            // A pasted code often brings blanks along.
            format={(typed) => typed.replace(/\s/g, '')}
            onChangeText={(giftCode) => change({ giftCode })}
            onSubmitEditing={() => void confirm()}
            error={fault}
            isAlone
            autoCapitalize="characters"
            style={styles.code}
          />
          {held && !isTold && <InlineAlert type="warning" text={describeHeldVoucher(held)} />}
          <InputCustom
            {...input}
            label={translate('password')}
            placeholder={translate('enter_password')}
            defaultValue={entry.password}
            onChangeText={(password) => change({ password })}
            secureTextEntry
          />
          <InputCustom
            {...input}
            label={translate('pin_code')}
            placeholder={translate('enter_pin_code')}
            defaultValue={entry.pinCode}
            onChangeText={(pinCode) => change({ pinCode })}
            secureTextEntry
          />
          <Button
            title={translate('confirm')}
            onPress={() => void confirm()}
            styleContainer={styles.confirm}
          />
        </View>
      )}
      {isChecking && <ActivityIndicator scale={0.5} backgroundColor="#00000066" style={styles.cover} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { margin: Dimensions.paddingDefault },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  form: { gap: 10, padding: Dimensions.paddingDefault, paddingTop: 0 },
  // Leaves room for a line that says what is wrong.
  code: { justifyContent: 'flex-start', minHeight: 81 },
  confirm: { alignSelf: 'center' },
  cover: { borderRadius: Dimensions.borderRadiusCard },
});
