import { attempt } from 'es-toolkit';
import type { Answer } from '@/app/core/clients';
import { refusalOf } from '@/app/core/failures';
import { noMethod } from '@/app/core/records/payments';
import { recordIn } from '@/app/core/records/reading';
import { readReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import { wordsIn } from './payFailure';

/** The booking with which a request is answered that may charge. A refusal brings it, too, where it stands without its money. */
export async function answeredBooking(sent: Promise<Answer>, read = readReservation): Promise<Reservation> {
  try {
    return recordIn(await sent, read);
  } catch (error) {
    const [, booking] = attempt(() => read(refusalOf(error)?.body.data));
    if (!booking) throw error;
    // As if the booking had listed it.
    const refused = { key: 'refused', paymentMethod: noMethod, currencyAmounts: [] };
    const paymentTransactions = [...booking.paymentTransactions, refused];
    return { ...booking, paymentTransactions, refusal: wordsIn(error) };
  }
}
