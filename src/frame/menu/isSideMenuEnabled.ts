import { getParam } from '@/core/facade';

export const isSideMenuEnabled = () => getParam('feature_side_menu')?.enabled ?? true;
