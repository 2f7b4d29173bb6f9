/*
 * Navigates to the StoryBook route if the setting allows it and the build is outside production or
 * carries the developer mark; otherwise does nothing.
 */
import { NavigationService } from '@/core/navigation/navigation';
import { SETTING } from '@/core/settings';
import { identity } from '@/platform/identity/identity';

/** Marks the bundle identifier of builds for developers. */
const DEVELOPER_BUILD = '.dev';

export function openStoryCatalogue(): void {
  const isForDevelopers = SETTING.environment !== 'production' || identity.bundleId.includes(DEVELOPER_BUILD);
  if (SETTING.storybookEnabled && isForDevelopers) NavigationService.navigate('StoryBook');
}
