import { App } from '@/app/core/constants/app';
import { getParam, showModal } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { openAddress } from '@/app/core/ownPages';
import type { ModulePost } from '@/app/core/records/content';
import type { NextPage, RouteName } from '@/app/core/routes';
import { translate } from '@/app/core/translation';
import { support } from '@/platform/support/support';
import { openTripHistory } from '../navigation/openTripHistory';

const LINK_IN_APP = 1;
const LINK_WITH_ARTICLE = 2;

interface Context {
  isSignedIn: boolean;
  navigation?: AnyNavigation;
}

/** Pages within a stack that show something by themselves … */
const linkOfPage = new Map([
  ['myAccount', 'User/myAccount'],
  ['InformationPersonal', 'User/InformationPersonal'],
  ['HistoryFlight', 'User/HistoryFlight'],
  ['From', 'MyFlight/From'],
  ['CheckInScreen', 'CheckInTab/CheckInScreen'],
  ['FlightStatusScreen', 'FlightStatusFrom/FlightStatusScreen'],
  ['FAQDetail', 'FAQ/FAQDetail'],
  ['FromDepartureArrival', 'Home/FromDepartureArrival'],
  // … and lists, for the pages that show one thing out of them.
  ['DestinationDetails', 'Destination'],
  ['TransacHisDetail', 'User'],
  ['InfoTripHistory', 'User/HistoryFlight'],
  ['BoardingPassViewer', 'BoardingPass'],
]);

/** A link in the app names a screen, or a stack and a screen: "News" or "User/HistoryFlight". */
function partsOf(link: string): [stack: string, screen: string] {
  const [first = '', second = first] = link.split('/').flatMap((name) => name.trim() || []);
  const known = linkOfPage.get(second);
  if (known) {
    const [stack = first, screen = stack] = known.split('/');
    // By its own name: a stack often has the name of its first page.
    if (screen === second && NavigationService.isWithinReach(second)) return [second, second];
    return [screen === second && second !== first ? first : stack, screen];
  }
  // Any other page is about what was chosen before it: its stack begins at the start, unless it is open.
  const isReady = second === 'NewsDetail' || NavigationService.isOpen(second as RouteName);
  return [first, isReady ? second : first];
}

/** A guest has a boarding pass, too: the check-in shows it to whoever knows the booking. */
function showWaysToPass(navigation: AnyNavigation | undefined, signIn: (() => void) | undefined): void {
  showModal({
    status: true,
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

/**
 * Whether the link leads to an account that nobody is signed in to. Then it invites to sign in first, which leads on to
 * the page.
 */
export function asksForSignIn(link: string, next: NextPage, { isSignedIn, navigation }: Context): boolean {
  const parts = partsOf(link);
  if (isSignedIn || !parts.some((name) => App.tokenRequiredScreens.includes(name))) return false;
  const canSignIn = getParam('feature_authentication')?.enabled === true;
  const signIn = () => NavigationService.navigate('LoginModal', { next }, navigation);
  if (parts.includes('BoardingPass')) {
    showWaysToPass(navigation, canSignIn ? signIn : undefined);
    return true;
  }
  if (canSignIn) {
    signIn();
    return true;
  }
  showModal({
    status: true,
    title: translate('info'),
    content: translate('feature_unavailable'),
    isShowBtnRight: false,
  });
  return true;
}

function openRoute(link: string, post: ModulePost, context: Context, screenArg?: string, params?: object) {
  const { isSignedIn, navigation } = context;
  const [stack, screen] = partsOf(link);
  const navigate = (name: string, target?: object) => NavigationService.open(name, target, navigation);
  const target = screen === screenArg ? params : { ...params, ...targetOf(post) };
  // A page within the stack is handed the same as the stack.
  const page = { name: stack, params: { ...target, screen, ...(screen !== stack && { params: target }) } };

  if (asksForSignIn(link, page, context)) return;
  if (screen === 'FromDepartureArrival') {
    navigate('Home', { subRouter: screen });
    navigate(screen);
  }
  // Its steps are about flights that have been found: without them it begins with the search.
  else if (stack === 'Booking' && !NavigationService.isOpen(stack)) navigate('Home');
  else if (screen === 'MyFlight' && openTripHistory(isSignedIn, navigation)) return;
  else if (screen === 'Zendesk') support.openMessaging();
  else navigate(page.name, page.params);
}

/** Pages that show an article know it by `id`. */
const targetOf = (post: ModulePost) => ({
  item: post,
  id: post.article.articleLanguages[0]?.articleIdLink || post.articleId,
});

/** Opens what a post links to: a screen of the app, a page inside it, or an address outside. */
export function openPost(post: ModulePost, context: Context, screen?: string, params?: object): void {
  const {
    articleLanguageLinkInternal,
    articleLanguageLink: link = '',
    articleIdLink = '',
  } = post.article.articleLanguages[0] ?? {};
  const type = Number(articleLanguageLinkInternal);
  const address = type === LINK_WITH_ARTICLE ? `${link}${articleIdLink}` : link;
  const isOpen = openAddress(address, { isInApp: type === LINK_IN_APP, navigation: context.navigation });
  if (!isOpen && link) openRoute(link, post, context, screen, params);
}
