/*
 * Lists the social providers and lets the traveller link or unlink them. The rows stand there at
 * once without a state, and a look at Firebase then tells which are linked and which one is the
 * main one. A counter drives these looks: raising it changes the cause of the fetch, and so
 * linking, unlinking and the regular refresh all end in the same new look.
 */
import { useState } from 'react';
import { canAsk, type SocialAccount, socials } from '@/core/airline/signIn';
import { firebaseAuth } from '@/core/backends/firebaseSession';
import { getParam, showModal } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { ACCOUNT_HOLDS_MS, useFresh } from '@/core/useFresh';
import { useFetched } from '@/frame/hooks/useFetched';
import { unLink } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { Loaded } from '@/ui/Loaded';
import { AppText } from '@/ui/text/AppText';
import { linkAccount } from '../signIn/logins';
import { AccountCard } from './AccountCard';
import { AccountRow, RowLink } from './AccountRow';

interface WayIn extends SocialAccount {
  /** Missing until it is known. */
  isLinked?: boolean;
  /** Whether the account was opened with this provider, which then stays. */
  isMain?: boolean;
}

/**
 * One shared list for users without linked providers, so that the default is the same array in
 * each render.
 */
const none: readonly string[] = [];

/** The providers that stand there from the start, so that nothing below moves when the rest is known. */
const offered = (): WayIn[] => socials.filter(canAsk);

/**
 * Gathers what is linked from three sources: the user in the store, Firebase's providers and the
 * names under auth in the token's metadata. The reload has to come before the providers are read,
 * or they would be the old ones.
 */
async function waysIn(known: readonly string[]): Promise<WayIn[]> {
  const { currentUser: user } = await firebaseAuth();
  // A provider may have been added or taken away on another device.
  await user?.reload();
  const providers = user?.providerData.map(({ providerId }) => providerId) ?? [];
  // True forces a new token, because the claims of a cached one may be out of date.
  const token = await user?.getIdTokenResult(true);
  const { auth = {} } = (token?.claims.metadata ?? {}) as { auth?: object };
  const linked = [...known, ...providers, ...Object.keys(auth)];
  // The first provider of Firebase is the main one, or the first known one if Firebase names none.
  // With providers [a] and known [b], both are linked and a is main. A linked way stays in the
  // list even if canAsk refuses it.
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
  const [looks, setLooks] = useState(0);
  const refresh = () => setLooks((count) => count + 1);
  useFresh(refresh, [], ACCOUNT_HOLDS_MS);
  // With looks at 2 and social [a, b] this is "2 a,b", so a new look or another list changes it.
  // It stays undefined before the first look.
  const cause = isOffered && looks ? `${looks} ${social}` : undefined;
  const { data: ways, error, tryAgain } = useFetched(cause, () => waysIn(social));

  if (!isOffered) return null;

  const askToUnlink = ({ key, title }: WayIn) =>
    showModal({
      content: translate('question_un_link').replace('{0}', translate(title)),
      titleBtnRight: translate('unlink'),
      // The refresh follows the answer, so the new look doesn't run ahead of the unlinking.
      actionRight: () => void ask(unLink({ Provider: key })).then(refresh),
    });

  // The order matters: the main way is linked too, and has to be caught first so that it gets no
  // unlink button.
  function action(way: WayIn) {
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
    // Not known yet, which differs from false: a link button here might be offered for a way that
    // is linked already.
    if (way.isLinked === undefined) return null;
    return (
      <RowLink
        text={translate('link')}
        of={translate(way.title)}
        onPress={() => void linkAccount(way.handler_key).then(refresh)}
      />
    );
  }

  // The offered rows stand in until the ways arrive. After an error without ways the data is
  // undefined, which leaves the problem and the retry to Loaded.
  return (
    <AccountCard header={translate('social')}>
      <Loaded
        data={ways ?? (error ? undefined : offered())}
        problem={!!error && translate('not_loaded')}
        onRetry={tryAgain}
      >
        {(ways) =>
          ways.map((way) => (
            <AccountRow key={way.key} image={way.icon} title={translate(way.title)}>
              {action(way)}
            </AccountRow>
          ))
        }
      </Loaded>
    </AccountCard>
  );
}
