import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dayjs, toDay } from '@/app/core/dates';
import type { AnyNavigation } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useOnceSeen } from '@/app/core/useWhileSeen';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { get_transaction_history } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import type { UserProfile } from '@/state/auth/types';
import { isFailure } from '@/state/effects';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { AccountCard } from '../profile/AccountCard';
import { linkMembership } from './ClubCard';
import { type DayRange, TransactionDateFilter } from './TransactionDateFilter';
import { TransactionList } from './TransactionList';
import { TransactionTypeFilter } from './TransactionTypeFilter';
import { transactionHistory } from './transactionTypes';

type Props = Pick<ModuleProps, 'navigation'>;

/** What has come onto a member's card, and what was paid with it. */
export function ModuleTransactionHistory({ navigation }: Props) {
  const { aurel }: Partial<UserProfile> = useAppSelector(selectUser);
  if (aurel) return <Transactions navigation={navigation} />;
  return (
    <AccountCard header={translate('aurel_transactions')}>
      <AppText style={styles.text}>{translate('link_account_aurel')}</AppText>
      <Button
        title={translate('link')}
        onPress={() => linkMembership({ navigation })}
        styleContainer={styles.button}
      />
    </AccountCard>
  );
}

const DAYS_AT_FIRST = 10;

function Transactions({ navigation }: { navigation?: AnyNavigation }) {
  const stored = useAppSelector(({ auth }) => auth.transactionHistory);
  const [range, setRange] = useState<DayRange>(() => ({
    startDate: toDay(dayjs().subtract(DAYS_AT_FIRST, 'day').toDate()),
    endDate: toDay(new Date()),
  }));
  const [active, setActive] = useState<readonly string[]>(() => transactionHistory.map(({ type }) => type));
  const ask = useAsk();
  const { startDate, endDate } = range;

  useOnceSeen(async () => {
    const [answer] = await ask(get_transaction_history({ startDate, endDate }));
    return answer !== undefined && !isFailure(answer);
  }, [startDate, endDate]);

  return (
    <AccountCard header={translate('aurel_transactions')}>
      <TransactionDateFilter
        {...range}
        onChangeDate={(start, end = toDay(new Date())) => setRange({ startDate: start, endDate: end })}
      />
      <AppText style={styles.note}>
        {`${translate('note')} ${translate('description_transaction_history')}`}
      </AppText>
      <TransactionTypeFilter isActive={active} onChange={setActive} />
      <TransactionList
        data={stored.filter(({ transactionType }) => active.includes(transactionType))}
        navigation={navigation}
      />
    </AccountCard>
  );
}

const styles = StyleSheet.create({
  text: { paddingTop: Dimensions.paddingDefault },
  button: { marginVertical: Dimensions.paddingDefault },
  note: { color: Colors.gray, fontSize: Dimensions.textSmall },
});
