import { showAlert } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import { isFilled } from '@/state/emptyRecord';
import type { RootState } from '@/state/rootState';
import { getInsurance } from '@/state/service/actions';
import type { useAsk } from '@/state/useAsk';

type ServiceState = Pick<RootState, 'service'>;

const isChosen = ({ service }: ServiceState) => isFilled(service.CardInsurance);

/** Whether an insurance is chosen whose price isn't known any more: it depends on who flies where. */
export const isInsuranceUnpriced = (state: ServiceState) =>
  state.service.insurance === null && isChosen(state);

/** Asks what an insurance costs by now, and says so when one that was chosen can't be had any more. */
export async function askForInsurance(
  ask: ReturnType<typeof useAsk>,
  getState: () => RootState,
): Promise<boolean> {
  const state = getState();
  const [answer] = await ask(getInsurance(getDataInsurance(state)));
  if (answer && isChosen(state) && !isChosen(getState())) showAlert(translate('insurance_left_out'));
  return answer !== undefined;
}
