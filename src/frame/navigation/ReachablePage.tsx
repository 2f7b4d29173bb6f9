import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { WithinReach } from '@/ui/WithinReach';

const ReachablePage = ({ children }: { children: ReactElement }) => (
  <WithinReach isOnTop={useIsFocused()}>{children}</WithinReach>
);

/**
 * A navigator's `screenLayout`. The library alone would leave hidden tabs within reach of a browser's keyboard, and the focus
 * nowhere when a page shows again.
 */
export const reachablePage = ({ children }: { children: ReactElement }) => (
  <ReachablePage>{children}</ReachablePage>
);
