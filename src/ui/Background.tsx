import { createContext, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';

interface Props {
  backgroundColor?: ViewStyle['backgroundColor'] | null;
  style?: StyleProp<ViewStyle>;
  /** The page draws its own bar on it, and names its content itself. */
  hasBar?: boolean;
  children?: ReactNode;
}

const IsInside = createContext(false);

/** The ground of a whole screen: the outermost one is what screen readers jump to as the page's content. */
export function Background({ backgroundColor = Colors.defaultBackground, style, hasBar, children }: Props) {
  const isInside = useContext(IsInside);
  return (
    <View
      role={isInside || hasBar ? undefined : 'main'}
      style={[styles.fill, { backgroundColor: backgroundColor ?? undefined }, style]}
    >
      <IsInside value>{children}</IsInside>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
