import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { Notice } from '@/ui/Notice';

/** Stands in for a screen that this version of the app doesn't have yet. */
export const NotThereYet = () => (
  <Notice
    text={translate('screen_not_there_yet')}
    action={translate('home')}
    onPress={() => NavigationService.navigate('Home')}
  />
);
