/*
 * Puts the passengers of a reservation above their prices, each part drawn only if its data is
 * there. Prices also need permission, while the passenger list does not. The passenger part is
 * used without `isFinal`, so services being chosen at the moment can replace those stored with the
 * trips.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { PassengerTrips } from '@/features/common/services/tripServices';
import { useAppSelector } from '@/state/hooks';
import type { PassengerPriceBreakdown } from '@/state/myBooking/types';
import { Heading } from '@/ui/text/Heading';
import { PaymentDetailPriceRow } from '../flow/price/PaymentDetailPriceRow';
import { InfoPassDetailPrice } from './InfoPassDetailPrice';
import { InfoPassengerPayment } from './InfoPassengerPayment';

interface Props {
  /**
   * An empty list still draws the passenger section, with nobody in it; undefined leaves it out.
   */
  dataInfoPassenger?: readonly PassengerTrips[];
  /** By passenger, the price of each journey. */
  dataPassDetailPrice?: readonly PassengerPriceBreakdown[][];
  /** Only those who may change the reservation see its prices. */
  isMmbAllowed?: boolean;
  /** What the whole booking costs. */
  totalAmount?: number;
  /**
   * Passed on to the price sections, which open all of them when it is true.
   */
  expandAll?: boolean;
}

/** The passengers of a reservation and, where allowed, what each of them pays. */
export function DetailPriceBooking(props: Props) {
  // Permission defaults to false, so a caller who forgets it shows no prices.
  const { dataInfoPassenger, dataPassDetailPrice, isMmbAllowed = false, totalAmount, expandAll } = props;
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // The total is compared with undefined rather than tested for truth, so a booking that costs 0
  // still shows its total. Without permission the total is hidden too, even if it was handed over.
  return (
    <>
      {dataInfoPassenger && <InfoPassengerPayment data={dataInfoPassenger} />}
      {dataPassDetailPrice && isMmbAllowed && (
        <View style={styles.prices}>
          {totalAmount !== undefined && (
            <PaymentDetailPriceRow
              title={translate('total_payment')}
              price={formatMoney?.func(totalAmount)}
              stylePrice={styles.total}
            />
          )}
          <Heading>{translate('detail_ticket_price')}</Heading>
          <InfoPassDetailPrice data={dataPassDetailPrice} expandAll={expandAll} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  prices: { gap: 8, padding: Dimensions.paddingDefault },
  total: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium },
});
