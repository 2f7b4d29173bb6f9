import type { RouteName } from './routes';

/** What those who open and keep pages have to know of one. The features say it where they register their pages. */
export interface PageFacts {
  /** The navigators around it, outermost first, which may not be there yet. Without them it opens within a stack only. */
  around?: readonly string[];
  /** After a restart; without it as the page below it does. */
  opensAgain?: boolean;
  link?: PageLink;
  address?: string;
}

/**
 * What a link of the airline's that names the page opens: the page itself, or nothing. A text is the link that is followed
 * instead: to where the way to the page begins, or to the stack in which it shows, as in "MyFlight/From".
 */
export type PageLink = boolean | `${RouteName}` | `${RouteName}/${RouteName}`;

/** By route. */
export const pageFacts = new Map<string, PageFacts>();
