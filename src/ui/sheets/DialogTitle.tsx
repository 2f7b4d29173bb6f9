import type { TextProps } from 'react-native';
import { Heading } from '../text/Heading';
import { useTitleFocus } from '../useTitleFocus';

/** The title from which a dialog is read. Each thing that a dialog asks has a title of its own, so that the next one is read, too. */
export function DialogTitle(props: TextProps) {
  const { heading } = useTitleFocus();
  return <Heading {...props} {...heading} />;
}
