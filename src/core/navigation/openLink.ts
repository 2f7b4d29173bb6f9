import { App } from '@/core/airline/app';
import { isSignedIn } from '@/core/backends/session';
import { getParam, showModal, tell } from '@/core/facade';
import type { Article } from '@/core/records/content';
import { languageInUse } from '@/core/texts/languageInUse';
import { translate } from '@/core/texts/translation';
import { support } from '@/platform/support/support';
import { hasScheme, isWebAddress, safeOpenUrl } from './links';
import { type AnyNavigation, NavigationService } from './navigation';
import { openTripHistory } from './openTripHistory';
import { pageAt } from './ownPages';
import { pageFacts } from './pageFacts';
import type { RouteName } from './routes';
import { signInFirst } from './signInFirst';

interface HowToOpen {
  /** Shows web pages within the app, and takes what is no address for the name of a page. */
  isInApp: boolean;
  navigation?: AnyNavigation;
  /** What a page gets from whatever has the link. */
  handed?: (screen: string) => object | undefined;
  /** Whether the link is for one traveller alone, whose page then has no address to share. */
  isPersonal?: boolean;
  /** For a link to what isn't there. */
  otherwise?: () => void;
}

const SUPPORT = 'Zendesk';

const leadsTo = (name: string) => name === SUPPORT || pageFacts.get(name)?.link;

/** The parameter by which a page of one thing knows what to show. Without it the list of all such things opens. */
const thingOf = new Map([
  ['NewsDetail', { key: 'id', list: 'News' }],
  ['FAQDetail', { key: 'content', list: 'FAQ' }],
]);

type Parts = [stack: string, screen: string];

/**
 * The stack and the screen to open for a link in the app, which names a screen, or a stack and a screen:
 *
 * | link                 | opens                                                                                         |
 * | -------------------- | --------------------------------------------------------------------------------------------- |
 * | "News"               | the first page of `News`                                                                      |
 * | "FlightStatusScreen" | that page in `FlightStatusFrom`, its stack; where the stack is open, the page by its own name |
 * | "FlightStatusResult" | that page where it is open; else `FlightStatusFrom`, for it shows what was asked there        |
 * | "Nowhere"            | nothing                                                                                       |
 */
function partsOf(link: string): Parts | undefined {
  const [first = '', second = first] = link.split('/').flatMap((name) => name.trim() || []);
  const isFirstPage = leadsTo(first) === true;
  if (second === 'NewsDetail') {
    // Where the stack is open, the name "NewsDetail" means its first page, which has the same name.
    const isFromOutside = isFirstPage && first !== second && !NavigationService.isOpen(first as RouteName);
    return [isFromOutside ? first : second, second];
  }
  const leads = leadsTo(second);
  if (leads === true) return [second, second];
  // Nothing opens by the name of the screen, but something may by that of the stack.
  if (!leads) return first === second ? undefined : partsOf(first);
  const [stack = '', screen = stack] = leads.split('/');
  if (screen === second) {
    // A screen within reach opens by its own name: a stack often has the name of its first page.
    if (NavigationService.isWithinReach(second)) return [second, second];
    return [second !== first && isFirstPage ? first : stack, screen];
  }
  // Such a page is about what was chosen on earlier ones: the way there begins at its start, unless the page is open.
  if (NavigationService.isOpen(second as RouteName)) return [first, second];
  return partsOf(first !== second && leadsTo(first) ? first : leads);
}

/** A guest has a boarding pass, too: the check-in shows it to whoever knows the booking, where the airline has one here. */
function showWaysToPass(navigation: AnyNavigation | undefined, signIn: (() => void) | undefined): void {
  const checkIn = NavigationService.canOpen('CheckInTab') && {
    titleBtnRight: translate('titleHeader_CheckIn'),
    actionRight: () => NavigationService.open('CheckInTab', { screen: 'CheckInScreen' }, navigation),
  };
  showModal({
    hideIcon: true,
    pressOutSideClose: signIn !== undefined,
    title: translate('ticket'),
    content: [
      ...(signIn ? [translate('passes_of_account')] : []),
      translate(checkIn ? 'pass_by_code' : 'pass_at_airport'),
    ].join('\n'),
    titleBtnLeft: translate(signIn ? 'login' : 'close'),
    actionLeft: signIn,
    ...(checkIn || { isShowBtnRight: false }),
  });
}

