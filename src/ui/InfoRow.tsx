/*
 * Lays out an optional icon, an optional picture, a title, a value and further children in one
 * row. It keeps no state; the styles and line limits of title and value are set apart from each
 * other. Icon and picture don't exclude each other: given both, the row shows the icon first.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { percentOfWidth } from '@/core/theme/screen';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

interface Props {
  icon?: string;
  image?: ImageSourcePropType;
  title?: string;
  content?: string;
  /**
   * Applies to `icon` alone; the picture has its fixed size in the style sheet.
   */
  sizeIcon?: number;
  numberOfLinesTitle?: number;
  numberOfLinesContent?: number;
  /**
   * Presses reach the value's text only, not the whole row, and without `content` there is nothing
   * to press.
   */
  onPressContent?: () => void;
  onLongPressContent?: () => void;
  styleContainer?: StyleProp<ViewStyle>;
  textTitleStyle?: StyleProp<TextStyle>;
  textContentStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** A line that says what something is, and its value. */
export function InfoRow({
  icon,
  image,
  title,
  content,
  sizeIcon = percentOfWidth(5),
  numberOfLinesTitle,
  numberOfLinesContent,
  onPressContent,
  onLongPressContent,
  styleContainer,
  textTitleStyle,
  textContentStyle,
  children,
}: Props) {
  // `!!content` turns an empty string into false, because React Native accepts no bare string
  // inside a `View`.
  return (
    <View style={[styles.row, styleContainer]}>
      {icon && <Icon name={icon} size={sizeIcon} style={styles.icon} />}
      {image && <Image source={image} resizeMode="contain" style={styles.image} />}
      <AppText numberOfLines={numberOfLinesTitle} style={textTitleStyle}>
        {title?.trim()}
      </AppText>
      {!!content && (
        <AppText
          numberOfLines={numberOfLinesContent}
          onPress={onPressContent}
          onLongPress={onLongPressContent}
          style={textContentStyle}
        >
          {content}
        </AppText>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { flex: 1 },
  image: { width: percentOfWidth(6), height: percentOfWidth(6), marginRight: percentOfWidth(3) },
});
