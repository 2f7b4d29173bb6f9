import { canAsk, type SocialAccount, socials } from '@/app/core/constants/signIn';
import { getParam, showModal } from '@/app/core/facade';
import { currentFirebaseUser } from '@/app/core/firebaseSession';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { useFetched } from '@/app/hooks/useFetched';
import { unLink } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { AppText } from '@/ui/text/AppText';
import { linkAccount } from '../signIn/logins';
import { AccountCard } from './AccountCard';
import { AccountRow, RowLink } from './AccountRow';

interface Way extends SocialAccount {
  isLinked: boolean;
  /** The account was opened with it, so it stays. */
  isMain: boolean;
}

const none: readonly string[] = [];

async function waysIn(known: readonly string[]): Promise<Way[]> {
  const user = currentFirebaseUser();
  const providers = user?.providerData.map(({ providerId }) => providerId) ?? [];
  // Without network the other lists still count.
  const token = await user?.getIdTokenResult(true).catch(() => undefined);
  const { auth = {} } = (token?.claims.metadata ?? {}) as { auth?: object };
  const linked = [...known, ...providers, ...Object.keys(auth)];
  const [main] = user ? [...providers, ...known] : [];
  return socials
    .map((social) => ({ ...social, isLinked: linked.includes(social.key), isMain: social.key === main }))
    .filter((way) => way.isLinked || canAsk(way));
}

/** Google, Facebook and Apple as further ways into the same account. */
export function ModuleAccountLink() {
  const { social = none } = useAppSelector(selectUser) as { social?: readonly string[] };
  const ask = useAsk();
  const isOffered = getParam('feature_authentication_socials')?.enabled === true;
  const { data: ways } = useFetched(isOffered ? social : undefined, waysIn);

  if (!isOffered) return null;

  const askToUnlink = ({ key, title }: Way) =>
    showModal({
      status: true,
      content: translate('question_un_link').replace('{0}', translate(title)),
      titleBtnRight: translate('unlink'),
      actionRight: () => void ask(unLink({ Provider: key })),
    });

  function action(way: Way) {
    if (way.isMain) return <AppText style={{ color: Colors.gray }}>{translate('linked')}</AppText>;
    if (way.isLinked) {
      return (
        <RowLink
          isDangerous
          text={translate('unlink')}
          of={translate(way.title)}
          onPress={() => askToUnlink(way)}
        />
      );
    }
    return (
      <RowLink
        text={translate('link')}
        of={translate(way.title)}
        onPress={() => void linkAccount(way.handler_key)}
      />
    );
  }

  return (
    <AccountCard header={translate('social')}>
      {ways ? (
        ways.map((way) => (
          <AccountRow key={way.key} image={way.icon} title={translate(way.title)}>
            {action(way)}
          </AccountRow>
        ))
      ) : (
        <ActivityIndicator backgroundColor="transparent" />
      )}
    </AccountCard>
  );
}