export const tellUnavailable = () => tell(translate('feature_unavailable'), { title: translate('info') });

/** Logins, also those by the club's bank. */
const logins = ['LoginModal', 'LoginRegister', 'ForgotPassword'];

/**
 * Whether the link leads to an account that nobody is signed in to. Then it invites to sign in first, which leads on to
 * the page.
 */
function asksForSignIn(parts: Parts, navigation: AnyNavigation | undefined, goOn: () => void): boolean {
  const canSignIn = getParam('feature_authentication')?.enabled === true;
  const needsAccount = (name: string) =>
    App.tokenRequiredScreens.has(name) || (!canSignIn && logins.includes(name));
  if (isSignedIn() || !parts.some(needsAccount)) return false;
  const signIn = () => void signInFirst(navigation).then((isIn) => isIn && goOn());
  if (parts.includes('BoardingPass')) showWaysToPass(navigation, canSignIn ? signIn : undefined);
  else if (canSignIn) signIn();
  else tellUnavailable();
  return true;
}

/** An article that another one links to opens above it, so the way back leads to the first. */
const open = (name: string, params?: object, navigation?: AnyNavigation) =>
  NavigationService.open(name, params, navigation, name === 'NewsDetail' && NavigationService.isInView(name));

/** Opens the page that a link in the app names, and gives back whether it names any. */
function openPage(link: string, { navigation, handed = () => undefined }: HowToOpen): boolean {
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
  const inside =
    screen === stack
      ? { screen: NavigationService.firstPageOf(stack) ?? screen }
      : { screen, params: target };
  const page = { name: stack, params: { ...target, ...inside } };

  if (asksForSignIn([stack, screen], navigation, () => open(page.name, page.params))) return true;
  if (screen === 'FromDepartureArrival') {
    open('Home', { subRouter: screen }, navigation);
    open(screen, undefined, navigation);
  } else if (screen === 'MyFlight' && openTripHistory(isSignedIn(), navigation)) return true;
  else if (screen === SUPPORT) support.openMessaging();
  else if (NavigationService.canOpen(stack)) open(page.name, page.params, navigation);
  else return false;
  return true;
}

/** Opens whatever an editor has linked: a page of the app by its name or its address, or an address elsewhere. */
export function openLink(written: string | undefined, how: HowToOpen): void {
  // Editors copy addresses without their protocol from the source of a page.
  const link = written?.trim().replace(/^\/\//, 'https://');
  if (!link) return;
  const { isInApp, navigation, otherwise = tellUnavailable } = how;
  const page = pageAt(link);
  if (page) open(page.name, page.params, navigation);
  else if (isInApp && isWebAddress(link))
    NavigationService.navigate('Webview', { url: link, isPublic: !how.isPersonal }, navigation);
  // Editors also mark phone numbers and mail addresses as pages of the app.
  else if (!isInApp || hasScheme(link)) void safeOpenUrl(link);
  else if (!openPage(link, how)) otherwise();
}

export const LINK_IN_APP = 1;
const LINK_WITH_ARTICLE = 2;

/** Opens what an article links to. `screen` gets what is handed over here, any other page the article itself. */
export function openPost(
  post: { article: Article },
  navigation?: AnyNavigation,
  screen?: string,
  params?: object,
): void {
  const { articleId, articleLanguages } = post.article;
  const {
    articleLanguageLinkInternal: type,
    articleLanguageLink: link = '',
    articleIdLink = '',
  } = articleLanguages[0] ?? {};
  const target = { item: post, id: articleIdLink || articleId };
  openLink(type === LINK_WITH_ARTICLE ? link + articleIdLink : link, {
    isInApp: type === LINK_IN_APP,
    navigation,
    handed: (name) => (name === screen ? params : target),
  });
}

/** Opens the link in a remote parameter, which may have one of its own for each language. */
export const getOnPressLinkByParamKey =
  (key: 'BuyServiceLink' | 'FastShippingLink' | 'TermOfUse', navigation?: AnyNavigation) => () => {
    const links = getParam(key);
    const isInApp = links?.link_internal === String(LINK_IN_APP);
    openLink(links?.[languageInUse()] ?? links?.link, { isInApp, navigation });
  };
