/*
 * Lists transactions page by page, with a link that adds the next page until the end is reached.
 * The parent passes the entries already filtered, and this list holds just how many pages are open
 * and which entries they belong to. A press on a row passes the whole entry to the detail page.
 * signedAmount is shared with that page, so the amount reads the same in both places.
 */
import { isEqual } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { TransactionHistoryEntry } from '@/state/auth/types';
import { ListRow } from '@/ui/ListRow';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';

/** The amount of a transaction with its sign: money leaves the card only by paying. */
export const signedAmount = ({ transactionType, amount }: TransactionHistoryEntry) =>
  `${transactionType === 'PAYMENT' ? '-' : '+'}${amount}`;

interface Props {
  data: readonly TransactionHistoryEntry[];
  /** Says why there are no transactions. */
  empty: string;
  navigation?: AnyNavigation;
}

/** A page of transactions, and more on demand. When others take their place, the list begins with its first page again. */
export function TransactionList({ data, empty, navigation }: Props) {
  // A parameter that is missing, zero or not a number falls back to the app's default. It is read
  // once and stays fixed while the list is mounted.
  const [pageSize] = useState(() => Number(getParam('LimitTransaction')) || App.defaultNumberDataTransaction);
  // Counts from 0, so 0 means that one page is open.
  const [pageIndex, setPageIndex] = useState(0);
  // The entries for which `pageIndex` holds, kept to notice when others arrive.
  const [listed, setListed] = useState(data);
  // Compared by content, because the parent filters into a new array on every render; comparing
  // references would close the opened pages each time. Setting state during rendering makes React
  // run the component again before it draws the rows, and by then both are equal, so this doesn't
  // loop.
  if (!isEqual(listed, data)) {
    setListed(data);
    setPageIndex(0);
  }
  // The opened pages stay, and the next is added to them. With 25 entries and pages of 10 this
  // gives 10, 20 and then 25, as `slice` stops at the end; the link for more then disappears.
  const pagination = data.slice(0, (pageIndex + 1) * pageSize);

  // Stands after the hooks, since React needs them to run in the same order on every render, also
  // with an empty list.
  if (!data.length) return <AppText style={styles.empty}>{empty}</AppText>;
  return (
    <View style={styles.list}>
      {pagination.map((entry, position) => (
        <TransactionRow
          // biome-ignore lint/suspicious/noArrayIndexKey: transactions have no identifier, and their order is fixed
          key={position}
          entry={entry}
          isFirst={!position}
          onPress={() => NavigationService.navigate('TransacHisDetail', { item: entry }, navigation)}
        />
      ))}
      {pagination.length < data.length && (
        <Link
          text={translate('read_more')}
          onPress={() => setPageIndex(pageIndex + 1)}
          style={styles.more}
          textStyle={styles.moreText}
        />
      )}
    </View>
  );
}

interface RowProps {
  entry: TransactionHistoryEntry;
  /**
   * The first row gets no dividing line.
   */
  isFirst: boolean;
  onPress: () => void;
}

function TransactionRow({ entry, isFirst, onPress }: RowProps) {
  const { transactionType, titleKey, date } = entry;
  // Without an address for this type the row has no picture.
  const uri = getParam('TransactionHistory')?.[transactionType];
  // Follows the same test as the sign in signedAmount, so the colour and the minus go together.
  const color = transactionType === 'PAYMENT' ? Colors.secondaryColor : Colors.activeColor;
  return (
    <ListRow
      icon={uri && <NetworkImage source={{ uri }} resizeMode="contain" style={styles.picture} />}
      title={translate(titleKey)}
      note={date}
      end={<AppText style={[styles.amount, { color }]}>{signedAmount(entry)}</AppText>}
      hasLine={!isFirst}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  // The rows bring a margin of their own.
  list: { marginHorizontal: -Dimensions.paddingDefault },
  picture: { width: 32, height: 32 },
  amount: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium },
  empty: { paddingVertical: Dimensions.paddingMedium, textAlign: 'center', color: Colors.gray },
  more: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  moreText: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
