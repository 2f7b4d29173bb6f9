import { useOnceSeen } from '@/app/core/useWhileSeen';
import { askForInsurance } from '@/features/common/bookingSteps/insuranceQuote';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';

/** The price of an insurance depends on who flies where. */
export function useInsuranceQuote(): void {
  const { getState } = useAppStore();
  const ask = useAsk();
  const { departureFlight, arrivalFlight, passengers } = useAppSelector(({ booking }) => booking);
  useOnceSeen(
    () => departureFlight && askForInsurance(ask, getState),
    [departureFlight, arrivalFlight, passengers],
  );
}
