import { groupBy, sumBy } from 'es-toolkit';
import { exact, isSamePrice } from '@/core/money';
import type { ReservationCharge } from '@/core/records/reservation';
import { format } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { amountOf } from '../booking/prices';
import { getAdditionalFromList } from '../service/choiceTexts';
import type { HeldAncillary, JourneyView, PriceSection } from './types';

type Priced = Parameters<typeof amountOf>[0];

/** A price before tax, so that the lines and the tax below them add up to the total. */
const netOf = (priced: Priced) => exact(amountOf(priced, 'baseAmount') - amountOf(priced, 'discountAmount'));

const taxOf = (charges: readonly ReservationCharge[]) =>
  exact(sumBy(charges, (charge) => amountOf(charge, 'taxAmount')));

function toSection(
  { title, type }: Pick<PriceSection, 'title' | 'type'>,
  lines: PriceSection['dataChild'],
  charges: readonly ReservationCharge[],
): PriceSection {
  const tax = taxOf(charges);
  return {
    title,
    type,
    dataChild: tax ? [...lines, { name: translate('VAT'), price: tax }] : lines,
    totalService: exact(sumBy(charges, (charge) => amountOf(charge))),
  };
}

/**
 * What one passenger pays for one journey: the fare, the fees, and the services with the seats. An infant's charges
 * may go by the key of whoever carries it, or by its own.
 */
export function passengerPriceSections(
  { charges, tickedClass = '' }: Pick<JourneyView, 'charges' | 'tickedClass'>,
  payers: readonly string[],
  purchases: readonly HeldAncillary[],
): PriceSection[] {
  const own = charges.filter(
    ({ passenger, ...charge }) =>
      payers.includes(passenger?.key ?? '') && amountOf(charge, 'baseAmount') !== 0,
  );
  const {
    FA: fares = [],
    SA: seats = [],
    SR: services = [],
    ...fees
  } = groupBy(own, ({ chargeType }) => chargeType.code);
  const fareName = format(translate('ticket_class_price'), tickedClass.toUpperCase());
  const serviceLines = purchases.map((purchase) => ({
    name: getAdditionalFromList([purchase], purchase.ancillaryItem.ancillaryCategory.name),
    price: purchase.ancillaryCharge && netOf(purchase.ancillaryCharge),
  }));
  // Help at the airport is charged like an extra, and is none.
  const listed = sumBy(serviceLines, ({ price = 0 }) => price);
  const others = exact(sumBy(services, netOf) - listed);
  const isListed =
    others <= 0 ||
    isSamePrice(others, 0, services[0]?.currencyAmounts[0]?.currency) ||
    serviceLines.some(({ price }) => price === undefined);
  const otherLines = isListed ? [] : [{ name: textOr('Fee_SR', translate('service')), price: others }];
  const seatLines = seats.length
    ? [{ name: translate('normal_seat'), price: exact(sumBy(seats, netOf)) }]
    : [];
  return [
    toSection(
      { title: 'price_ticket', type: 'price' },
      fares.map((fare) => ({ name: fareName, price: netOf(fare) })),
      fares,
    ),
    toSection(
      { title: 'fee', type: 'fee' },
      Object.entries(fees).flatMap(([code, charged = []]) =>
        charged.map((fee) => ({ name: textOr(`Fee_${code}`, translate('fee')), price: netOf(fee) })),
      ),
      Object.values(fees).flatMap((charged = []) => charged),
    ),
    toSection(
      { title: 'service', type: 'service' },
      [...serviceLines, ...otherLines, ...seatLines],
      [...services, ...seats],
    ),
  ];
}
