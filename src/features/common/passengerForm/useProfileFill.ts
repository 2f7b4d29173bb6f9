import { delay } from 'es-toolkit';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { getParam } from '@/core/facade';
import { useWhileSeen } from '@/core/useWhileSeen';
import type { FormHandle } from '@/forms/DefinedForm';
import { getProfile } from '@/state/auth/actions';
import { selectIsSignedIn, selectUser } from '@/state/auth/selectors';
import { setMappedUserInfoToPassengersForm } from '@/state/booking/actions';
import type { PassengerFormData } from '@/state/booking/types';
import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { isOwnDetail, isSamePerson, withProfile } from './profileValues';

const PATIENCE_MS = 3000;

/**
 * Fills the first passenger's form from the account, by itself where the airline wants it or on request. What somebody
 * has typed there stays, whatever happens to the account: only the toggle fills such a form again.
 */
export function useProfileFill(
  form: RefObject<FormHandle | null>,
  record: PassengerFormData,
  isPrimaryPax: boolean,
) {
  const { getState, dispatch } = useAppStore();
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const user = useAppSelector(selectUser);
  const wasEdited = useAppSelector(({ booking }) => booking.passengersFormEdited);
  const isCheckingIn = useAppSelector((state) => reservationAtCheckIn(state) !== undefined);
  /** Whether a guest has typed nothing yet, who may join or log in just then, and come back after a restart. */
  const [isBlank] = useState(() => !isSignedIn && isSamePerson(record, withProfile(record)));
  const isNew = isPrimaryPax && (isBlank || !wasEdited) && !isCheckingIn;
  const takesAccount =
    isNew && isSignedIn && Boolean(getParam('feature_map_passenger_information_default')?.enabled);

  const isMapped = () => getState().booking.mappedUserInfoToPassengersForm;
  const showMapped = (mapped: boolean) => {
    if (mapped !== isMapped()) dispatch(setMappedUserInfoToPassengersForm(mapped));
  };

  const [startingValues, setStartingValues] = useState(() =>
    isNew ? withProfile(record, takesAccount ? user : undefined) : record,
  );
  /** What the app itself has put into the form; absent where it has no say any more. */
  const given = useRef(isNew || isMapped() ? startingValues : undefined);
  /** What the traveller had typed before the account's details took its place. */
  const covered = useRef<PassengerFormData>(undefined);
  const entered = () => (form.current?.getValues() ?? startingValues) as PassengerFormData;

  function fill(values: PassengerFormData) {
    given.current = values;
    // The values wait for the form, whose script may still be on its way.
    if (form.current) form.current.reset(values);
    else setStartingValues(values);
  }

  function followAccount() {
    const values = entered();
    if (!takesAccount || !given.current || !isSamePerson(values, given.current)) return;
    const filled = withProfile(values, selectUser(getState()));
    if (!isSamePerson(filled, given.current)) fill(filled);
    showMapped(true);
  }
  const follow = useEffectEvent(followAccount);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account is what it follows
  useEffect(() => follow(), [isSignedIn, user]);

  const reading = useRef<Promise<unknown>>(undefined);
  useWhileSeen(() => {
    if (takesAccount) reading.current = answerTo(dispatch(getProfile()));
  });

  return {
    startingValues,
    /** Settles once the form has what the account says now, or when that takes too long. */
    async bringUpToDate() {
      await Promise.race([reading.current, delay(PATIENCE_MS)]);
      followAccount();
    },
    /** The number of an account is its owner's, whatever it looks like. */
    isKnown: (field: string, value: unknown) =>
      isOwnDetail(selectUser(getState()), { ...entered(), [field]: value }, field),
    toggle(mustFill: boolean) {
      const values = entered();
      fill(mustFill ? withProfile(values, user) : (covered.current ?? withProfile(record)));
      covered.current = mustFill ? values : undefined;
      // A traveller who doesn't want the account's details isn't given them again.
      if (!mustFill) given.current = undefined;
      showMapped(mustFill);
    },
    /** Called at each change: the toggle tells whether the details are still those of the account. */
    compare() {
      if (given.current?.mapInfo) showMapped(isSamePerson(entered(), given.current));
    },
  };
}
