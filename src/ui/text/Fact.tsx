import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Icon } from '../pictures/Icon';
import { AppText } from './AppText';

interface Props {
  label: string;
  /** Without one nothing is drawn. */
  value?: string;
  /** The value is a name or a code. */
  isAsWritten?: boolean;
  /** Below the value. */
  note?: string;
  /** A glyph before both lines. */
  icon?: string;
}

/** Something that is read out: what it is, and below it the value. */
export function Fact({ label, value, isAsWritten, note, icon }: Props) {
  if (!value) return null;
  return (
    <View style={styles.fact}>
      {icon && <Icon name={icon} size={Dimensions.iconSmall} color={Colors.primaryColor} />}
      <View style={styles.lines}>
        <AppText isDetail>{label}</AppText>
        <AppText isAsWritten={isAsWritten} isStrong>
          {value}
        </AppText>
        {!!note && <AppText isDetail>{note}</AppText>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  lines: { flexShrink: 1 },
});
