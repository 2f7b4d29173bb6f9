import type { TypeCall } from '@/app/core/constants/enums';
import type { AnyNavigation } from '@/app/core/navigation';

export interface FlowRouteParams {
  /** Given by the stack; a booking with many journeys brings its own. */
  typeCall?: TypeCall;
}

/** What a screen of the stacks receives. */
export interface FlowScreenProps<Params = object> {
  route: { name: string; params?: FlowRouteParams & Params };
  navigation: AnyNavigation;
}
