import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { WithinReach } from '@/ui/WithinReach';

const ReachablePage = ({ children }: { children: ReactElement }) => (
  <WithinReach isOnTop={useIsFocused()}>{children}</WithinReach>
);

/**
 * For a navigator's `screenLayout`: the library leaves hidden tabs within reach of a browser's keyboard, and nobody's
 * focus on a page that shows again.
 */
export const reachablePage = ({ children }: { children: ReactElement }) => (
  <ReachablePage>{children}</ReachablePage>
);
