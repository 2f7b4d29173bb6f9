import type { TextProps } from 'react-native';
import { Heading } from '../text/Heading';
import { useTitleFocus } from '../useTitleFocus';

/** A dialog is read from it on. One for each thing that the dialog asks, so that the next one is read, too. */
export function DialogTitle(props: TextProps) {
  const { heading } = useTitleFocus();
  return <Heading {...props} {...heading} />;
}
