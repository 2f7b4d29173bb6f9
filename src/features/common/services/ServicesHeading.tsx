import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { InlineAlert } from '@/ui/InlineAlert';
import { Heading } from '@/ui/text/Heading';

interface Props {
  /** How many services follow. */
  count: number;
  /** The translation key of the heading. */
  title?: string;
  style?: StyleProp<TextStyle>;
}

/** Stands above a list of services, and in place of an empty one. */
export const ServicesHeading = ({ count, title = 'option_service', style }: Props) =>
  count ? (
    <Heading style={[styles.heading, style]}>{translate(title)}</Heading>
  ) : (
    <InlineAlert type="warning" text={translate('warning_ancillaries_list_empty')} />
  );

const styles = StyleSheet.create({
  heading: { marginHorizontal: Dimensions.paddingDefault, marginBottom: 12 },
});
