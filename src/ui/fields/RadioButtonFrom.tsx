import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { IconCircler } from '../pictures/IconCircler';
import { AppText } from '../text/AppText';
import { CheckDotCircle, type DotColors } from './CheckDotCircle';

export interface RadioEntry {
  label: string;
  /** What the choice includes. */
  packages?: readonly { title: string }[];
}

interface Props<Entry extends RadioEntry> extends DotColors {
  /** What is chosen here, for a screen reader. */
  label?: string;
  data?: readonly Entry[];
  type?: 'horizontal' | 'vertical';
  /** Chosen at first, and again whenever it changes. */
  initSelect?: number;
  onPress?: (entry: Entry, index: number) => void;
  disabled?: boolean;
  renderPackage?: boolean;
  renderLabel?: (label: string) => ReactNode;
  containRadio?: StyleProp<ViewStyle>;
  styleLabel?: StyleProp<TextStyle>;
  paddingHorizontal?: number;
}

/** One choice out of a few. */
export function RadioButtonFrom<Entry extends RadioEntry>({
  label,
  data = [],
  type = 'horizontal',
  initSelect = 0,
  onPress,
  disabled,
  renderPackage = false,
  renderLabel,
  containRadio,
  styleLabel,
  paddingHorizontal,
  ...dotColors
}: Props<Entry>) {
  const [selected, setSelected] = useState(initSelect);
  const [taken, setTaken] = useState(initSelect);
  if (taken !== initSelect) {
    setTaken(initSelect);
    setSelected(initSelect);
  }

  function choose(entry: Entry, index: number) {
    setSelected(index);
    onPress?.(entry, index);
  }

  const isRow = type === 'horizontal';
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      style={[isRow && styles.row, paddingHorizontal !== undefined && { paddingHorizontal }]}
    >
      {data.map((entry, index) => (
        <View key={entry.label} style={isRow && index > 0 && styles.separated}>
          <PressableArea
            accessibilityRole="radio"
            accessibilityLabel={entry.label.trim()}
            aria-checked={index === selected}
            android_ripple={null}
            disabled={disabled}
            onPress={() => choose(entry, index)}
            style={[styles.entry, containRadio]}
          >
            <CheckDotCircle isChecked={index === selected} {...dotColors} />
            {renderLabel?.(entry.label) ?? (
              <AppText style={[styles.label, styleLabel]}>{entry.label.trim()}</AppText>
            )}
          </PressableArea>
          {renderPackage && !!entry.packages?.length && <Packages packages={entry.packages} />}
        </View>
      ))}
    </View>
  );
}

function Packages({ packages }: Required<Pick<RadioEntry, 'packages'>>) {
  const badge = [Colors.thirdGradientColor, Colors.firstGradientColor, Colors.secondGradientColor];
  return (
    <View style={styles.packages}>
      {packages.map(({ title }) => (
        <View key={title} style={styles.package}>
          <IconCircler
            name="tick_complete"
            size={percentOfWidth(4.5)}
            color={Colors.whiteColor}
            backgroundColor={badge}
          />
          <AppText style={styles.packageTitle}>{title}</AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: percentOfWidth(5) },
  separated: { marginStart: percentOfWidth(4) },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: percentOfWidth(2),
    minHeight: 44,
    paddingVertical: Dimensions.paddingSmall,
  },
  label: { flexShrink: 1, fontFamily: Fonts.KoHo_Medium, fontSize: textOfWidth(4) },
  packages: {
    rowGap: Dimensions.paddingSmall,
    padding: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  package: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2) },
  packageTitle: { flex: 1, fontSize: textOfWidth(3.5) },
});
