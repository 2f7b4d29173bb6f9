import { StyleSheet } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { Heading } from '@/ui/text/Heading';

/** Says above the price how it will be paid. `title` is a text key. */
export const PaymentHeading = ({ title }: { title: string }) => (
  <Heading style={styles.title}>{translate(title)}</Heading>
);

const styles = StyleSheet.create({
  title: { margin: Dimensions.paddingDefault, marginBottom: 0 },
});
