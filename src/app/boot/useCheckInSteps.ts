import { useEffect } from 'react';
import { App } from '@/app/core/constants/app';
import { checkInSteps, ociAdvancePassengerInformationStepTitle } from '@/app/core/constants/checkInSteps';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCheckinSteps } from '@/state/main/actions';

/** A reservation that needs no travel documents at check-in skips the step that asks for them. */
export function useCheckInSteps(): void {
  const dispatch = useAppDispatch();
  const reservation = useAppSelector((state) => state.checkIn.reservation);

  useEffect(() => {
    if (!reservation || !Object.keys(reservation).length) return;
    const asksForDocuments =
      App.featureOciAdvancePassengerInformation.enabled && reservation.advancePassengerInformationRequired;
    const steps = checkInSteps.filter(
      ({ translate }) => asksForDocuments || translate !== ociAdvancePassengerInformationStepTitle,
    );
    dispatch(setCheckinSteps(steps));
  }, [reservation, dispatch]);
}
