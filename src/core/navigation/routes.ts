/**
 * The routes of the app with what each is opened with. An area adds its own where it registers its screens:
 * `declare module '@/core/navigation/routes' { interface Routes { NewsDetail: { id: string } } }`
 */
export interface Routes extends PayingRoutes {}

/** The routes of the pages on which one pays. None opens again after a restart: it may have been paid by then. */
// biome-ignore lint/suspicious/noEmptyInterface: it is filled by those who own the routes
export interface PayingRoutes {}

export type RouteName = keyof Routes;

/** A route that can be opened by its name alone. */
export type PlainRouteName = {
  [Name in RouteName]: undefined extends Routes[Name] ? Name : never;
}[RouteName];

/** A navigator that can be opened on one of its screens. */
export type StackOf<Screens> =
  { [Name in keyof Screens]: { screen: Name; params?: Screens[Name] } }[keyof Screens] | undefined;

/** What `navigate` takes beside the name: nothing can be left out that the screen needs. */
export type RouteArguments<Name extends RouteName, Last> = undefined extends Routes[Name]
  ? [params?: Routes[Name], last?: Last]
  : [params: Routes[Name], last?: Last];
