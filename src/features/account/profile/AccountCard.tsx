import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { BandCard } from '@/ui/BandCard';
import { useFocusInPlace } from '@/ui/useFocusInPlace';

interface Props {
  header: string;
  /** At the right end of the header; white, as the header is in the brand's colour. */
  action?: ReactNode;
  /** A form stands in place of what is usually read here. */
  isEditing?: boolean;
}

/** One subject of the account. */
export const AccountCard = ({ header, action, isEditing = false, children }: PropsWithChildren<Props>) => (
  <BandCard
    ref={useFocusInPlace(isEditing)}
    title={header}
    action={<View style={styles.action}>{action}</View>}
    style={styles.card}
  >
    <View style={styles.content}>{children}</View>
  </BandCard>
);

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: '90%', marginTop: 16 },
  // A glyph brings its own room for the finger.
  action: { marginVertical: -2, marginRight: -Dimensions.paddingDefault },
  content: { paddingHorizontal: Dimensions.paddingDefault },
});
