/*
 * Draws the loyalty club's part of the account: the member's number, balance and password link, or
 * a row that leads to linking a card. The card is read from the user in the store, and ClubSubject
 * asks for it with getWaysIn, covers loading and failure, and then hands the card or undefined to
 * its child function. LinkAurelAccount chooses between the two views on that value. ClubSubject
 * knows nothing of what is drawn inside it, so other modules can put their own content behind the
 * same waiting.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMoneyByCode } from '@/core/money';
import { NavigationService } from '@/core/navigation/navigation';
import type { UserProfile } from '@/core/records/account';
import { SETTING } from '@/core/settings';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useWhileSeen } from '@/core/useWhileSeen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { clipboard } from '@/platform/clipboard/clipboard';
import { getWaysIn, redirectChangePassword, redirectChangePasswordSuccess } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { useLoading } from '@/state/useLoading';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { ListRow } from '@/ui/ListRow';
import { Loaded } from '@/ui/Loaded';
import { ModalSnackbar } from '@/ui/sheets/ModalSnackbar';
import { AppText } from '@/ui/text/AppText';
import { AccountCard } from '../profile/AccountCard';
import { AccountRow, RowLink } from '../profile/AccountRow';
import { useSettled } from '../profile/useSettled';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /** Called once it is known whether there is a card, or that it can't be found out. */
  onSettled?: () => void;
}

/**
 * Opens LoginRegister without parameters. It takes the props object of a module, but reads
 * `navigation` alone, so a caller can pass just that.
 */
export const linkMembership = ({ navigation }: Props) =>
  NavigationService.navigate('LoginRegister', undefined, navigation);

interface OfClubProps extends Pick<Props, 'onSettled'> {
  header: string;
  /** Draws the subject for the traveller's card of the club, or for none. */
  children: (card: UserProfile['aurel']) => ReactNode;
}

/** What the account shows of the club. Nobody is taken for no member before that is known. */
export function ClubSubject({ header, onSettled, children }: OfClubProps) {
  // `social` doubles as the sign that an answer has come. While it is missing, a missing `aurel`
  // means "not known yet"; once it is there, a missing `aurel` means "no card".
  const { aurel, social }: Partial<UserProfile> = useAppSelector(selectUser);
  const { load, hasFailed } = useLoading();
  // Serves the first request and the retry button alike. The promise is dropped on purpose, as the
  // outcome is read from `hasFailed` and the store.
  const refresh = () => void load(getWaysIn());
  // The test looks at `social` alone: a user with `aurel` but no `social` sees the card at once,
  // and the request goes out all the same.
  useWhileSeen(() => {
    if (!social) refresh();
  });
  // A failure settles the matter too, otherwise a parent waiting for `onSettled` would wait on
  // after a failed request. Either field is enough, the same test by which Loaded gets its data
  // below.
  useSettled(Boolean(aurel ?? social) || hasFailed, onSettled);
  return (
    <AccountCard header={header}>
      <View style={styles.subject}>
        <Loaded data={aurel ?? social} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
          {() => children(aurel)}
        </Loaded>
      </View>
    </AccountCard>
  );
}

/** The card of the loyalty club, with the money on it; for everybody else the way to add one. */
export const LinkAurelAccount = ({ navigation, onSettled }: Props) => (
  <ClubSubject header={translate('aurel')} onSettled={onSettled}>
    {(card) =>
      card ? (
        <Membership
          number={card.aurelCardNumber}
          balance={card.aurelAvailableBalances}
          navigation={navigation}
        />
      ) : (
        <ListRow
          icon="add_round"
          title={translate('link_account_aurel')}
          opensPage
          onPress={() => linkMembership({ navigation })}
        />
      )
    }
  </ClubSubject>
);

interface MembershipProps extends Props {
  number: string;
  /**
   * A bare amount; the row formats it in the default currency of the settings.
   */
  balance: number;
}

function Membership({ number, balance, navigation }: MembershipProps) {
  const [isCopied, setCopied] = useState(false);
  const ask = useAsk();
  // The result of the copy decides, so the "copied" message appears just when the clipboard
  // reports success.
  const copy = async () => setCopied(await clipboard.copy(number));

  // The page opens after the request has succeeded, not on the press itself. A missing answer or
  // any action other than redirectChangePasswordSuccess leaves the traveller where they are.
  async function changePassword() {
    const [answer] = await ask(redirectChangePassword());
    if (answer && redirectChangePasswordSuccess.match(answer)) {
      NavigationService.navigate('ChangePassword', undefined, navigation);
    }
  }

  // A short and a long press both copy the number. If no money format is found for the default
  // currency, the balance row stays empty instead of throwing. Dismissing the snackbar sets
  // `isCopied` back to false; without that, a second copy would not change the state and the
  // message would not come up again.
  return (
    <>
      <AccountRow icon="card" title={translate('membership_number')}>
        <PressableArea
          accessibilityLabel={`${translate('copy')}: ${number}`}
          onPress={() => void copy()}
          onLongPress={() => void copy()}
          style={styles.copy}
        >
          <AppText numberOfLines={1} isStrong>
            {number}
          </AppText>
          <AppText style={styles.word}>{translate('copy')}</AppText>
        </PressableArea>
      </AccountRow>
      <AccountRow icon="promotion" title={translate('account_balance')}>
        {getMoneyByCode(SETTING.defaultCurrency)?.func(balance)}
      </AccountRow>
      <RowLink text={translate('change_password')} onPress={() => void changePassword()} />
      <ModalSnackbar
        visible={isCopied}
        title={translate('copied')}
        duration={500}
        onDismissSnackBar={() => setCopied(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // Room for a row, so that nothing below moves when it comes.
  subject: { minHeight: 56 },
  copy: { flexDirection: 'row', alignItems: 'center', gap: Dimensions.paddingDefault, minHeight: 44 },
  word: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
