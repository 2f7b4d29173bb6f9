/** What those who open and keep pages have to know of one. The features say it where they register their pages. */
export interface PageFacts {
  /** The navigators around it, outermost first, which may not be there yet. Without them it opens within a stack only. */
  around?: readonly string[];
  /** After a restart; without it as the page below it does. */
  opensAgain?: boolean;
}

/** By route. */
export const pageFacts = new Map<string, PageFacts>();
