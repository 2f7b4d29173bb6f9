import { Image, type ImageSource } from 'expo-image';
import { useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { Icon } from '../pictures/Icon';
import { AppText } from '../text/AppText';
import { CheckCircle } from './CheckCircle';

export interface ListChooseItem {
  title: string;
  description?: string;
  /** A glyph's name, or a picture. */
  icon?: string | ImageSource | number;
}

interface Props {
  /** What is chosen here, for a screen reader. */
  label: string;
  data: readonly ListChooseItem[];
  /** Nothing is marked without it until a row is pressed. */
  initSelected?: number;
  onPressItem?: (index: number) => void;
  hideIcon?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A list of which one row is chosen. */
export function ListChoose({ label, data, initSelected, onPressItem, hideIcon, style }: Props) {
  const [selected, setSelected] = useState(initSelected);

  function choose(index: number) {
    setSelected(index);
    onPressItem?.(index);
  }

  return (
    <FlatList
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      data={data}
      extraData={selected}
      keyExtractor={(_, index) => String(index)}
      style={[styles.list, style]}
      ItemSeparatorComponent={Separator}
      renderItem={({ item, index }) => (
        <PressableArea
          accessibilityRole="radio"
          accessibilityLabel={item.title.trim()}
          aria-checked={index === selected}
          onPress={() => choose(index)}
          style={styles.row}
        >
          {!hideIcon && item.icon && <RowIcon icon={item.icon} />}
          <View style={styles.texts}>
            <AppText style={styles.title}>{item.title.trim()}</AppText>
            {!!item.description && <AppText style={styles.description}>{item.description.trim()}</AppText>}
          </View>
          <CheckCircle isChecked={index === selected} size={percentOfWidth(5.5)} />
        </PressableArea>
      )}
    />
  );
}

function RowIcon({ icon }: Required<Pick<ListChooseItem, 'icon'>>) {
  if (typeof icon !== 'string')
    return <Image accessibilityLabel="" source={icon} contentFit="fill" style={styles.image} />;
  return <Icon name={icon} size={percentOfWidth(5)} color={Colors.primaryColor} />;
}

const Separator = () => <View style={styles.separator} />;

const styles = StyleSheet.create({
  list: { width: '100%' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: percentOfWidth(3),
    paddingHorizontal: Dimensions.paddingDefault,
    paddingVertical: percentOfHeight(1.6),
  },
  image: { width: percentOfWidth(7), height: percentOfWidth(5) },
  texts: { flex: 1 },
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(4.2) },
  description: { marginTop: 2, color: Colors.txtMainColor, fontSize: textOfWidth(3.5) },
  separator: { height: 1, marginHorizontal: Dimensions.paddingDefault, backgroundColor: Colors.separator },
});
