import type { RouteName } from './routes';

/** What the code that opens and keeps pages has to know of one. The features say it where they register their pages. */
export interface PageFacts {
  /** The navigators around the page, outermost first, which may not be there yet. Without them it opens within a stack only. */
  around?: readonly string[];
  /** Whether the page opens again after a restart; where it doesn't say, it does as the page below it. */
  opensAgain?: boolean;
  link?: PageLink;
  address?: string;
}

/**
 * What a link of the airline's that names the page opens: the page itself, or nothing. A text is the link that is followed
 * instead: to where the way to the page begins, or to the stack in which it shows, as in "MyFlight/From".
 */
export type PageLink = boolean | `${RouteName}` | `${RouteName}/${RouteName}`;

/** What is known of each page, by route. */
export const pageFacts = new Map<string, PageFacts>();
