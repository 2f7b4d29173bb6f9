import { useOnceSeen } from '@/app/core/useWhileSeen';
import { askForInsurance } from '@/features/common/bookingSteps/insuranceQuote';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';

/** Asks what an insurance costs, and once more whenever it is somebody else who flies, or elsewhere. */
export function useInsuranceQuote(): void {
  const { getState } = useAppStore();
  const ask = useAsk();
  const { departureFlight, arrivalFlight, passengers } = useAppSelector(({ booking }) => booking);
  useOnceSeen(
    () => departureFlight && askForInsurance(ask, getState),
    [departureFlight, arrivalFlight, passengers],
  );
}
