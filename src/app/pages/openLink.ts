import { App } from '@/app/core/constants/app';
import { getParam, showModal, tell } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { pageFacts } from '@/app/core/pageFacts';
import type { RouteName } from '@/app/core/routes';
import { translate } from '@/app/core/translation';
import { support } from '@/platform/support/support';
import { openTripHistory } from '../navigation/openTripHistory';
import { signInFirst } from '../navigation/signInFirst';

export interface LinkContext {
  isSignedIn: boolean;
  navigation?: AnyNavigation;
}

const SUPPORT = 'Zendesk';

const leadsTo = (name: string) => name === SUPPORT || pageFacts.get(name)?.link;

/** By what these pages know what to show. Without it their list opens. */
const thingOf = new Map([
  ['NewsDetail', { key: 'id', list: 'News' }],
  ['FAQDetail', { key: 'content', list: 'FAQ' }],
]);

type Parts = [stack: string, screen: string];

/** A link in the app names a screen, or a stack and a screen: "News" or "User/HistoryFlight". */
function partsOf(link: string): Parts | undefined {
  const [first = '', second = first] = link.split('/').flatMap((name) => name.trim() || []);
  const isFirstPage = leadsTo(first) === true;
  if (second === 'NewsDetail') {
    // Within an open stack its name means its first page, which has the same.
    const isFromOutside = isFirstPage && first !== second && !NavigationService.isOpen(first as RouteName);
    return [isFromOutside ? first : second, second];
  }
  const leads = leadsTo(second);
  if (leads === true) return [second, second];
  // Nothing opens by this name, but something may by the one before.
  if (!leads) return first === second ? undefined : partsOf(first);
  const [stack = '', screen = stack] = leads.split('/');
  if (screen === second) {
    // By its own name: a stack often has the name of its first page.
    if (NavigationService.isWithinReach(second)) return [second, second];
    return [second !== first && isFirstPage ? first : stack, screen];
  }
  // It is about what was chosen before it: the way there begins at its start, unless the page is open.
  if (NavigationService.isOpen(second as RouteName)) return [first, second];
  return partsOf(first !== second && leadsTo(first) ? first : leads);
}

/** A guest has a boarding pass, too: the check-in shows it to whoever knows the booking. */
function showWaysToPass(navigation: AnyNavigation | undefined, signIn: (() => void) | undefined): void {
  showModal({
    hideIcon: true,
    pressOutSideClose: true,
    title: translate('ticket'),
    content: [...(signIn ? [translate('passes_of_account')] : []), translate('pass_by_code')].join('\n'),
    titleBtnLeft: translate(signIn ? 'login' : 'close'),
    actionLeft: signIn,
    titleBtnRight: translate('titleHeader_CheckIn'),
    actionRight: () => NavigationService.open('CheckInTab', { screen: 'CheckInScreen' }, navigation),
  });
}

export const tellUnavailable = () => tell(translate('feature_unavailable'), { title: translate('info') });

/**
 * Whether the link leads to an account that nobody is signed in to. Then it invites to sign in first, which leads on to
 * the page.
 */
function asksForSignIn(parts: Parts, { isSignedIn, navigation }: LinkContext, goOn: () => void): boolean {
  if (isSignedIn || !parts.some((name) => App.tokenRequiredScreens.includes(name))) return false;
  const canSignIn = getParam('feature_authentication')?.enabled === true;
  const signIn = () => void signInFirst(navigation).then((isIn) => isIn && goOn());
  if (parts.includes('BoardingPass')) {
    showWaysToPass(navigation, canSignIn ? signIn : undefined);
    return true;
  }
  if (canSignIn) {
    signIn();
    return true;
  }
  tellUnavailable();
  return true;
}

/**
 * Opens what a link in the app names, and gives back whether it names anything. `handed` says what the page gets from
 * whatever has the link.
 */
export function openLink(
  link: string,
  context: LinkContext,
  handed: (screen: string) => object | undefined = () => undefined,
): boolean {
  const { isSignedIn, navigation } = context;
  const named = partsOf(link);
  if (!named) {
    console.warn('There is no page for the link', link);
    return false;
  }
  const thing = thingOf.get(named[1]);
  const isMissing = thing && !Reflect.has(handed(named[1]) ?? {}, thing.key);
  const [stack, screen] = isMissing ? [thing.list, thing.list] : named;
  const target = handed(screen);
  // A page within the stack is handed the same as the stack.
  const page = { name: stack, params: { ...target, screen, ...(screen !== stack && { params: target }) } };
  const navigate = (name: string, params?: object) => NavigationService.open(name, params, navigation);

  if (asksForSignIn([stack, screen], context, () => NavigationService.open(page.name, page.params)))
    return true;
  if (screen === 'FromDepartureArrival') {
    navigate('Home', { subRouter: screen });
    navigate(screen);
  } else if (screen === 'MyFlight' && openTripHistory(isSignedIn, navigation)) return true;
  else if (screen === SUPPORT) support.openMessaging();
  else if (NavigationService.canOpen(stack)) navigate(page.name, page.params);
  else return false;
  return true;
}
