/*
 * Shows one transaction on its own page: a coloured header with the kind and its picture, rows
 * with the details, and a button back. The entry arrives whole in the route's parameters from
 * TransactionList, so nothing is requested here. TransacHisDetail is just the frame with its
 * footer, while ModuleTransactionHistoryDetail draws the content from the same route. Colours come
 * from `transactionHistory` and the picture from the `TransactionHistory` parameter, both looked
 * up by the transaction's type.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayjs, toDay, writtenDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { OperatedByFooter } from '@/features/common/flights/OperatedByFooter';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageScreen } from '@/frame/pages/PageScreen';
import type { TransactionHistoryEntry } from '@/state/auth/types';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { textColorOn } from '@/ui/contrast';
import { Gradient } from '@/ui/pictures/Gradient';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { AccountRow } from '../profile/AccountRow';
import { signedAmount } from './TransactionList';
import { transactionHistory } from './transactionTypes';

/** One transaction, on a page of its own. */
export const TransacHisDetail = ({ navigation, route }: ScreenProps<'TransacHisDetail'>) => (
  <PageScreen navigation={navigation} route={route} footer={<OperatedByFooter />} />
);

export function ModuleTransactionHistoryDetail({
  navigation,
  route,
}: Pick<ModuleProps, 'navigation' | 'route'>) {
  // State without a setter keeps the entry of the first render, so later changes to the route's
  // parameters don't alter the page. Opened without an entry, the module draws nothing.
  const [item] = useState<TransactionHistoryEntry | undefined>(route?.params?.item);
  if (!item) return null;
  return (
    <Card style={styles.card}>
      <TransactionDetailHeader item={item} />
      <TransactionDetailBody item={item} />
      <View style={styles.button}>
        <Button title={translate('go_back')} onPress={() => NavigationService.goBack(navigation)} />
      </View>
    </Card>
  );
}

interface ItemProps {
  item: TransactionHistoryEntry;
}

/**
 * The title is coloured to stand out against the last colour of the gradient. An empty list of
 * colours has no last one, hence the second fallback to the accent colour there.
 */
function TransactionDetailHeader({ item: { transactionType, titleKey } }: ItemProps) {
  // A type that is not in the list yields the empty object, and so the accent colour alone.
  const { backgroundColors = [Colors.accentColor] } =
    transactionHistory.find(({ type }) => type === transactionType) ?? {};
  // Without an address for this type the white circle is left out together with the picture.
  const uri = getParam('TransactionHistory')?.[transactionType];
  return (
    <View style={styles.header}>
      <Gradient colors={backgroundColors} angle={45} style={styles.ground}>
        <AppText
          accessibilityRole="header"
          style={[styles.title, { color: textColorOn(backgroundColors.at(-1) ?? Colors.accentColor) }]}
        >
          {translate(titleKey)}
        </AppText>
      </Gradient>
      {!!uri && (
        <View style={styles.circle}>
          <NetworkImage source={{ uri }} resizeMode="contain" style={styles.picture} />
        </View>
      )}
    </View>
  );
}

/**
 * The rows depend on the type. A PAYMENT shows time, reservation code and amount; a TOPUP shows
 * time, card or account, bank and amount; other types are like a TOPUP without the bank. The
 * balance closes the list in each case.
 */
function TransactionDetailBody({ item }: ItemProps) {
  // `narrative` is shown as the reservation code of a payment; for other types it is not
  // displayed.
  const { transactionType, transactionDate, cardNumber, bank, narrative, balanceFormat } = item;
  // The same test by which signedAmount puts the minus sign, so the rows and the sign agree on
  // what a payment is.
  const isPayment = transactionType === 'PAYMENT';
  return (
    <View style={styles.body}>
      <AccountRow icon="time" title={translate('time').trim()}>
        {writtenDay(toDay(dayjs(transactionDate)))}
      </AccountRow>
      {!isPayment && (
        <AccountRow icon="qr_code" title={`${translate('card')}/${translate('account')}`}>
          {cardNumber}
        </AccountRow>
      )}
      {transactionType === 'TOPUP' && (
        <AccountRow icon="bank" title={translate('bank')}>
          {bank}
        </AccountRow>
      )}
      {isPayment && (
        <AccountRow icon="qr_code" title={translate('code_reservation').trim()}>
          {narrative}
        </AccountRow>
      )}
      <AccountRow icon="tag" title={translate('money')}>
        {signedAmount(item)}
      </AccountRow>
      <View style={styles.balance}>
        <AppText>{`${translate('transactionMoney')}:  `}</AppText>
        <AppText style={styles.sum}>{balanceFormat}</AppText>
      </View>
    </View>
  );
}

/**
 * The circle sits half on the coloured ground and half below it. The header keeps 64 / 2 = 32 free
 * under the ground, and the circle stands on the header's bottom edge, so its upper 32 overlap the
 * ground. The ground's bottom padding of 20 + 32 = 52 keeps the title 20 clear of the circle. A
 * new size carries through to all of these, but not to the picture's 36.
 */
const CIRCLE = 64;

/**
 * `overflow` on the card cuts the coloured ground, which reaches its edges, to the card's outline.
 */
const styles = StyleSheet.create({
  card: { margin: Dimensions.paddingDefault, overflow: 'hidden' },
  header: { alignItems: 'center', paddingBottom: CIRCLE / 2 },
  ground: { alignSelf: 'stretch', alignItems: 'center', padding: 20, paddingBottom: 20 + CIRCLE / 2 },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  circle: {
    position: 'absolute',
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    backgroundColor: Colors.whiteColor,
  },
  picture: { width: 36, height: 36 },
  body: { paddingHorizontal: Dimensions.paddingDefault },
  balance: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 52,
  },
  sum: { color: Colors.secondaryColor, fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium },
  button: { padding: Dimensions.paddingDefault },
});
