import { compact } from 'es-toolkit';
import type { PassengerFormHandle } from '@/features/common/passengerForm/handle';

/** Gives an infant an adult of its own: the infant who had this adult takes the other's in exchange. */
export function chooseAdult(forms: readonly PassengerFormHandle[], infant: number, adult: number): void {
  const links = compact(forms.map((form) => form.getInfantFollowAdult()));
  const rival = links.find(({ followAdult }) => followAdult === adult);
  const own = links.find(({ index }) => index === infant);
  if (rival && own) forms[rival.index]?.reassignFollowAdultToInfant(own.followAdult);
  forms[infant]?.reassignFollowAdultToInfant(adult);
}
