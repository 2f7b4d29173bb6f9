import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import type { PassengerTrips } from '@/features/common/services/tripServices';
import type { PassengerPriceBreakdown } from '@/state/myBooking/types';
import { Heading } from '@/ui/text/Heading';
import { InfoPassDetailPrice } from './InfoPassDetailPrice';
import { InfoPassengerPayment } from './InfoPassengerPayment';

interface Props {
  dataInfoPassenger?: readonly PassengerTrips[];
  /** By passenger, the price of each journey. */
  dataPassDetailPrice?: readonly PassengerPriceBreakdown[][];
  /** Only those who may change the reservation see its prices. */
  isMmbAllowed?: boolean;
  expandAll?: boolean;
}

/** The passengers of a reservation and, where allowed, what each of them pays. */
export function DetailPriceBooking(props: Props) {
  const { dataInfoPassenger, dataPassDetailPrice, isMmbAllowed = false, expandAll } = props;
  return (
    <>
      {dataInfoPassenger && <InfoPassengerPayment data={dataInfoPassenger} />}
      {dataPassDetailPrice && isMmbAllowed && (
        <View style={styles.prices}>
          <Heading>{translate('detail_ticket_price')}</Heading>
          <InfoPassDetailPrice data={dataPassDetailPrice} expandAll={expandAll} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  prices: { gap: 8, padding: Dimensions.paddingDefault },
});
