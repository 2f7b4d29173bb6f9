import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { getParam } from '@/app/core/facade';
import type { FormHandle } from '@/forms/DefinedForm';
import { selectIsSignedIn, selectUser } from '@/state/auth/selectors';
import { setMappedUserInfoToPassengersForm } from '@/state/booking/actions';
import type { PassengerFormData } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { withProfile } from './profileValues';

/** Fills the first passenger's form from the account, by itself where the airline wants it or on request. */
export function useProfileFill(
  form: RefObject<FormHandle | null>,
  record: PassengerFormData,
  isPrimaryPax: boolean,
) {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const user = useAppSelector(selectUser);
  const wasEdited = useAppSelector(({ booking }) => booking.passengersFormEdited);
  const isCheckingIn = useAppSelector(({ checkIn }) => isFilled(checkIn.reservation));
  const takesAccount = isPrimaryPax && !wasEdited && !isCheckingIn;

  function startingValues(): PassengerFormData {
    if (!takesAccount) return record;
    if (!isSignedIn) return withProfile(record);
    return getParam('feature_map_passenger_information_default')?.enabled
      ? withProfile(record, user)
      : record;
  }

  const opened = useRef(false);
  const followAccount = useEffectEvent(() => {
    const values = startingValues();
    const isFilled = values !== record;
    if (isFilled && values.mapInfo) dispatch(setMappedUserInfoToPassengersForm(true));
    const entered = form.current?.getValues();
    // What the traveller has typed isn't given up when a session begins or ends.
    const isHandwritten = !entered?.mapInfo && (entered?.name || entered?.surName);
    if (opened.current && isFilled && !isHandwritten) form.current?.reset(values);
    opened.current = true;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account is what it follows
  useEffect(() => followAccount(), [isSignedIn, user]);

  function toggle(isFilled: boolean) {
    const entered = form.current?.getValues() as PassengerFormData;
    form.current?.reset(isFilled ? withProfile(entered, user) : withProfile(record));
    dispatch(setMappedUserInfoToPassengersForm(isFilled));
  }

  return { startingValues, toggle };
}
