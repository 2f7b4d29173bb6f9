/*
 * Lists a member's card transactions for a range of days, narrowed down by kind; others see a
 * button to link a card. ClubSubject decides which of the two appears. The range and the active
 * kinds live in Transactions, but work differently: the range is sent with the request, while the
 * kinds merely filter the entries already in the store.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { addDays, today } from '@/core/dates';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useOnceSeen } from '@/core/useWhileSeen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { get_transaction_history } from '@/state/auth/actions';
import { useAppSelector } from '@/state/hooks';
import { useLoading } from '@/state/useLoading';
import { Button } from '@/ui/buttons/Button';
import { Loaded } from '@/ui/Loaded';
import { AppText } from '@/ui/text/AppText';
import { ClubSubject, linkMembership } from './ClubCard';
import { FilterChip } from './FilterChip';
import { type DayRange, TransactionDateFilter } from './TransactionDateFilter';
import { TransactionList } from './TransactionList';
import { transactionHistory } from './transactionTypes';

type Props = Pick<ModuleProps, 'navigation'>;

/** What has come onto a member's card, and what was paid with it. */
export const ModuleTransactionHistory = ({ navigation }: Props) => (
  <ClubSubject header={translate('aurel_transactions')}>
    {(card) =>
      card ? (
        <Transactions navigation={navigation} />
      ) : (
        <>
          <AppText style={styles.text}>{translate('link_account_aurel')}</AppText>
          <Button
            title={translate('link')}
            onPress={() => linkMembership({ navigation })}
            styleContainer={styles.button}
          />
        </>
      )
    }
  </ClubSubject>
);

/**
 * Has to match the preset that TransactionDateFilter marks at first, `tenDays`, or the marked chip
 * would not fit the list.
 */
const DAYS_AT_FIRST = 10;

function Transactions({ navigation }: { navigation?: AnyNavigation }) {
  // The store may still hold entries from an earlier request, so they are handed to the list only
  // when `hasLoaded` is true.
  const stored = useAppSelector(({ auth }) => auth.transactionHistory);
  // With 10 days, a first render on 20 March gives 10 to 20 March.
  const [range, setRange] = useState<DayRange>(() => ({
    startDate: addDays(today(), -DAYS_AT_FIRST),
    endDate: today(),
  }));
  // Starts with every kind known to `transactionHistory`. An entry of another type is filtered
  // out, and no chip can bring it in.
  const [active, setActive] = useState<readonly string[]>(() => transactionHistory.map(({ type }) => type));
  const { load, hasLoaded, hasFailed } = useLoading();
  const { startDate, endDate } = range;

  // Uses the range of the current render, so a retry asks for the days now chosen.
  const refresh = () => void load(get_transaction_history({ startDate, endDate }));
  // Keyed by both ends of the range. The kinds are left out, since switching one needs no new
  // request.
  useOnceSeen(refresh, [startDate, endDate]);

  // The text for an empty list is chosen by what was loaded, not by what is left: 5 entries that
  // are all filtered out say that transactions are hidden, while 0 loaded entries say that there
  // are none.
  return (
    <>
      <TransactionDateFilter
        {...range}
        onChangeDate={(start, end = today()) => setRange({ startDate: start, endDate: end })}
      />
      <AppText isDetail>{`${translate('note')} ${translate('description_transaction_history')}`}</AppText>
      <TransactionTypeFilter isActive={active} onChange={setActive} />
      <Loaded
        data={hasLoaded ? stored : undefined}
        problem={hasFailed && translate('not_loaded')}
        onRetry={refresh}
      >
        {(all) => (
          <TransactionList
            data={all.filter(({ transactionType }) => active.includes(transactionType))}
            empty={translate(all.length ? 'transactions_hidden' : 'empty_transaction_history')}
            navigation={navigation}
          />
        )}
      </Loaded>
    </>
  );
}

interface TransactionTypeFilterProps {
  /** The kinds that are shown. */
  isActive: readonly string[];
  /**
   * Receives the complete new list of kinds, not the one that was pressed.
   */
  onChange: (active: readonly string[]) => void;
}

/** Which kinds of transactions the list shows. */
const TransactionTypeFilter = ({ isActive, onChange }: TransactionTypeFilterProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.list}
    contentContainerStyle={styles.row}
  >
    {transactionHistory.map(({ type, nameIcon, titleKey }) => {
      // Pressing a chip removes its type or appends it: with A and B active, A leaves B, and A
      // again gives B, A. The order has no effect, as the list is just searched. All kinds may be
      // off at once.
      const isShown = isActive.includes(type);
      return (
        <FilterChip
          key={type}
          icon={nameIcon}
          title={translate(titleKey)}
          isActive={isShown}
          onPress={() => onChange(isShown ? isActive.filter((one) => one !== type) : [...isActive, type])}
        />
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  text: { paddingTop: Dimensions.paddingDefault },
  button: { marginVertical: Dimensions.paddingDefault },
  // The row of chips reaches the edges of the card, where the rest of it disappears.
  list: { marginHorizontal: -Dimensions.paddingDefault },
  row: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingDefault },
});
