import type { AnyNavigation } from '@/app/core/navigation';

/** What a screen of the check-in receives. */
export interface CheckInScreenProps<Params = object | undefined> {
  route: { name: string; params: Params };
  navigation: AnyNavigation;
}
