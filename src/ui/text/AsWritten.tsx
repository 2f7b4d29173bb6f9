import { Fragment, type ReactNode } from 'react';
import { Platform } from 'react-native';

const inBrowser = ({ children }: { children: ReactNode }) => (
  <span translate="no" style={withoutBox}>
    {children}
  </span>
);

/** The style of an element that takes no part in the layout. */
const withoutBox = { display: 'contents' };

/** Names and codes, which a browser that translates the page leaves as they are. */
export const AsWritten = Platform.OS === 'web' ? inBrowser : Fragment;
