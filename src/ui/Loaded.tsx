import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ActivityIndicator } from './ActivityIndicator';
import { Notice } from './Notice';
import { Link } from './text/Link';

interface Props<Data> {
  /** Absent until it has come. When it can't be loaded anew, what came before stays. */
  data: Data | null | undefined;
  /** Why it doesn't come, in words. */
  problem?: string | false;
  onRetry: () => void;
  children: (data: Data) => ReactNode;
}

/** Draws something that has to be fetched before: on its way, failed, or there. */
export function Loaded<Data>({ data, problem, onRetry, children }: Props<Data>) {
  if (data !== undefined && data !== null) {
    return (
      <>
        {!!problem && (
          <Link
            text={`${translate('not_up_to_date')} ${translate('try')}`}
            onPress={onRetry}
            style={styles.problem}
          />
        )}
        {children(data)}
      </>
    );
  }
  if (problem) {
    return (
      <Notice text={problem} action={translate('try')} onPress={onRetry} backgroundColor="transparent" />
    );
  }
  return <ActivityIndicator backgroundColor="transparent" />;
}

const styles = StyleSheet.create({
  problem: {
    alignItems: 'center',
    padding: Dimensions.paddingDefault,
    backgroundColor: Colors.whiteColor,
  },
});
