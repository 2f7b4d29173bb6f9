import { uniq } from 'es-toolkit';
import { analytics } from '@/platform/analytics/analytics';
import { isKnown, isOutOfReach, isRefusedFor, type Refusal, refusalOf } from './backends/failures';
import type { ModalRequest } from './dialog';
import { showModal, tell } from './facade';
import { type AnyNavigation, NavigationService } from './navigation/navigation';
import { textIfKnown, translate } from './texts/translation';

/** Reason that a backend gives → text. The spellings are the backends' own. */
const errorMapTranslate = {
  SercurityInvalid: 'payment_invalid',
  ClientIDInvalid: 'error_try_again',
  TokenInvalid: 'token_expired',
  EmailInvalid: 'email_invalid_aurel',
  PhoneInvalid: 'phone_invalid_aurel',
  UserBlocked: 'user_blocked',
  OTPIncorrect: 'OTP_incorrect',
  CancelTransaction: 'error_try_again',
  AmountInvalid: 'amount_invalid',
  ExcessiveAmountATransaction: 'excessive_amount_a_transaction',
  NoActiveTokenContactSwitchboard: 'no_active_token_contact_switchboard',
  ExcessiveAmountADay: 'excessive_amount_a_day',
  CardNumberInvalid: 'card_number_invalid',
  UserBlockedForRequestOTPMore10Time: 'user_blocked_forRequest_OTP_More10Time',
  ExceededNumberOfConfirmationsOTP: 'exceeded_number_of_confirmations_OTP',
  NoCreateOTPTryAgain: 'error_try_again',
  AccountHasInsufficientBalance: 'account_has_insufficient_balance',
  CardNumberBlocked: 'cardnumber_blocked',
  TimeOutTransaction: 'timeout_transaction',
  WrongTransactionDate: 'wrong_transaction_date',
  YouNeedLoginWithAurelAccount: 'token_expired',
  PaymentNotFound: 'payment_invalid',
  PaymentNotSuccess: 'payment_not_success',
  SelectedSeatIsAlreadyAssigned: 'selected_seat_already',
  Journeyisexpired: 'unable_journey_edit_too_close_departure_time',
  OciGeneralError: 'oci_general_error_message',
} as const;

const textKeyOfReason = new Map<string, string>(Object.entries(errorMapTranslate));

export const saysKnownReason = (error: unknown) => isRefusedFor(error, ...textKeyOfReason.keys());

/** A backend's own words, or a reason that the app itself gives. What libraries say is for developers. */
function reasonsOf(error: unknown): Pick<Refusal, 'reasons' | 'readableReasons'> {
  // The words of a gateway in between are no answer of the backend's.
  if (isOutOfReach(error)) return { reasons: ['load_data_fail'], readableReasons: [] };
  const { reasons = [], readableReasons = [] } = refusalOf(error) ?? {};
  if (reasons.length || error instanceof Error) return { reasons, readableReasons };
  const { message } = (error ?? {}) as { message?: string };
  return { reasons: message ? [message] : [], readableReasons };
}

/**
 * What to show for a backend's reason. Plain letters without a blank are a key, which shows only as its text; anything else is
 * meant to be read. Not every language puts blanks between its words.
 */
const wordsFor = (reason: string) => (/^[!-~]+$/.test(reason) ? textIfKnown(reason) : reason);

/** Why a request failed, in the traveller's words: there always are some. */
export function whyFailed(error: unknown, given?: string, otherwise = 'error_try_again'): string {
  const { reasons, readableReasons } = reasonsOf(error);
  const known = reasons.flatMap((reason) => textKeyOfReason.get(reason) ?? []);
  if (known.length) return uniq(known.map(translate)).join('\n');
  const inWords = (said: string[]) => uniq(said.flatMap((reason) => wordsFor(reason) ?? [])).join('\n');
  return given || inWords(readableReasons) || inWords(reasons) || translate(otherwise);
}

/** Shows words of a backend that are neither a yes nor a no, as they were said; without any, the text for `otherwise`. */
export const tellAsSaid = (error: unknown, otherwise: string) =>
  tell(whyFailed(error, undefined, otherwise), { hideIcon: true });

/** Tells the traveller why a request failed. */
export function ToastError(error: unknown, options: ModalRequest = {}): void {
  if (isKnown(error)) return;
  showModal({
    ...options,
    content: whyFailed(error, options.content),
    title: options.title || translate('error'),
    isShowBtnRight: options.isShowBtnRight === true,
    titleBtnLeft: options.titleBtnLeft || translate('close'),
    titleBtnRight: options.titleBtnRight || translate('try'),
  });
}

export function showAlert(text: string, options?: ModalRequest): void {
  tell(text, { ...options, hideIcon: true, title: translate('title_alert') });
}

/** The answers to a question before something is lost say what they do. */
export const answers = {
  leaving: () => ({ titleBtnLeft: translate('stay'), titleBtnRight: translate('leave') }),
  removing: () => ({ titleBtnLeft: translate('keep_them'), titleBtnRight: translate('remove_them') }),
};

interface HeaderProps {
  navigation: AnyNavigation;
}

/**
 * The back action of a screen whose flow shouldn't be given up by accident. The stack header calls it
 * without properties to learn that the screen has a back action of its own.
 * @public
 */
export const showWarningCancel = (textKey: string) => (header?: HeaderProps, onCancel?: () => void) => {
  if (!header) return 'custom';
  showModal({
    content: translate(textKey),
    ...answers.leaving(),
    actionRight: () => {
      onCancel?.();
      NavigationService.popToTop(header.navigation);
      NavigationService.navigate('Home');
    },
  });
  return undefined;
};

/** The time in front of each value tells repeated failures apart. */
export function trackEventAnalytics(name: string, parameters: Record<string, unknown>): void {
  const now = Date.now();
  const stamped = Object.entries(parameters).map(([key, value]) => [key, `${now}-${value}`]);
  analytics.logEvent(name, Object.fromEntries(stamped));
}
