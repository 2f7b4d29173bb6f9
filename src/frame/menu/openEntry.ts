import type { ModulePost } from '@/core/records/content';
import { withWayBack } from '../navigation/returnToTab';
import { stackInView } from '../navigation/stackInView';
import type { ModuleProps } from '../pages/moduleProps';
import { askToLeave } from './askToLeave';
import { fromClosedMenu } from './fromClosedMenu';

/** Opens what an entry of the menu links to, once whoever has something unfinished behind it agrees. */
export function openEntry(
  post: ModulePost,
  { navigation, route, onPressUrl }: Pick<ModuleProps, 'navigation' | 'route' | 'onPressUrl'>,
): void {
  const link = post.article.articleLanguages[0]?.articleLanguageLink ?? '';
  // Home shows its search form to whoever brings something for it, be it nothing.
  const show = () => onPressUrl(post, 'Home', { payload: {} });
  const open = () => fromClosedMenu(navigation, () => withWayBack(show));
  // Check-in stands beside a booking that is being changed, and ends only another one.
  if (link.startsWith('CheckIn') && !stackInView()?.startsWith('CheckIn')) open();
  else askToLeave({ navigation, route }, open);
}
