/*
 * Checks which words a failure puts before the traveller, what the dialogs carry, and when a
 * guarded back action really leaves. The calls run through the real facade with a mock `dispatch`
 * at its end, and `shown` reads the last dialog back from the action's payload. Before each test
 * the mock is emptied, the facade is bound to it and a few English texts are loaded. Navigation is
 * mocked, so leading home is seen only as calls.
 */
import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import type { ModalRequest } from './dialog';
import { actionsMainInit } from './facade';
import { showAlert, showWarningCancel, ToastError } from './messages';
import { type AnyNavigation, NavigationService } from './navigation/navigation';
import { configTranslation } from './texts/translation';

// Vitest lifts this above the imports, so `messages.ts` gets the mocked service too.
vi.mock('./navigation/navigation', () => ({ NavigationService: { navigate: vi.fn(), popToTop: vi.fn() } }));

const dispatch = vi.fn();
const shown = () => dispatch.mock.lastCall?.[0].payload as ModalRequest;

beforeEach(() => {
  // Without this, `lastCall` could still hold the dialog of an earlier test, and the check that
  // nothing was dispatched would fail.
  dispatch.mockClear();
  // `showModal` does nothing until the facade is set up. It needs only `dispatch`, so the lists
  // can stay empty.
  actionsMainInit({ pages: [], params: [], departures: [], dispatch });
  configTranslation('en-US', {
    'en-US': {
      OTP_incorrect: 'Wrong code',
      NoSeats: 'No seats left',
      error: 'Error',
      error_try_again: 'Please try again',
      load_data_fail: 'Check your connection',
      title_alert: 'Please note',
    },
  });
});

/**
 * A plain object, not an `Error`, so `reasonsOf` would fall back to its `message` if it found no
 * reason in `data`. "Request failed" would then show up in the dialog.
 */
const answer = (data: object) => ({ message: 'Request failed', response: { data } });

// The rows follow the order in `whyFailed`: a mapped reason, the caller's text, readable reasons,
// other reasons with a text, then the general text. "constructor" finds nothing because the
// reasons stand in a `Map`; a plain object would return an inherited function.
it.each([
  [
    'a known reason, whatever the caller says',
    answer({ error: { reason: 'OTPIncorrect' } }),
    'Mine',
    'Wrong code',
  ],
  ["the caller's text", answer({ error: { reason: 'Other' } }), 'Mine', 'Mine'],
  ['a one-word reason as a key', answer({ message: 'NoSeats' }), undefined, 'No seats left'],
  [
    'a reason in a list',
    answer({ message: ['OTPIncorrect'], error: 'Bad Request' }),
    undefined,
    'Wrong code',
  ],
  [
    'all that is wrong',
    answer({ message: ['The name is short.', 'The day is over.'] }),
    undefined,
    'The name is short.\nThe day is over.',
  ],
  [
    'a reason in a record',
    answer({ message: { code: 'E1', reason: 'NoSeats' } }),
    undefined,
    'No seats left',
  ],
  [
    'the reason that is known, wherever it stands',
    answer({ error: { reason: 'E1042' }, message: 'OTPIncorrect' }),
    undefined,
    'Wrong code',
  ],
  [
    'a sentence where the reason is only a number',
    answer({ error: { reason: 'E1042' }, message: 'The flight is full.' }),
    undefined,
    'The flight is full.',
  ],
  [
    'nothing of the status',
    answer({ message: 'FARE_X17', error: 'Bad Request' }),
    undefined,
    'Please try again',
  ],
  ['a reason for which nobody has words', answer({ message: 'FARE_X17' }), undefined, 'Please try again'],
  ['a sentence as it is', answer({ message: 'The flight is full.' }), undefined, 'The flight is full.'],
  ['one without blanks, too', answer({ message: '该航班已满。' }), undefined, '该航班已满。'],
  [
    'no words for developers when something broke in the app',
    new TypeError('Cannot destructure property'),
    undefined,
    'Please try again',
  ],
  [
    'no words for developers when no answer came',
    new AxiosError('Network Error'),
    undefined,
    'Check your connection',
  ],
  [
    'no words of a gateway that gave up waiting',
    { response: { status: 504, data: { message: 'Endpoint request timed out' } } },
    undefined,
    'Check your connection',
  ],
  ['a reason named like a member of every object', answer({ message: 'constructor' }), 'Mine', 'Mine'],
  ['something when nothing is known', {}, undefined, 'Please try again'],
  ['something for no error at all', undefined, undefined, 'Please try again'],
])('a failure tells %s', (_, error, content, text) => {
  ToastError(error, { content });
  expect(shown()).toMatchObject({ status: true, title: 'Error', content: text, isShowBtnRight: false });
});

it('keeps the other wishes of the caller', () => {
  const actionRight = vi.fn();
  ToastError({}, { title: 'Payment', isShowBtnRight: true, actionRight });
  expect(shown()).toMatchObject({ title: 'Payment', isShowBtnRight: true, actionRight });
});

it('shows a plain message with one button', () => {
  showAlert('Bring your passport');
  expect(shown()).toMatchObject({
    title: 'Please note',
    content: 'Bring your passport',
    isShowBtnRight: false,
  });
});

// One function answers two calls: without a header it only reports that it exists, with one it
// asks.
it('asks before a flow is given up, then leads home', () => {
  const back = showWarningCancel('error');
  expect(back()).toBe('custom');
  expect(dispatch).not.toHaveBeenCalled();

  const navigation = {} as AnyNavigation;
  const onCancel = vi.fn();
  back({ navigation }, onCancel);
  expect(onCancel).not.toHaveBeenCalled();
  // Stands for a press on the button that leaves; until then `onCancel` must not have run.
  shown().actionRight?.();
  expect(onCancel).toHaveBeenCalledOnce();
  expect(NavigationService.popToTop).toHaveBeenCalledWith(navigation);
  expect(NavigationService.navigate).toHaveBeenCalledWith('Home');
});
