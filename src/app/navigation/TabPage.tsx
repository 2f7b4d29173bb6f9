import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { WithinReach } from '@/ui/WithinReach';

const TabPage = ({ children }: { children: ReactElement }) => (
  <WithinReach isOnTop={useIsFocused()}>{children}</WithinReach>
);

/** For a navigator's `screenLayout`: the library leaves hidden tabs within reach of a browser's keyboard. */
export const tabPage = ({ children }: { children: ReactElement }) => <TabPage>{children}</TabPage>;
